import { lazyScreen } from '@/frontend/components/route-switch/lazy-screen'

/** What stands behind the tabs of an entity's page: none of it is needed to say who or what the entity is. */

export const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')

export const CharacterChatPanel = lazyScreen(
  () => import('@/frontend/components/character-chat/character-chat-panel'),
  'CharacterChatPanel',
  '',
)

export const EntityGallery = lazyScreen(
  () => import('@/frontend/components/entity-media/entity-gallery'),
  'EntityGallery',
  '',
)

export const Entity3DMediaGallery = lazyScreen(
  () => import('@/frontend/components/entity-3d/entity-3d-media-gallery'),
  'Entity3DMediaGallery',
  '',
)

export const CharacterVoiceCard = lazyScreen(
  () => import('@/frontend/components/voices/character-voice-card'),
  'CharacterVoiceCard',
  '',
)
