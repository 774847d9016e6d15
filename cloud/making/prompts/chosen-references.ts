import { readIdea } from '@/cloud/artists/pictures/idea'
import { type Known, spokenNames } from '@/cloud/artists/pictures/known'
import { readShapes, seenIn } from '@/cloud/artists/pictures/references/kept-shapes'
import { tellsNewPicture } from '@/cloud/artists/pictures/references/new-picture'
import { describesPicture } from '@/cloud/artists/pictures/references/wanted-edit'
import { withToldFacts } from '@/cloud/artists/pictures/told-facts'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Errand } from '@/cloud/requests/family'
import { wishOf } from '@/frontend/lib/making/generations/wish'
import { promptOf } from '../text/shown-pictures'
import { knownWorld, whoseIs } from './known-world'

/** A new picture in which the chosen ones take part. */
interface WithReferences {
  /** With the names of those whom the wish leaves out: "She feeds the gulls" may mean Ilse. */
  prompt: string
  /** Whom and what pictures show that were drawn here and belong to nobody. */
  drawn: Known[]
}

/** Nothing, where a chosen picture is to be changed, or a Shot says itself what its pictures are for. */
export async function wishWithReferences(
  call: Errand,
  keys: readonly string[],
  prompt: string,
  describes = describesPicture,
): Promise<WithReferences | undefined> {
  const wish = wishOf(prompt)
  const isDecided = sentRecord(call.body.settings).shows_references !== undefined
  if (isDecided || keys.length === 0 || !describes(wish, knownWorld(call, wish))) return undefined
  const owners = keys.map((key) => whoseIs(call, key))
  const others = [...new Set(keys.filter((_, index) => !owners[index]))]
  const drawn = (await Promise.all(others.map((key, index) => shownOn(key, index, call, wish)))).flat()

  const spoken = wish.toLowerCase()
  const shown = owners.flatMap((owner) =>
    owner ? { id: owner.id, kind: owner.kind as Known['kind'], name: sentText(owner.fields.name) } : [],
  )
  const named = shown.filter((one) => spokenNames(one).some((name) => spoken.includes(name)))
  if (named.length === 0 && !tellsNewPicture(wish)) return undefined
  const missing = [...shown, ...drawn].filter((one) => !named.includes(one) && one.id !== call.body.entityId)
  const people = missing.filter(({ kind }) => kind === 'character').map(({ name }) => `${name}, `)
  const rest = missing.filter(({ kind }) => kind !== 'character').map(({ name }) => `\n${name}`)
  return {
    prompt: [prompt.slice(0, prompt.length - wish.length), ...people, wish, ...rest].join(''),
    drawn,
  }
}

/** What was drawn here can be drawn anew by what its file keeps and the words it was made from. Photos are taken as they are. */
async function shownOn(key: string, index: number, call: Errand, wish: string): Promise<Known[]> {
  const path = pathOfOwnFile(call, key)
  if (!(await readShapes(path))) return []
  const { look, site } = await seenIn(path)
  const asset = findAssetByUrl(call.store, key)
  const told = asset ? promptOf(asset, call.store) : ''
  const { people, things } = readIdea(told, 0, 0)
  const kind = look || people.length > 0 ? 'character' : things.length > 0 ? 'item' : 'place'
  // Nobody types such a name.
  const name = `drawn-before-${'abcdefghijklmnop'.charAt(index)}`
  // "On a beach" takes a car there, away from its street.
  const isElsewhere = readIdea(wish, 0, 0).settings.length > 0
  const nouns = site?.nouns.filter((noun) => !isElsewhere || noun.kind !== 'setting') ?? []
  return [
    { ...withToldFacts({ kind, id: key, name, told, gender: told }), look, site: site && { ...site, nouns } },
  ]
}
