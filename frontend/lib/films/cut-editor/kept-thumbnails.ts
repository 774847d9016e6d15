import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import type { TimelineMedia } from '../cut-document/cut-types'

const most = 12

function hashOf(address: string): string {
  let hash = 0
  for (let place = 0; place < address.length; place++) {
    hash = (Math.imul(hash, 31) + address.charCodeAt(place)) >>> 0
  }
  return hash.toString(36)
}

/** Sign-out removes all entries that begin like this. */
const keyOf = ({ id, url }: Pick<TimelineMedia, 'id' | 'url'>) =>
  `tembrel:video-keyframes:v2:${id}:${hashOf(url)}`

/** At most so many of a list, evenly spread from its first to its last. */
export function spread<Item>(items: readonly Item[], count: number): readonly Item[] {
  if (items.length <= count) return items
  const step = (items.length - 1) / (count - 1)
  return Array.from({ length: count }, (_, place) => items[Math.round(place * step)] as Item)
}

/** The pictures along a video that this device keeps, so that opening the editor again asks for nothing. */
export function readKeptThumbnails(media: TimelineMedia): string[] | undefined {
  try {
    const kept: unknown = JSON.parse(readLocalStorage(keyOf(media)) ?? 'null')
    const pictures = Array.isArray(kept) ? kept.filter((picture) => typeof picture === 'string') : []
    return pictures.length > 0 ? pictures : undefined
  } catch {
    return undefined
  }
}

export function keepThumbnails(media: TimelineMedia, pictures: readonly string[]): void {
  if (pictures.length > 0) writeLocalStorage(keyOf(media), JSON.stringify(spread(pictures, most)))
}
