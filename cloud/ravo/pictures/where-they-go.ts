/*
 * Builds the one sentence that tells where pictures will be found. The first match decides:
 * panels, then Frames of shots, then covers or galleries, and last the library. Each sentence
 * starts with a space, so that it can follow other text.
 */
import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { linkedKinds } from '@/cloud/records/linked-fields'
import type { Store } from '@/cloud/records/store'
import { linkTo } from '@/cloud/writing/studio-address'
import { inWords } from '../in-words'

/** Says where the pictures are found once they are there. */
export function whereTheyGo(pictures: readonly WaitingPicture[], store: Store): string {
  const isOne = pictures.length === 1
  const [subject, verb] = isOne ? ['The picture', 'goes'] : ['The pictures', 'go']
  const panels = pictures.filter(({ places }) => places.panel)
  if (panels.length > 0) return ` ${subject} ${verb} into ${isOne ? 'its panel' : 'their panels'}.`
  // Several pictures of one shot give one link, and shots that are no longer stored drop out.
  const shots = new Set(pictures.map(({ shot }) => shot?.shot_id ?? ''))
  const framed = [...shots].flatMap((id) => store.find('shot', id) ?? [])
  if (framed.length > 0) {
    return ` You find ${isOne ? 'it' : 'them'} among the Frames of ${inWords(framed.map((shot) => linkTo(shot, store)))}.`
  }
  const ids = new Set(pictures.flatMap(({ places }) => places.galleries))
  const links = [...ids].flatMap((id) => {
    const record = store.find(linkedKinds, id)
    return record ? linkTo(record, store) : []
  })
  // One picture that is no cover is enough to speak of a gallery. An empty list would pass as
  // covers, but it has no links.
  const isCover = pictures.every(({ places }) => places.isCover)
  if (links.length > 0 && isCover) return ` ${subject} will be the cover of ${inWords(links)}.`
  if (links.length > 0) return ` ${subject} ${verb} to the gallery of ${inWords(links)}.`
  return ` You find ${isOne ? 'it' : 'them'} again under [AI Generations](/studio/ai-generations).`
}
