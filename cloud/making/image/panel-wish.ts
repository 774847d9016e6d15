import { spokenNames } from '@/cloud/artists/pictures/known'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { whoStandsIn } from '../prompts/known-world'

/**
 * The cast that is to take part in the new picture of a panel, by the pictures that stand for them. It is asked for in
 * the shape of the panel; whoever changes a picture there leaves its shape as it is.
 */
export function castOfPanel(call: Errand, references: readonly { key: string }[]): StoredRecord[] {
  const { memory, settings } = call.body
  const { aspect_ratio: ratio, image_size: size } = sentRecord(settings)
  const hasShape = [ratio, size].some((shape) => typeof shape === 'string' && shape !== 'auto')
  if (!hasShape || sentRecord(memory).task !== 'chapter_panel_image') return []
  const cast = references.flatMap(({ key }) => whoStandsIn(call, key) ?? [])
  return cast.length === references.length ? cast : []
}

/**
 * The Studio sends the pictures of a whole chapter's cast along. Where a panel names some of these people, the others stay
 * away from it.
 */
export function absentFrom(wish: string, cast: readonly StoredRecord[]): StoredRecord[] {
  const said = inWords(wish)
  const people = cast.filter(({ kind }) => kind === 'character')
  const absent = people.filter(
    ({ fields }) =>
      !spokenNames({ kind: 'character', name: sentText(fields.name) })
        .map(inWords)
        .some((name) => said.includes(name) || said.includes(`${name.trimEnd()}s `)),
  )
  return absent.length < people.length ? absent : []
}

const inWords = (text: string) =>
  ` ${text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()} `

/** Where a panel shows no other place, it shows that of its cast. */
export function placeOfCast(cast: readonly StoredRecord[]): string {
  const place = cast.find(({ kind }) => kind === 'place')
  return place ? `\n${sentText(place.fields.name)}` : ''
}

/** Pictures for a comic are drawn like one, unless another look is asked for. */
export function lookOfBook({ store, body }: Errand): string {
  const { format } = store.find('book', sentText(body.projectId))?.fields ?? {}
  return typeof format === 'string' && !isProseBook(format) ? `\n${format} style` : ''
}
