import { type Known, spokenNames } from '@/cloud/artists/pictures/known'
import { readShapes } from '@/cloud/artists/pictures/references/kept-shapes'
import { tellsNewPicture } from '@/cloud/artists/pictures/references/new-picture'
import { describesPicture } from '@/cloud/artists/pictures/references/wanted-change'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Errand } from '@/cloud/requests/family'
import { wishOf } from '@/frontend/lib/making/generations/wish'
import { whoseIs } from './known-world'

/**
 * The prompt of a new picture in which the chosen ones take part, with the names of those whom it leaves out: "She feeds
 * the gulls" may mean Ilse. Nothing, where a chosen picture is to be changed, or a Shot says itself what its pictures are for.
 */
export async function wishWithReferences(
  call: Errand,
  keys: readonly string[],
  prompt: string,
): Promise<string | undefined> {
  const wish = wishOf(prompt)
  const isDecided = sentRecord(call.body.settings).shows_references !== undefined
  if (isDecided || keys.length === 0 || !describesPicture(wish)) return undefined
  const owners = keys.map((key) => whoseIs(call, key))
  // What was drawn here can only be drawn anew by what is known of it; photos are taken as they are.
  const others = keys.filter((_, index) => !owners[index])
  const shapes = await Promise.all(others.map((key) => readShapes(pathOfOwnFile(call, key))))
  if (shapes.some(Boolean)) return undefined

  const spoken = wish.toLowerCase()
  const shown = owners.flatMap((owner) =>
    owner ? { id: owner.id, kind: owner.kind as Known['kind'], name: sentText(owner.fields.name) } : [],
  )
  const named = shown.filter((one) => spokenNames(one).some((name) => spoken.includes(name)))
  if (named.length === 0 && !tellsNewPicture(wish)) return undefined
  const missing = shown.filter((one) => !named.includes(one) && one.id !== call.body.entityId)
  const people = missing.filter(({ kind }) => kind === 'character').map(({ name }) => `${name}, `)
  const rest = missing.filter(({ kind }) => kind !== 'character').map(({ name }) => `\n${name}`)
  return [prompt.slice(0, prompt.length - wish.length), ...people, wish, ...rest].join('')
}
