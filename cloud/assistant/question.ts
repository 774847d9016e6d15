import type { AgentMessage } from '@/frontend/lib/assistant/agent-records'
import { stripContextPreamble } from '@/frontend/lib/assistant/context-preamble'
import { mentionedRecords, stripMentionTokens } from '@/frontend/lib/assistant/mention-tokens'
import { sentRecord, sentText, sentTexts } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'

/** What a person has asked, and what they see while they ask. */
export interface Question {
  /** As a person reads it. */
  text: string
  /** The records that they have pointed at, in their order. */
  mentioned: StoredRecord[]
  /** The universe that the chat is about. */
  universe?: StoredRecord
  /** The record whose page is open: "this". */
  shown?: StoredRecord
  /** The selected Shot. */
  shot?: StoredRecord
  /** The open Cut, with what is selected in it. */
  cut?: StoredRecord
  selectedClipIds: string[]
  /** The addresses of the pictures that were sent along. */
  pictures: string[]
  /** What was said before in this chat. */
  former: AgentMessage[]
}

const recordKinds = ['universe', 'character', 'place', 'item', 'movie', 'book', 'scene', 'chapter']

/** Whatever a request names and doesn't exist is left out: pages may show what somebody has just deleted. */
export function readQuestion(sent: Fields, former: AgentMessage[], store: Store): Question {
  const written = stripContextPreamble(sentText(sent.message))
  const page = sentRecord(sent.focusContext)
  const shot = sentRecord(sent.shotContext)
  const composition = sentRecord(sent.compositionContext)
  const shown = store.find(recordKinds, sentText(page.entityId))
  const own = (Array.isArray(sent.messages) ? sent.messages : []).map(sentRecord).at(-1)
  return {
    text: stripMentionTokens(written),
    mentioned: mentionedRecords(written).flatMap(({ id }) => store.find(recordKinds, id) ?? []),
    universe: store.find('universe', sentText(sent.universeId) || sentText(page.universeId)),
    shown,
    shot: store.find('shot', sentText(shot.shotId)),
    cut: store.find('cut', sentText(composition.cutId)),
    selectedClipIds: sentTexts(composition.cutClipIds),
    pictures: sentTexts(sentRecord(own?.media).urls),
    former,
  }
}
