import { stripContextPreamble } from '@/frontend/lib/ravo/chat/context-preamble'
import {
  formatMentionToken,
  mentionedRecords,
  stripMentionTokens,
} from '@/frontend/lib/ravo/chat/mention-tokens'
import { sentRecord, sentText, sentTexts } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { knownRecords, namesIn } from '../writing/known-records'
import type { KeptMessage } from './chats'

/** What a person has asked, and what they see while they ask. */
export interface Question {
  /** As a person reads it. */
  text: string
  /** The records that they have pointed at, in their order. */
  mentioned: StoredRecord[]
  /** The universe that the chat is about; without one, that of which the words speak, or the only one that there is. */
  universe?: StoredRecord
  /** The record whose page is open: "this". */
  shown?: StoredRecord
  /** Whom Ravo has spoken of last: "she". */
  spokenOf?: StoredRecord
  /** The message itself has just spoken of them, so that "she" is nobody else. */
  hasJustNamed?: boolean
  /** The selected Shot. */
  shot?: StoredRecord
  /** The open Cut, with what is selected in it. */
  cut?: StoredRecord
  selectedClipIds: string[]
  /** The open run of the production factory; in the list of all, the newest. */
  production?: StoredRecord
  /** The addresses of the pictures that were sent along. */
  pictures: string[]
  /** What was said before in this chat, as far as the person sees it. */
  former: KeptMessage[]
  /** What was said since in another window. */
  unseen?: KeptMessage[]
  /** The path of what is open, in words: "Milo Draws the Dark / Chapter 1 / Page 2 / Panel 3". */
  place: string
}

export const recordKinds = ['universe', 'character', 'place', 'item', 'movie', 'book', 'scene', 'chapter']

/** Whatever a request names and doesn't exist is left out: pages may show what somebody has just deleted. */
export function readQuestion(sent: Fields, former: KeptMessage[], store: Store): Question {
  const message = sentText(sent.message)
  const written = stripContextPreamble(message)
  const page = sentRecord(sent.focusContext)
  const shot = sentRecord(sent.shotContext)
  const composition = sentRecord(sent.compositionContext)
  const shown = store.find(recordKinds, sentText(page.entityId))
  const own = (Array.isArray(sent.messages) ? sent.messages : []).map(sentRecord).at(-1)
  const replies = former.flatMap(({ role, content = '' }) => (role === 'assistant' ? content : []))
  const words = { ...readWords(written, store), spokenOf: lastLinked(replies.slice(-1), store) }
  const universe =
    store.find('universe', sentText(sent.universeId) || sentText(page.universeId)) ??
    universeOf({ ...words, spokenOf: lastLinked(replies, store) }, store)
  const place = message.length > written.length ? message.slice(0, -written.length).trim() : ''
  return {
    ...words,
    universe,
    shown: shown ?? shownIn(place, universe, store),
    shot: store.find('shot', sentText(shot.shotId)),
    cut: store.find('cut', sentText(composition.cutId)),
    selectedClipIds: sentTexts(composition.cutClipIds),
    production:
      store.find('productionRun', sentText(sent.productionRunId)) ??
      store.children('productionRun', { id: sentText(sent.projectId) }).at(-1),
    pictures: sentTexts(sentRecord(own?.media).urls),
    former,
    place,
  }
}

/** Mentioned names begin with an “@”, which is no part of them. */
export const readWords = (written: string, store: Store): Pick<Question, 'text' | 'mentioned'> => ({
  text: stripMentionTokens(written).replace(/(?<!\S)@(?=\p{L})/gu, ''),
  mentioned: mentionedRecords(written).flatMap(({ id }) => store.find(recordKinds, id) ?? []),
})

/** What was asked, with those whom it pointed at: an answer completes it. */
export const requestOf = ({ text, mentioned }: Pick<Question, 'text' | 'mentioned'>) =>
  [text, ...mentioned.map(({ kind, id }) => formatMentionToken({ type: kind, id }))].join(' ')

/**
 * Who has a single world means that one, wherever they are. Of several, the names in a message tell which, or what the
 * talk was about.
 */
function universeOf(
  { text, mentioned, spokenOf }: Pick<Question, 'text' | 'mentioned' | 'spokenOf'>,
  store: Store,
): StoredRecord | undefined {
  const universes = store.all('universe')
  if (universes.length < 2) return universes[0]
  const isSpokenOf = ({ id }: StoredRecord) => {
    if (mentioned.some((record) => record.id === id || record.universeId === id)) return true
    // Somebody new may well have a name that is known elsewhere.
    const isNew = /\b(?:create|add|make|new)\b/i.test(text)
    const known = knownRecords({ id }, store)
    return (
      namesIn(
        text,
        known.filter((one) => one.id === id || (one.kind !== 'universe' && !isNew)),
      ).length > 0
    )
  }
  const meant = universes.filter(isSpokenOf)
  if (meant.length > 0) return meant.length === 1 ? meant[0] : undefined
  return universes.find(({ id }) => id === spokenOf?.id || id === spokenOf?.universeId)
}

/** On its own page, Ravo knows what was open before only by its path in words. */
function shownIn(place: string, universe: StoredRecord | undefined, store: Store): StoredRecord | undefined {
  if (!universe || !place) return undefined
  const known = knownRecords(universe, store)
  for (const crumb of place
    .replace(/^Current context:/, '')
    .split(' / ')
    .toReversed()) {
    const name = crumb.trim().replace(/^Chapter \d+: /, '')
    const record = known.find((one) => one.name.trim() === name)
    if (record) return store.find(record.kind, record.id)
  }
  return universe
}

function lastLinked(replies: readonly string[], store: Store): StoredRecord | undefined {
  const ids = [...replies.join('\n').matchAll(/\]\(\/studio\/[^)\s]*\/([0-9a-f-]{36})\)/g)].map(
    ([, id = '']) => id,
  )
  return store.find(recordKinds, ids.at(-1) ?? '')
}
