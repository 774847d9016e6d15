import type { Store, StoredRecord } from '@/cloud/records/store'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { recordKinds } from '../tools/record-tools'
import { onlyNames } from '../world/only-names'
import { whichOf, whoIsMeant } from '../world/who-is-meant'
import { theOnlyOne } from './the-only-one'
import { kindNamed } from './wish'

const everyKind = Object.keys(recordKinds)
export const pronoun = /^(?:it|him|her|them)$/i

/**
 * The records that are to be renamed or deleted. A wrong guess would cost somebody's work, so that only names count, or
 * a word that can mean nothing else.
 */
export function recordsToChange(whom: string, question: Question, store: Store): StoredRecord[] {
  const unknown = notFound(whom, question)
  const noun = /^(?:this|that) (\w+)$/i.exec(whom)?.[1]
  const pointedAt = noun
    ? openRecords(question, store)
        .filter(({ kind }) => kind === kindNamed(noun))
        .slice(0, 1)
    : pronoun.test(whom) && spokenOf(whom, question)
  if (pointedAt) {
    if (pointedAt.length > 1) throw new AskBack(whichOf(pointedAt, store), 'record', whom)
    if (pointedAt.length === 0) throw unknown
    return pointedAt
  }
  // With a shot or a clip selected, "this" isn't the page around it.
  const isWithin = question.shot ?? question.cut
  const situation = { ...question, spokenOf: undefined, ...(isWithin && { shown: undefined }) }
  const kinds = everyKind.filter((name) => new RegExp(`\\b${name}s?\\b`, 'i').test(whom))
  for (const possible of [kinds, everyKind]) {
    const found = whoIsMeant(whom, situation, store, possible)
    if (onlyNames(whom, found)) return found
  }
  const only = theOnlyOne(whom, question, store)
  if (only) return [only]
  const inside = recordsWithin(whom, situation, store)
  if (inside.length > 0) return inside
  throw unknown
}

export const whereChatsAre =
  'Your chats stand behind the clock above this one. Right-click one there to rename or archive it, or to move it to the Trash.'

/** Nobody can point at a shot or a clip with an @: their own pages change them. */
function notFound(whom: string, { cut }: Question): AskBack {
  if (/\bshots?\b/i.test(whom)) {
    return new AskBack(
      'Shots are renamed, moved and deleted where they are directed: open one, and look under “Actions”.',
    )
  }
  if (/\bchats?\b|\bconversations?\b/i.test(whom)) return new AskBack(whereChatsAre)
  if (cut && /\b(?:clips?|titles?|texts?|tracks?|sounds?|music)\b/i.test(whom)) {
    return new AskBack('Select it in the timeline, and press Delete. Undo brings it back.')
  }
  return new AskBack(
    `I don’t know who or what “${whom.slice(0, 80)}” is. Type @ to point at it.`,
    'record',
    whom,
  )
}

/** "The scene Arrival from The Last Ferry" */
function recordsWithin(whom: string, question: Question, store: Store): StoredRecord[] {
  const [, what = '', where = ''] = /^(.+) (?:from|in|of) (.+)$/i.exec(whom) ?? []
  const holders = where ? whoIsMeant(where, question, store, ['universe', 'movie', 'book']) : []
  const [holder] = onlyNames(where, holders) ? holders : []
  if (!holder) return []
  const found = whoIsMeant(what, question, store, everyKind).filter(({ parentId }) => parentId === holder.id)
  return onlyNames(what, found) ? found : []
}

/** "This film" is also meant on the page of a scene, but a page that shows a shot isn't the scene that it is in. */
function openRecords({ shown, spokenOf, universe }: Question, store: Store): StoredRecord[] {
  const holder = store.find(['movie', 'book'], shown?.parentId ?? '')
  return [shown, holder, spokenOf, universe].filter((record): record is StoredRecord => Boolean(record))
}

/** "Her" may be whom the talk was about, or whose page is open. A universe is called by its name. */
function spokenOf(
  whom: string,
  { spokenOf: last, hasJustNamed, shown, shot, cut }: Question,
): StoredRecord[] {
  const open = hasJustNamed || shot || cut || shown?.kind === 'universe' ? undefined : shown
  const fits = ({ kind }: StoredRecord) =>
    /^them$/i.test(whom) || (kind === 'character') === /^(?:him|her)$/i.test(whom)
  const possible = [last, open].filter((record): record is StoredRecord => Boolean(record && fits(record)))
  return possible.filter(({ id }, at) => possible.findIndex((other) => other.id === id) === at)
}
