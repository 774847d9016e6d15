import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import {
  forgetUnsavedForm,
  keepUnsavedForm,
  unsavedForm,
  watchUnsavedForms,
} from '@/frontend/lib/autosave/unsaved-forms'
import { text } from '@/frontend/lib/language/text'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import type { CameraPath } from '@/frontend/lib/sets/stages/camera-path'
import {
  type CameraRecording,
  type CameraVideo,
  cameraVideosKey,
  type FilmedSet,
  storeCameraVideo,
  useCameraVideos,
} from '@/frontend/lib/sets/stages/camera-videos'
import { cameraWorkOf } from '@/frontend/lib/sets/stages/camera-work'
import type { CameraPathControls } from './camera-path-controls'

interface CameraVideoRenderOptions {
  mediaId?: string
  scope?: SetBuildScope
  /** None while the set loads. */
  controls?: CameraPathControls
  onBusyChange?: (isBusy: boolean) => void
  /** A film was saved. */
  onRendered?: () => void
}

export type CameraVideoRender = ReturnType<typeof useCameraVideoRender>

/**
 * Films a set and saves what it has filmed, one at a time. A film that couldn't be saved stays in the window, also for
 * whoever comes back to the set.
 */
export function useCameraVideoRender({
  mediaId = '',
  scope,
  controls,
  onBusyChange,
  onRendered,
}: CameraVideoRenderOptions) {
  const client = useQueryClient()
  const placeId = scope?.entity_id
  const videos = useCameraVideos({ mediaId, placeId })
  const [chosen, select] = useState<CameraVideo>()
  const [phase, setPhase] = useState<'idle' | 'recording' | 'saving'>('idle')
  const [progress, setProgress] = useState(0)
  const [error, setError] = useState<unknown>()
  const place = scope ? cameraWorkOf(scope, mediaId).film : ''
  const pending = useSyncExternalStore(
    watchUnsavedForms,
    () => unsavedForm(place) as CameraRecording | undefined,
  )
  const running = useRef<AbortController>(undefined)

  const tellBusy = useEffectEvent((isBusy: boolean) => onBusyChange?.(isBusy))
  useEffect(() => tellBusy(phase !== 'idle'), [phase])
  useEffect(() => () => running.current?.abort(), [])

  const run = async (operation: (set: FilmedSet, signal: AbortSignal) => Promise<void>) => {
    if (running.current) return
    const end = new AbortController()
    running.current = end
    setError(undefined)
    try {
      if (!mediaId || !placeId) throw new Error(text('Wait for the set to finish loading.'))
      await operation({ mediaId, placeId }, end.signal)
    } catch (failure) {
      if (!end.signal.aborted) setError(failure)
    } finally {
      running.current = undefined
      setPhase('idle')
    }
  }
  const save = async (recording: CameraRecording | undefined, set: FilmedSet, signal: AbortSignal) => {
    if (!recording) throw new Error(text('Render a video first.'))
    setPhase('saving')
    const video = await storeCameraVideo(set, recording, signal)
    select(video)
    forgetUnsavedForm(place, recording)
    const queryKey = cameraVideosKey(set)
    // A list that was asked for before would come without it.
    await client.cancelQueries({ queryKey })
    client.setQueryData<CameraVideo[]>(queryKey, (listed = []) => [
      video,
      ...listed.filter(({ id }) => id !== video.id),
    ])
    void client.invalidateQueries({ queryKey })
    void client.invalidateQueries({ queryKey: ['media-summaries'] })
    onRendered?.()
  }

  return {
    videos,
    selected: chosen ?? videos.data?.[0],
    select,
    /** It was filmed or looked for since the workspace opened. */
    isChosen: chosen !== undefined,
    phase,
    /** How much of the path is filmed, from 0 to 1. */
    progress,
    error,
    /** Whether a film waits to be saved. It is lost with the window. */
    isPending: pending !== undefined,
    render: (path: CameraPath) =>
      run(async (set, signal) => {
        if (!controls) throw new Error(text('Wait for the set to finish loading.'))
        forgetUnsavedForm(place)
        setProgress(0)
        setPhase('recording')
        const recording = { path, video: await controls.render(path, { signal, onProgress: setProgress }) }
        keepUnsavedForm(place, recording)
        await save(recording, set, signal)
      }),
    retry: () => run((set, signal) => save(pending, set, signal)),
    cancel: () => running.current?.abort(),
  }
}
