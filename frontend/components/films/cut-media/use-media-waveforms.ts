/*
 * Loads waveforms for listed sounds one after another and keeps them in state by id. The
 * background run waits until the list is shown and the cut isn't playing, and the returned draw
 * function loads a single sound on request. Both share the set of started ids.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { usedMediaIds } from '@/frontend/lib/films/cut-document/cut-media'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { spread } from '@/frontend/lib/films/cut-editor/kept-thumbnails'
import { loadClipWaveform } from '@/frontend/lib/media/audio-waveform'

const barCount = 60

async function barsOf({ url, duration, metadata }: TimelineMedia): Promise<readonly number[]> {
  // Stored bars are merely thinned out, so no audio needs loading.
  if (metadata?.waveform?.length) return spread(metadata.waveform, barCount)
  // An unknown length counts as 5 seconds.
  const length = duration || 5
  return loadClipWaveform({
    audioUrl: url,
    numBars: barCount,
    clipIn: 0,
    clipOut: length,
    originalDuration: length,
    clipDuration: length,
  })
}

/** The waveforms of the listed sounds by their ids; null while they are drawn. Playback comes first. */
export function useMediaWaveforms(media: readonly TimelineMedia[], isShown: boolean) {
  const [waveforms, setWaveforms] = useState<Partial<Record<string, readonly number[] | null>>>({})
  const started = useRef(new Set<string>())
  const isPlaying = useCutEditorStore((editor) => editor.isPlaying)

  const draw = useCallback(async (sound: TimelineMedia) => {
    const { id } = sound
    // Noted before the first await, so overlapping runs and requests don't load the same sound
    // twice.
    if (started.current.has(id)) return
    started.current.add(id)
    setWaveforms((now) => ({ ...now, [id]: null }))
    const bars = await barsOf(sound)
    setWaveforms((now) => ({ ...now, [id]: bars }))
  }, [])

  useEffect(() => {
    if (!isShown || isPlaying) return undefined
    let isOver = false
    const drawAll = async () => {
      const { timeline } = readCutEditor().project ?? {}
      const used = timeline ? usedMediaIds(timeline) : new Set()
      for (const sound of media) {
        // Checked between sounds only: one already loading finishes and is still stored.
        if (isOver) return
        // A sound used in the timeline is skipped here unless its waveform is stored; draw can
        // still load it.
        const isLeftOut = used.has(sound.id) && !sound.metadata?.waveform?.length
        if (sound.type === 'audio' && !isLeftOut) await draw(sound)
      }
    }
    void drawAll()
    return () => {
      isOver = true
    }
  }, [media, isShown, isPlaying, draw])
  return { waveforms, draw }
}
