import { toast } from '@/frontend/components/ui/toast'
import { queryClient, rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import { inboxApi, type InboxPromoteRequest } from '@/frontend/lib/media/inbox-api'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'

/** A profile picture that was chosen before its entity existed. */
export interface PendingProfile {
  mediaId: string
  url: string
  source: 'library' | 'inbox'
}

/** Gives a new entity the picture chosen for it. The entity stays, whatever becomes of the picture. */
export async function promotePendingProfile({
  kind,
  pending,
  universeId,
  entityType,
  entityId,
  entityLabel,
  copy = englishTranslator,
}: {
  kind: FormKind
  pending: Pick<PendingProfile, 'mediaId' | 'source'> | null | undefined
  universeId: string
  entityType: InboxPromoteRequest['entity_type']
  entityId: string
  /** Names the kind in a sentence, as "Character". */
  entityLabel: string
  copy?: StudioCopy
}): Promise<void> {
  const mediaId = pending?.mediaId.trim()
  if (!mediaId || !universeId || !entityId) return
  const isFromLibrary = pending?.source === 'library'
  try {
    if (isFromLibrary) {
      await mediaAssetApi.setCover(mediaId, entityType, entityId)
    } else {
      await inboxApi.promote(mediaId, {
        universe_id: universeId,
        entity_type: entityType,
        entity_id: entityId,
        as_profile: true,
      })
    }
    rereadWhenOpened()
    // Lists on the screen were read again when the entity was made, and had no picture of it yet.
    void invalidateEntityMedia(queryClient, kind, universeId, entityId)
  } catch (failure) {
    console.error('Failed to apply pending profile after create:', failure)
    toast.error(
      copy(
        isFromLibrary
          ? '{0} created; could not set the library image as profile.'
          : '{0} created; profile stayed in Inbox — promote it from Inbox.',
        copy(entityLabel),
      ),
    )
  }
}
