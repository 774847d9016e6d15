/*
 * Handles the marks with which the assistant reports its steps: it removes check marks, cuts a
 * reply off at the first report, or turns reports back into steps. The functions don't call each
 * other, and each works on the text as given.
 */
import type { AgentAction } from '../chat/agent-records'
import { joinEmptyLines, trimLineEnds } from './text-lines'

/**
 * A quote closes the name only if no letter or digit follows, so an apostrophe within a word stays
 * in it.
 */
const reportedSteps =
  /(?:✅|⚠️)\s*(Created|Updated|Deleted)\s+([a-z_]+(?: +[a-z_]+)*)\s+'(.+?)'(?![\p{L}\d])(?:\s*\(ID:\s*([^)\n]*)\))?/giu

const typeOf: Record<string, string> = { created: 'create', updated: 'update', deleted: 'delete' }

const firstReport =
  /✅\s*(?:Created|Updated|Deleted)|⚠️|Result:\s*\{|(?:✅\s*)?Completed\s+\d+\s+action\(s\)/iu

export function stripCheckMarks(text: string): string {
  // The first pattern also takes the indentation before a mark. The second takes only marks that
  // stand alone, not those within a word.
  const unmarked = text
    .replace(/^[ \t]*[✅✔✓]️?\s*/gmu, '')
    .replace(/(?<=^|[\s(])[✅✔✓]️?(?=[\s).,!?:;]|$)/gu, '')
  return joinEmptyLines(trimLineEnds(unmarked)).trim()
}

/** What is said before the assistant begins to list what it has done. */
export function cutAtStatusMarkers(text: string): string {
  const end = text.search(firstReport)
  return joinEmptyLines(end < 0 ? text : text.slice(0, end)).trim()
}

/** The steps that a text reports, such as "✅ Created place 'The Pier' (ID: …)". */
export function parseStatusLineActions(text: string): (AgentAction & { id?: string })[] {
  const found = new Map<string, AgentAction & { id?: string }>()
  for (const [, verb = '', kind = '', quoted = '', written] of text.matchAll(reportedSteps)) {
    const words = kind.toLowerCase()
    const name = quoted.trim()
    const id = written?.trim() || undefined
    const action = {
      type: typeOf[verb.toLowerCase()] ?? '',
      entity: words.replace(/\s+/g, '_'),
      ...(id && { id }),
      message: `${verb} ${words} '${name}'${id ? ` (ID: ${id})` : ''}`,
      data: { ...(id && { id }), ...(name && { name }) },
    }
    // The message holds name and id, so equal names with different ids remain separate steps.
    const key = [action.type, action.entity, action.message].join('\n')
    if (!found.has(key)) found.set(key, action)
  }
  return [...found.values()]
}
