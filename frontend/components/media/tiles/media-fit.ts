/**
 * Decides from plain values, without React, how a medium sits in its frame and which state that
 * frame is in. A loaded size becomes a ratio, and the fit choice compares that ratio with the
 * frame's.
 */
export type MediaFit = 'auto' | 'contain' | 'cover'
export type MediaStatus = 'loading' | 'ready' | 'error' | 'empty'

/** A picture that differs from its frame by more than this share is shown whole. */
export const MEDIA_FIT_TOLERANCE = 0.06

export function resolveMediaFit({
  sourceRatio,
  frameRatio,
  prefer,
  tolerance = MEDIA_FIT_TOLERANCE,
}: {
  sourceRatio: number | undefined
  frameRatio: number
  prefer: MediaFit
  tolerance?: number
}): Exclude<MediaFit, 'auto'> {
  if (prefer !== 'auto') return prefer
  if (sourceRatio === undefined || !Number.isFinite(sourceRatio)) return 'cover'
  // The difference is taken relative to the frame: at a frame ratio of 2, sources between about
  // 1.88 and 2.12 still cover.
  return Math.abs(sourceRatio - frameRatio) / frameRatio > tolerance ? 'contain' : 'cover'
}

export function resolveMediaStatus({
  forced,
  hasSource,
  hasFailed,
  hasLoaded,
}: {
  forced?: 'failed' | 'missing'
  hasSource: boolean
  hasFailed: boolean
  hasLoaded: boolean
}): MediaStatus {
  // The order decides: a forced state beats what really happened, and a missing source beats a
  // failure.
  if (forced === 'failed') return 'error'
  if (forced === 'missing' || !hasSource) return 'empty'
  if (hasFailed) return 'error'
  return hasLoaded ? 'ready' : 'loading'
}

/** Width to height, once both are known. */
export function mediaAspectRatio(width: number, height: number): number | undefined {
  return width > 0 && height > 0 ? width / height : undefined
}
