/*
 * Starts two background jobs when the using component mounts, one measuring media and one making
 * thumbnails, and cancels both through a shared signal on unmount. Only the measuring job drives
 * the returned flag.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { measureCutMedia } from '@/frontend/lib/films/cut-editor/measure-cut-media'
import { completeThumbnails } from '@/frontend/lib/films/cut-editor/media-thumbnails'
import { useGenerateKeyframes } from '@/frontend/lib/media/media-operations'

/** Finds out in the background what isn't known of the listed media. Whether it measures some now. */
export function useMediaCompletion(): boolean {
  const [isMeasuring, setMeasuring] = useState(false)
  const { mutateAsync } = useGenerateKeyframes()
  // As an effect event it calls the latest mutation, while the effect below keeps its empty
  // dependencies and doesn't start the jobs again on each render.
  const makeThumbnails = useEffectEvent(({ id, url }: TimelineMedia) =>
    mutateAsync({ videoUrl: url, mediaId: id, interval: 1 }),
  )
  useEffect(() => {
    const shown = new AbortController()
    const { signal } = shown
    const report = (error: unknown) => {
      if (!signal.aborted) console.error('Error loading media durations:', error)
    }
    measureCutMedia(setMeasuring, signal).catch(report)
    completeThumbnails((media) => makeThumbnails(media), signal).catch(report)
    return () => shown.abort()
  }, [])
  return isMeasuring
}
