/** The pictures that a request shows its model, by what they show. */
export interface ReferenceImages {
  backgroundImageUrl: string
  characterImageUrls: readonly string[]
  itemImageUrls: readonly string[]
}

export type ReferenceKind = 'background' | 'character' | 'item'

/** A prompt speaks of a picture as "image 2": its place among those that are sent. */
export function getReferenceImageNumber(images: ReferenceImages, kind: string, slot?: number): number | null {
  const wanted = kind === 'background' ? 0 : slot
  const place = sentReferences(images).findIndex((sent) => sent.kind === kind && sent.slot === wanted)
  return place < 0 ? null : place + 1
}

export const countFilledReferenceImages = (images: ReferenceImages) => sentReferences(images).length

function sentReferences({ backgroundImageUrl, characterImageUrls, itemImageUrls }: ReferenceImages) {
  return [
    ...slots('background', [backgroundImageUrl]),
    ...slots('character', characterImageUrls),
    ...slots('item', itemImageUrls),
  ].filter(({ address }) => address?.trim())
}

const slots = (kind: ReferenceKind, addresses: readonly string[]) =>
  addresses.map((address, slot) => ({ kind, slot, address }))
