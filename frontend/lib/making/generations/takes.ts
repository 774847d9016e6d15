import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'

/** One file among the takes of a dialog. */
export interface TakeItem {
  entryId: string
  /** As it is stored. */
  url: string
  normalizedUrl: string
}

/** Every file of one medium once, under the take that holds it first. */
export function takeItems(outputs: readonly GeneratedOutput[], type: GeneratedMedia['type']): TakeItem[] {
  const items = new Map<string, TakeItem>()
  for (const { id, media } of outputs) {
    for (const url of media?.type === type ? media.urls : []) {
      const normalizedUrl = normalizeMediaUrl(url)
      if (normalizedUrl && !items.has(normalizedUrl)) {
        items.set(normalizedUrl, { entryId: id, url: url.trim(), normalizedUrl })
      }
    }
  }
  return [...items.values()]
}

/** Puts results of an earlier visit before the takes. Those that are shown already only need to be chosen. */
export function withEarlierTake(
  outputs: GeneratedOutput[],
  type: GeneratedMedia['type'],
  urls: string[],
): GeneratedOutput[] {
  const shown = new Set(takeItems(outputs, type).map(({ normalizedUrl }) => normalizedUrl))
  if (urls.every((url) => shown.has(normalizeMediaUrl(url)))) return outputs
  return [
    { id: crypto.randomUUID(), kind: 'media', createdAt: Date.now(), media: { type, urls } },
    ...outputs,
  ]
}
