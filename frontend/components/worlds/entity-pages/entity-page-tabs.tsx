import { useEffect } from 'react'
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'

/** What stands behind the tabs of an entity's page: none of it is needed to say who or what the entity is. */

export const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')

export const CharacterChatPanel = lazyScreen(
  () => import('@/frontend/components/worlds/character-chat/character-chat-panel'),
  'CharacterChatPanel',
  '',
)

const loadGallery = () => import('@/frontend/components/worlds/entity-media/entity-gallery')

export const EntityGallery = lazyScreen(loadGallery, 'EntityGallery', MediaGallerySkeleton)

/** Fetches the galleries while the page is read, or still loads: most people go on to the pictures. */
export function useGalleryAhead() {
  useEffect(() => {
    const waiting = requestIdleCallback(() => void loadGallery().catch(() => undefined))
    return () => cancelIdleCallback(waiting)
  }, [])
}

export const Entity3DMediaGallery = lazyScreen(
  () => import('@/frontend/components/worlds/entity-3d/entity-3d-media-gallery'),
  'Entity3DMediaGallery',
  () => <MediaGallerySkeleton mediaType="image" />,
)

export const CharacterVoiceCard = lazyScreen(
  () => import('@/frontend/components/making/voices/character-voice-card'),
  'CharacterVoiceCard',
  '',
)
