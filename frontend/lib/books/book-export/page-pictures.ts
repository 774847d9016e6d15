import type { ChapterPage } from '@/frontend/lib/records/page'
import { isFrame } from '../pages/frame-outline'
import { pictureAddress } from '../pages/picture-frame'

/** The addresses of the pictures that a page shows: the one behind all layers, and those of its frames. */
export function picturesOfPage({ background, layers }: ChapterPage): { behind: string; inFrames: string[] } {
  const inFrames = layers.map((layer) => (isFrame(layer) ? pictureAddress(layer.settings) : ''))
  return {
    behind: background.type === 'image' ? pictureAddress(background) : '',
    inFrames: [...new Set(inFrames)].filter(Boolean),
  }
}
