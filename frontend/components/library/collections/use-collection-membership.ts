import { useQueryClient } from '@tanstack/react-query'
import { useMemo } from 'react'
import { text } from '@/frontend/lib/language/text'
import {
  cachedMembers,
  useAddToCollection,
  useRemoveFromCollection,
} from '@/frontend/lib/library/collections/use-collections'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'

/** The member behind an address, whether that is the stored one or the one under which media are shown. */
export function findMemberByUrl(members: readonly MediaAsset[], address: string): MediaAsset | undefined {
  const url = address.trim()
  return members.find(
    ({ canonical_url, type }) => canonical_url === url || toProxyMediaUrlForKind(canonical_url, type) === url,
  )
}

/** Puts media on a board and takes them off, known by their addresses. */
export function useCollectionMembership(collectionId: string) {
  const client = useQueryClient()
  const { mutateAsync: add } = useAddToCollection()
  const { mutateAsync: remove } = useRemoveFromCollection()
  return useMemo(() => {
    // Generated media arrive long after they were asked for, so the members of that moment count.
    const members = () => cachedMembers(client, collectionId)
    return {
      addByUrl: async (address: string): Promise<void> => {
        const url = address.trim()
        if (!url || findMemberByUrl(members(), url)) return
        const { resolved } = await mediaAssetApi.resolve([url])
        const media = resolved[url] ?? Object.values(resolved).find(Boolean)
        if (!media?.id) throw new Error(text('Could not resolve media to add to this collection'))
        if (members().some(({ id }) => id === media.id)) return
        await add({ collectionId, mediaId: media.id, media: media as MediaAsset })
      },
      removeByUrl: async (address: string): Promise<void> => {
        const member = findMemberByUrl(members(), address)
        if (member) await remove({ collectionId, mediaId: member.id })
      },
    }
  }, [client, collectionId, add, remove])
}
