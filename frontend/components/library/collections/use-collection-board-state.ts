/*
 * Joins the ways media reach a collection board: uploads and generated media both end in addByUrl,
 * while remove takes a medium off by its canonical address. An upload is stored first and then
 * linked by the address that came back. The count of media being generated lives here: the start
 * callback sets it, and it returns to 0 when generation has been linked, fails or is cancelled.
 */
import { useCallback, useState } from 'react'
import { useInboxUploads } from '@/frontend/components/media/pickers/use-inbox-uploads'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { CollectionDetail } from '@/frontend/lib/library/collections/collections-api'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { useCollectionMembership } from './use-collection-membership'

/** How media come to a board. New ones are kept in the inbox and linked here. */
export function useCollectionBoardState({ collection, members }: CollectionDetail) {
  const copy = useStudioCopy()
  const { data: session } = useDesktopSession()
  const { addByUrl, removeByUrl } = useCollectionMembership(collection.id)
  const { uploadFile, isUploading } = useInboxUploads()
  /** How many media are being made for the board. */
  const [generatingCount, setGeneratingCount] = useState(0)
  // Empty until there is a session, which also keeps canGenerate false.
  const userId = session?.userId ?? ''

  // Turns a rejected change into a toast and then resolves, so callers can await or drop the
  // promise without an unhandled rejection.
  const told = useCallback(
    (change: Promise<void>) => change.catch((failure) => toast.error(copy(humanizeError(failure)))),
    [copy],
  )
  const remove = useCallback(
    ({ canonical_url }: MediaAsset) => void told(removeByUrl(canonical_url)),
    [told, removeByUrl],
  )
  return {
    addByUrl,
    removeByUrl,
    remove,
    generatingCount,
    mediaActions: {
      collectionName: collection.name,
      collectionMembers: members,
      aiContext: `Collection board "${collection.name}". Generated media is saved to your personal inbox and linked to this collection.`,
      userId,
      canGenerate: userId !== '',
      isUploading,
      onUpload: async (file: File) => {
        const url = await uploadFile(file)
        // An upload that yields no address links nothing.
        if (url) await told(addByUrl(url))
      },
      onGenerate: async (url: string) => {
        // Not wrapped in told: a failed link rejects to the caller of onGenerate.
        await addByUrl(url)
        setGeneratingCount(0)
      },
      onGenerationStart: setGeneratingCount,
      onGenerationError: (failure: unknown) => {
        console.error('Collection generation failed:', failure)
        setGeneratingCount(0)
      },
      onGenerationCancel: () => setGeneratingCount(0),
    },
  }
}
