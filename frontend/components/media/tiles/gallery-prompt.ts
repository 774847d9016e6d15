/*
 * Puts together the English request for another medium of an entity. A custom context wins over
 * everything, then pictures of characters, places and items are left to the visual summary, and
 * what remains gets a sentence built from word tables.
 */
import {
  buildEntityVisualSummary,
  type DescribedEntity,
} from '@/frontend/lib/worlds/entity-forms/visual-identity-lines'

interface GalleryPrompt {
  entityType: string
  name: string
  description: string
  universeName: string
  mediaType: string
  /** Stands in place of everything else. */
  customContext?: string
  /** Knows how a character, place or item looks. */
  entity?: DescribedEntity
}

const mediaWords: Partial<Record<string, string>> = {
  image: 'realistic rendering',
  video: 'video',
  audio: 'audio',
}

/**
 * Kinds that aren't listed go into the sentence under their own name.
 */
const kindWords: Partial<Record<string, string>> = { inbox: 'media inbox', user: 'user profile' }

const noWriting = 'Photorealistic style, no text or writings in the'

/** With what a gallery asks for another picture, clip or sound of its entity. */
export function buildGalleryGenerationPrompt({
  entityType,
  name,
  description,
  universeName,
  mediaType,
  customContext,
  entity = { name, description },
}: GalleryPrompt): string {
  // An empty context counts as none.
  if (customContext) return customContext
  if (mediaType === 'image' && ['character', 'place', 'item'].includes(entityType)) {
    return buildEntityVisualSummary(entity, entityType)
  }
  const kind = kindWords[entityType] ?? entityType
  const wishes: Partial<Record<string, string>> = {
    image: ` The ${kind} should be clearly visible with appropriate lighting and setting. ${noWriting} image.`,
    video: ` The video should showcase the ${kind} with smooth motion and appropriate lighting. ${noWriting} video.`,
    audio: ` Generate appropriate audio that represents or relates to this ${kind}.`,
  }
  // A universe would otherwise be said to lie in itself.
  const place = entityType === 'universe' ? '' : ` in the universe "${universeName}"`
  // A video of the place Harbor in Tides begins: Generate a video of Harbor, a place in the
  // universe "Tides". The wishes bring their own leading space, so a media type without one leaves
  // no gap.
  return `Generate a ${mediaWords[mediaType] ?? mediaType} of ${name}, a ${kind}${place}. ${description}${wishes[mediaType] ?? ''}`
}
