/*
 * Lets a media row play its own element, with one shared record of what plays now. Each start gets
 * its own abort controller, which removes the listeners and marks late results as outdated.
 * Starting a preview pauses the cut, and a playing cut stops the preview.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { reportPlaybackError } from '@/frontend/components/films/cut-preview/follow-playhead'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'

/** Plays one medium of the list at a time, right in its row. */
export function useMediaPreview() {
  const [{ playingId, failedId }, setShown] = useState<{ playingId?: string; failedId?: string }>({})
  const current = useRef<{ element: HTMLMediaElement; end: AbortController }>(undefined)
  const stop = useCallback(() => {
    // Aborting drops the listeners, so the pause event that follows can't stop whatever plays
    // next.
    current.current?.end.abort()
    current.current?.element.pause()
    current.current = undefined
    setShown({})
  }, [])
  useEffect(() => {
    const stopListening = useCutEditorStore.subscribe(({ isPlaying }) => {
      if (isPlaying && current.current) stop()
    })
    return () => {
      stopListening()
      stop()
    }
  }, [stop])

  const toggle = useCallback(
    (id: string, element: HTMLMediaElement | null) => {
      // Must be read before stop clears the record.
      const isSecondPress = current.current?.element === element
      stop()
      if (isSecondPress || !element) return
      const end = new AbortController()
      const { signal } = end
      current.current = { element, end }
      const fail = () => {
        // Stop empties the shown state, so the failed id has to be set after it.
        stop()
        setShown({ failedId: id })
      }
      element.addEventListener('error', fail, { signal })
      for (const event of ['ended', 'pause']) element.addEventListener(event, stop, { signal })
      readCutEditor().pause()
      const play = async () => {
        try {
          await element.play()
          if (!signal.aborted) setShown({ playingId: id })
        } catch (error) {
          // Pausing an element rejects its pending play, which is no failure.
          if (signal.aborted) return
          fail()
          reportPlaybackError('Media preview failed:', error)
        }
      }
      void play()
    },
    [stop],
  )
  return { playingId, failedId, toggle, stop }
}
