import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import type { VideoStudioProps } from './studio-props'

/**
 * Given videos are paid for by their length, and so is a clip whose length the model chooses. Until they are sent the
 * longest is counted, so the price is a limit.
 */
export function useShownCost({
  store: { settings },
  formattedCost,
}: Pick<VideoStudioProps, 'store' | 'formattedCost'>) {
  const copy = useStudioCopy()
  const { model, videoUrl, seedanceDuration, seedanceReferenceVideoUrls } = settings
  const isLengthOpen = isSeedanceModel(model) && seedanceDuration === 'auto'
  const videos =
    (isKlingVideoToVideoModel(model) && [videoUrl]) ||
    (isSeedance25Model(model) && seedanceReferenceVideoUrls) ||
    []
  return isLengthOpen || videos.some((url) => url.trim()) ? copy('Up to {0}', formattedCost) : formattedCost
}
