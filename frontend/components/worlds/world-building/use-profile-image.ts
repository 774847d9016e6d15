/*
 * Takes a picture as a chosen asset, an uploaded file or the address of a generated one, and makes
 * it the profile of a record. Each way runs inside whileBusy and, if all goes well, ends in
 * applyInboxItem, which promotes it out of the inbox, or in applyLibraryAsset, which sets it as
 * cover. Both report to the form through onPendingProfileChange, and their failures become toasts.
 * The `promoted` map links the two: a picture promoted once is treated as a library asset when its
 * address comes again.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useMemo, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { errorText, humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePromoteInboxItem, useUploadToInbox } from '@/frontend/lib/library/inbox/use-inbox'
import { inboxApi } from '@/frontend/lib/media/inbox-api'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { isPictureFile } from '@/frontend/lib/media/upload-rules'
import { wait } from '@/frontend/lib/values/wait'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import { formKinds } from './form-kinds'
import type { PendingProfile } from './promote-pending-profile'

export interface ProfileImageOwner {
  kind: FormKind
  universeId: string
  /** Missing until the record has been made. The picture waits for it then. */
  entityId?: string
  /**
   * Called for records that exist as well, so the form can show the new picture. The mediaId is
   * empty when a generated picture wasn't found in the inbox, and promotePendingProfile does
   * nothing with such a one.
   */
  onPendingProfileChange: (pending: PendingProfile) => void
}

export type ProfileImage = ReturnType<typeof useProfileImage>

/** Gives a record its profile picture, from wherever that comes. Whatever goes wrong is told, and the form goes on. */
export function useProfileImage({ kind, universeId, entityId, onPendingProfileChange }: ProfileImageOwner) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const upload = useUploadToInbox()
  const promotion = usePromoteInboxItem()
  const [isApplying, setApplying] = useState(false)
  const { entityType } = formKinds[kind]
  /** Pictures that have left the inbox for the universe, by their address there. */
  const promoted = useRef(new Map<string, Pick<MediaAsset, 'id' | 'canonical_url'>>())

  // The flag is lowered in finally, so a task that fails can't leave the form busy for good.
  const whileBusy = async (task: () => Promise<void>) => {
    setApplying(true)
    try {
      await untilStored(task())
    } finally {
      setApplying(false)
    }
  }

  async function applyInboxItem(mediaId: string, url: string) {
    // Passing undefined falls back to the inbox address, which covers a promotion that answers
    // without a url.
    const pending = (shown = url) => onPendingProfileChange({ mediaId, url: shown, source: 'inbox' })
    // A record that isn't made yet is the normal case and stays silent. Only an existing record
    // without a universe gets a message. Either way the form receives the picture.
    if (!entityId || !universeId) {
      if (entityId) toast.error(copy('Universe is required to apply a profile image'))
      pending()
      return
    }
    try {
      const input = {
        universe_id: universeId,
        entity_type: entityType,
        entity_id: entityId,
        as_profile: true,
      }
      const stored = await promotion.mutateAsync({ mediaId, input })
      // The key is the proxied form of the inbox address, so takeGenerated finds the picture by
      // whichever spelling leads to the same proxy address.
      promoted.current.set(toProxyMediaUrl(url), { id: mediaId, canonical_url: stored.url ?? url })
      await invalidateEntityMedia(client, kind, universeId, entityId)
      pending(stored.url)
    } catch (failure) {
      console.error('Failed to promote profile image:', failure)
      toast.error(copy(errorText(failure) || 'Saved to Inbox, but could not apply as profile'))
      // The form still gets the picture under its inbox address, although the record may not have
      // taken it.
      pending()
    }
  }

  async function applyLibraryAsset(asset: Pick<MediaAsset, 'id' | 'canonical_url'>) {
    const { id, canonical_url: url } = asset
    try {
      if (entityId) {
        await mediaAssetApi.setCover(id, entityType, entityId)
        if (universeId) await invalidateEntityMedia(client, kind, universeId, entityId)
      }
      // Reached only after the cover was set, or when there is no record yet. On a failure the
      // form isn't told and keeps the picture it had, unlike in applyInboxItem.
      onPendingProfileChange({ mediaId: id, url, source: 'library' })
    } catch (failure) {
      console.error('Failed to set library profile image:', failure)
      toast.error(copy(errorText(failure) || 'Could not set profile from library'))
    }
  }

  // The two mutations know only of their own requests. isApplying also covers the search in the
  // inbox, setting a cover and the refresh of the entity's media.
  const isBusy = isApplying || upload.isPending || promotion.isPending
  const ways = useSteadyFunctions({
    choose: (asset: MediaAsset) =>
      whileBusy(() =>
        isInboxMediaUrl(asset.canonical_url)
          ? applyInboxItem(asset.id, asset.canonical_url)
          : applyLibraryAsset(asset),
      ),

    uploadFile: (file: File) =>
      whileBusy(async () => {
        if (!isPictureFile(file)) {
          toast.error(copy('Please choose an image file'))
          return
        }
        try {
          const { media_id: mediaId, url } = await upload.mutateAsync(file)
          // An answer without an id or address counts as a failure, because applyInboxItem needs
          // both.
          if (!mediaId?.trim() || !url) throw new Error('Inbox upload did not return a media id')
          await applyInboxItem(mediaId, url)
        } catch (failure) {
          console.error('Profile inbox upload failed:', failure)
          toast.error(copy(humanizeError(failure, 'Failed to upload profile image')))
        }
      }),

    /** Generated pictures lie in the inbox, where each is listed a moment after it was made. */
    takeGenerated: (url: string) =>
      whileBusy(async () => {
        // Once promoted, the picture is no longer looked for in the inbox; its remembered id goes
        // straight to setCover.
        const known = promoted.current.get(toProxyMediaUrl(url))
        if (known) {
          await applyLibraryAsset(known)
          return
        }
        try {
          // The second look waits 400 ms and happens only if the first found nothing. A list
          // request that fails goes to the catch without another try.
          const mediaId = (await findInboxMediaIdByUrl(url)) ?? (await findInboxMediaIdByUrl(url, 400))
          if (mediaId) {
            await applyInboxItem(mediaId, url)
            return
          }
          toast.error(copy('Generated image is in Inbox, but could not be linked yet'))
          onPendingProfileChange({ mediaId: '', url, source: 'inbox' })
        } catch (failure) {
          console.error('Profile AI generate apply failed:', failure)
          toast.error(copy(humanizeError(failure, 'Failed to apply generated profile')))
        }
      }),
  })
  // Whoever receives this object sees a new one only when isBusy or the functions change.
  return useMemo(() => ({ isBusy, ...ways }), [isBusy, ways])
}

/**
 * Matches 'inbox/a.png' and '/media/inbox/a.png', but not 'myinbox/a.png', as the folder name has
 * to be whole.
 */
const isInboxMediaUrl = (url: string) => url.startsWith('inbox/') || url.includes('/inbox/')

async function findInboxMediaIdByUrl(address: string, delay = 0): Promise<string | undefined> {
  const url = address.trim()
  if (!url) return undefined
  if (delay) await wait(delay)
  const { items } = await inboxApi.list()
  // Items without an address never match. Comparing the proxied forms as well finds a picture
  // whose address is written differently in the list.
  const isSame = (other = '') =>
    other.trim() !== '' && (other.trim() === url || toProxyMediaUrl(other.trim()) === toProxyMediaUrl(url))
  return items.find((item) => isSame(item.canonical_url))?.id
}
