import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

/**
 * What is looked for in a picture: its main subject, a described one, the one in a box, the thing under a click, or
 * merely which subjects there are.
 */
export type SegmentMode = 'auto' | 'prompt' | 'box' | 'select' | 'detect'

/** Asks `POST /api/ai/segment-image`. All places are pixels of the upright picture. */
export interface SegmentImageRequest extends MediaTarget {
  /** Not every picture stands in the media library. */
  assetId?: string
  sourceUrl: string
  mode: SegmentMode
  x?: number
  y?: number
  prompt?: string
  box?: BoxOfPixels
}

export interface BoxOfPixels {
  x: number
  y: number
  w: number
  h: number
}

/** What is given for all modes but `detect`. */
export interface SegmentImageResult {
  /** A PNG of any size, which stands for the whole picture. */
  maskDataUrl: string
  /** `alpha` for a mask that lies in the transparency; any other is told by its brightness. */
  maskKind?: string
}

/** What is given for `detect`. A box whose numbers are all at most 1 counts in parts of the picture. */
export interface DetectSubjectsResult {
  subjects: Partial<DetectedSubject>[]
}

export interface DetectedSubject extends BoxOfPixels {
  label: string
}

/** Where a cut-out lies in the picture that it was taken from. */
export interface CutoutCrop {
  left: number
  top: number
  width: number
  height: number
  sourceWidth: number
  sourceHeight: number
}
