import { makeText, type TextOrder } from '@/cloud/artists/make-text'
import { inSentences } from '@/cloud/artists/texts/sentences'
import { worldOfText } from '@/cloud/making/text/text-world'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { listIn } from '@/frontend/lib/values/stored-values'
import { nameOf } from './studio-address'

interface Draft extends Partial<Pick<TextOrder, 'kind' | 'systemPrompt' | 'seed' | 'isTold'>> {
  universe?: { id: string }
  /** Whom the text is about. */
  about?: Pick<StoredRecord, 'id' | 'kind' | 'fields'>
}

/** They only name their subject, which the person has just named. Of two sentences, the other says nothing about it. */
const emptyOpening = /^(?:Without .* there would be no story to tell|Everything here leads back to .*?)\. */

/** A text that Ravo writes into the chat. It is talk, so it costs nothing. */
export function draftText(context: string, { universe, about, ...order }: Draft, store: Store): string {
  const scope = { universeId: universe?.id ?? '', entityId: about?.id ?? '' }
  const known = worldOfText(scope, context, store)
  const isOfUniverse = known && about?.kind === 'universe'
  const story = listIn(about?.fields.description).join()
  const world = isOfUniverse
    ? { ...known, about: { kind: 'universe' as const, name: nameOf(about), story } }
    : known
  const text = makeText({ kind: 'content', seed: 1, isTold: true, ...order, context, world })
  const told = text.replace(emptyOpening, '')
  return inSentences(told).length > 1 ? told : text
}
