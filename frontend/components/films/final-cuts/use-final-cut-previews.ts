import { useEffect, useState } from 'react'
import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import type { MediaMetadata } from '@/frontend/lib/media/measure-media'
import { useMediaGalleryMetadata } from '@/frontend/lib/media/use-media-gallery-metadata'

export type FinalCutPreviews = ReturnType<typeof useFinalCutPreviews>

/** Which of the films plays in the viewer, and what their files tell of their size and length. */
export function useFinalCutPreviews(finalCuts: readonly FinalCut[]) {
  const { mediaMetadata, requestProbe } = useMediaGalleryMetadata({
    mediaType: 'video',
    entityType: 'final_cut',
    entityId: '',
  })
  useEffect(() => {
    for (const { file_url: url } of finalCuts) requestProbe(url)
  }, [finalCuts, requestProbe])

  // The list may change meanwhile, so the film is known by its id. A deleted one closes the viewer.
  const [shownId, setShownId] = useState<string>()
  const previewVideoIndex = finalCuts.findIndex(({ id }) => id === shownId)
  const metadataOf = ({ file_url: url }: FinalCut): MediaMetadata | undefined => mediaMetadata[url]
  const step = (by: number) => () => {
    if (previewVideoIndex < 0) return
    setShownId(finalCuts[(previewVideoIndex + by + finalCuts.length) % finalCuts.length]?.id)
  }
  return {
    previewVideo: finalCuts[previewVideoIndex]?.file_url,
    previewVideoIndex,
    itemCount: finalCuts.length,
    metadataOf,
    /** The films, with their true length and size where their records know none, as those of uploads. */
    measuredFinalCuts: finalCuts.map((finalCut) => withMeasures(finalCut, metadataOf(finalCut))),
    openPreview: ({ id }: FinalCut) => setShownId(id),
    closePreview: () => setShownId(undefined),
    showPreviousPreview: step(-1),
    showNextPreview: step(1),
  }
}

function withMeasures(finalCut: FinalCut, metadata: MediaMetadata | undefined): FinalCut {
  if (!metadata?.width) return finalCut
  const { width, height, duration = 0 } = metadata
  const settings = finalCut.export_settings
  return {
    ...finalCut,
    duration: finalCut.duration || duration,
    export_settings: { ...settings, resolution: settings.resolution || `${width}x${height}` },
  }
}
