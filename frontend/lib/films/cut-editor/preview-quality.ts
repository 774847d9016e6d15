import { create } from 'zustand'
import type { TimelineClip, TimelineMedia } from '../cut-document/cut-types'

/** Light copies play sooner; the original shows every detail. */
export type PreviewQuality = 'auto' | 'original'

interface PreviewQualityStore {
  quality: PreviewQuality
  setQuality: (quality: PreviewQuality) => void
}

/** For all players of the Cut editor, until the window is closed. */
export const usePreviewQualityStore = create<PreviewQualityStore>()((set) => ({
  quality: 'auto',
  setQuality: (quality) => set({ quality }),
}))

/** Where a medium is played from. A clip may have a copy of its own. */
export function previewSourceUrl(
  { url, metadata }: TimelineMedia,
  quality: PreviewQuality,
  clip?: TimelineClip,
): string {
  return quality === 'original' ? url : clip?.render?.proxyUrl || metadata?.proxyUrl || url
}
