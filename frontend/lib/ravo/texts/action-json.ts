/*
 * Deals with replies in which the assistant writes its steps as JSON. One way strips these objects
 * so that only prose is left, first the whole ones and then the remains of broken ones. The other
 * parses them into actions, from fenced blocks first and then from anywhere in the text, and adds
 * each distinct one once. Both find an object by its opening and rely on `endOfObject` for its
 * end.
 */
import { isRecord } from '@/frontend/lib/values/json-record'
import { findText } from '@/frontend/lib/values/stored-record'
import type { AgentAction } from '../chat/agent-records'
import { endOfObject } from './matching-brace'
import { joinEmptyLines, trimLineEnds } from './text-lines'

/**
 * Matches only the opening, up to the colon, and only if `action` or `actions` is the first key.
 */
const actionObject = /\{\s*"actions?"\s*:/g
/** A reply holds a few. The limits keep one that was made of nothing else from taking seconds. */
const mostRemoved = 10
/**
 * Counts the openings tried outside the search for `json` fences, whether or not they give an
 * action.
 */
const mostParsed = 100

/** Removes the objects by which the assistant describes steps. */
export function stripActionJson(text: string): string {
  // Blocks marked `json` go whatever they hold, others only if an action is in them, so ordinary
  // code stays.
  const unfenced = text
    .replace(/```json[\s\S]*?```/gi, '')
    .replace(/```(?:(?!```)[\s\S])*?```/g, (block) => (block.search(actionObject) < 0 ? block : ''))
  const left = removeBroken(removeObjects(unfenced))
  return trimLineEnds(joinEmptyLines(left.replace(/^https?:\/\/\S+[^\S\n]*$\n?/gim, ''))).trim()
}

function removeObjects(text: string): string {
  let left = text
  for (let removed = 0; removed < mostRemoved; removed++) {
    const start = left.search(actionObject)
    const end = start < 0 ? undefined : endOfObject(left, start)
    // Either no action is left or this one has no end. The rest is left to `removeBroken`.
    if (end === undefined) break
    const [before, after] = [left.slice(0, start).trimEnd(), left.slice(end).trimStart()]
    // Text on both sides is parted by an empty line, as in "A {…} B", which becomes "A", an empty
    // line and "B". At either edge nothing is put in.
    left = before + (before && after && '\n\n') + after
  }
  return left
}

/** What is left of objects that were never closed rightly. */
function removeBroken(text: string): string {
  // This more exact ending goes first. The second pass takes any two closing braces for the end.
  const withArguments = /"arguments"\s*:\s*\{[^}]*\}[^}]*\}/g
  return removeFromActions(removeFromActions(text, withArguments), /\}\s*\}/g)
}

/** Removes each stretch from the beginning of an action to the next `ending`. */
function removeFromActions(text: string, ending: RegExp): string {
  let left = ''
  let from = 0
  for (;;) {
    // Both patterns are global and start from `lastIndex`, so it is set by hand: here behind the
    // last removed stretch, below behind the opening just found.
    actionObject.lastIndex = from
    const start = actionObject.exec(text)
    if (!start) break
    ending.lastIndex = actionObject.lastIndex
    // Without an ending the text is kept from here on, not cut to its end.
    if (!ending.exec(text)) break
    left += text.slice(from, start.index)
    from = ending.lastIndex
  }
  return left + text.slice(from)
}

/** The steps that a reply describes in JSON instead of reporting them. */
export function parseJsonActions(text: string): AgentAction[] {
  const actions: AgentAction[] = []
  for (const [, body = ''] of text.matchAll(/```json[^\S\n]*\n([\s\S]*?)```/gi)) {
    addActionsIn(actions, body, 'Failed to parse JSON block:')
  }
  // This finds the objects in fenced blocks again, and `addParsedAction` drops those already
  // known.
  for (const { index } of [...text.matchAll(actionObject)].slice(0, mostParsed)) {
    const end = endOfObject(text, index)
    if (end !== undefined) addActionsIn(actions, text.slice(index, end), 'Failed to parse free-form JSON:')
  }
  return actions
}

function addActionsIn(actions: AgentAction[], json: string, failureText: string) {
  try {
    const value: unknown = JSON.parse(json.trim())
    if (!isRecord(value)) return
    // A single `action` and a list of `actions` are both taken, the single one first. Anything in
    // them that isn't an object is skipped.
    const described = [value.action, ...(Array.isArray(value.actions) ? (value.actions as unknown[]) : [])]
    for (const object of described) if (isRecord(object)) addParsedAction(actions, object)
  } catch (failure) {
    // One unreadable object is only logged, so the others still count.
    console.warn(failureText, failure)
  }
}

/**
 * Changes the given list. Missing names get defaults, and `arguments` goes before `data`.
 */
export function addParsedAction(actions: AgentAction[], object: Record<string, unknown>) {
  const action = {
    type: findText(object.type) ?? 'generate',
    entity: findText(object.entity) ?? findText(object.entity_type) ?? 'unknown',
    message: '',
    data: object.arguments ?? object.data ?? {},
  }
  if (!actions.some((known) => contentOf(known) === contentOf(action))) actions.push(action)
}

/**
 * Compared as text, so the same data with its keys in another order counts as a different action.
 */
const contentOf = ({ type, entity, data }: AgentAction) => JSON.stringify([type, entity, data])
