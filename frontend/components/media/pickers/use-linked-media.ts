/*
 * Lays the changes of one visit over the sets of linked media that the caller passed. The wrapped
 * callbacks record each change by id or normalised address and tell the caller, and the sets given
 * out are the caller's with those changes applied.
 */
import { useState } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { MediaLinkOptions } from './use-media-links'

const nothing: ReadonlySet<string> = new Set()

/** What a destination held when the library opened, with what was added and taken out since. */
export function useLinkedMedia({
  linkedMediaIds = nothing,
  linkedUrls = nothing,
  onLinkedId,
  onLinkedUrl,
  onRemoveAsset,
}: Partial<MediaLinkOptions>) {
  /** By id and by address: whether a medium was added, or taken out. */
  const [changes, setChanges] = useState<ReadonlyMap<string, boolean>>(new Map())
  // The last mark for a key wins: an id added and then taken out goes from true to false.
  const mark = (isLinked: boolean, ...keys: string[]) =>
    setChanges((marked) => new Map([...marked, ...keys.map((key) => [key, isLinked] as const)]))

  return {
    linkedMediaIds: withChanges(linkedMediaIds, changes),
    linkedUrls: withChanges(linkedUrls, changes),
    onLinkedId(id: string) {
      mark(true, id)
      onLinkedId?.(id)
    },
    onLinkedUrl(url: string) {
      mark(true, normalizeMediaUrl(url))
      onLinkedUrl?.(url)
    },
    onRemoveAsset:
      onRemoveAsset &&
      (async (asset: MediaAsset) => {
        // Marked only after the removal has resolved. If it rejects, the medium still counts as
        // linked and the error goes on to whoever called.
        await onRemoveAsset(asset)
        mark(false, asset.id, normalizeMediaUrl(asset.canonical_url))
      }),
  }
}

function withChanges(
  linked: ReadonlySet<string>,
  changes: ReadonlyMap<string, boolean>,
): ReadonlySet<string> {
  if (changes.size === 0) return linked
  // Copied, so that the caller's own set isn't changed.
  const all = new Set(linked)
  for (const [key, isLinked] of changes) {
    if (isLinked) all.add(key)
    else all.delete(key)
  }
  return all
}
