import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'

/** What a library was opened for: which media are there already, and how others get there. */
export interface MediaLinkOptions {
  linkedMediaIds: ReadonlySet<string>
  /** Addresses in the form in which media are shown. */
  linkedUrls: ReadonlySet<string>
  onAddAsset: (asset: MediaAsset) => void | Promise<unknown>
  /** For files that the library doesn't know. */
  onAddByUrl?: (url: string) => void | Promise<unknown>
  /** Without it, linked media stay. */
  onRemoveAsset?: (asset: MediaAsset) => void | Promise<unknown>
  /** Told once a medium is there. */
  onLinkedId?: (id: string) => void
  onLinkedUrl?: (url: string) => void
}

export type LibraryFile = { asset: MediaAsset; url?: undefined } | { asset?: undefined; url: string }

/** Adds media to a destination and takes them out again. The person is told what fails. */
export function useMediaLinks(options: MediaLinkOptions) {
  const { linkedMediaIds, linkedUrls, onAddAsset, onAddByUrl, onRemoveAsset, onLinkedId, onLinkedUrl } =
    options
  const copy = useStudioCopy()
  /** What is being done with which file, by its id or address. */
  const [underWay, setUnderWay] = useState<Partial<Record<string, 'adding' | 'removing'>>>({})

  async function follow(key: string, change: 'adding' | 'removing', run: () => Promise<unknown>) {
    if (underWay[key]) return
    setUnderWay((changes) => ({ ...changes, [key]: change }))
    try {
      await run()
    } catch (failure) {
      toast.error(copy(humanizeError(failure)))
    }
    setUnderWay((changes) => ({ ...changes, [key]: undefined }))
  }

  const add = async ({ asset, url }: LibraryFile) => {
    await (asset ? onAddAsset(asset) : onAddByUrl?.(url))
    if (asset) onLinkedId?.(asset.id)
    const address = asset?.canonical_url ?? url
    if (address) onLinkedUrl?.(address)
  }

  /** What a tile needs to know of its file. */
  return function linkOf(file: LibraryFile) {
    const { asset, url } = file
    const key = asset?.id ?? url ?? ''
    const address = normalizeMediaUrl(asset?.canonical_url ?? url)
    const isLinked = (asset && linkedMediaIds.has(asset.id)) || linkedUrls.has(address)
    return {
      isLinked,
      isAdding: underWay[key] === 'adding',
      isRemoving: underWay[key] === 'removing',
      canAdd: !isLinked && !underWay[key] && (asset !== undefined || onAddByUrl !== undefined),
      onPick: () => void follow(key, 'adding', () => add(file)),
      onRemove:
        asset && onRemoveAsset
          ? () => void follow(key, 'removing', async () => onRemoveAsset(asset))
          : undefined,
    }
  }
}
