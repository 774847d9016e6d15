/*
 * Turns the answer of a generation into media, by the type that was asked for. `media` gives
 * undefined when no address is left, which lets an empty list of pictures or clips fall through to
 * a single address.
 */
import type { GeneratedMedia } from './generated-output'
import type { GenerationResult, GenerationType } from './generation-request'
import { to3DResultMedia } from './source-3d'

/** The media of an answer. Texts and answers without an address have none. */
export function toGeneratedMedia(
  type: GenerationType,
  result: GenerationResult,
  purpose?: string,
  entityType?: string,
): GeneratedMedia | undefined {
  const { url, urls = [] } = result
  switch (type) {
    case 'image':
    case 'upscale':
      // 3D results are read from `url` alone, not from the list.
      if (purpose === 'gallery_3d') return to3DResultMedia(result, entityType)
      return media('image', urls) ?? media('image', [url])
    case 'video':
      return media('video', urls) ?? media('video', [result.videoUrl ?? result.video_url ?? url])
    case 'audio':
      return media('audio', [result.audioUrl ?? result.audio_url ?? url])
    default:
      return undefined
  }
}

function media(type: GeneratedMedia['type'], addresses: unknown[]): GeneratedMedia | undefined {
  // Trims and drops what isn't a filled string; repeats go below: `['a.png ', 'a.png', null]`
  // becomes `['a.png']`.
  const filled = addresses
    .map((address) => (typeof address === 'string' ? address.trim() : ''))
    .filter(Boolean)
  return filled.length > 0 ? { type, urls: [...new Set(filled)] } : undefined
}
