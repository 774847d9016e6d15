import { useCallback, useEffect, useState } from 'react'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'
import { loadAudioWaveform } from '@/frontend/lib/media/audio-waveform'
import { soundLength } from '@/frontend/lib/media/sound-length'
import { fallbackClipWaveform } from '@/frontend/lib/media/waveforms'

const barCount = 60

/** Milliseconds. Whoever scrolls past a sound faster doesn't want to see it. */
const shortestStay = 150

interface Thumbnail {
  /** Seconds; 0 when nobody can tell. */
  duration: number
  /** Undefined while they are drawn, null when there are none. */
  bars: readonly number[] | undefined | null
}

/** Measures and draws a sound that is in view; undefined at first. Its length comes before its bars. */
export function useSoundThumbnail(url: string) {
  const [thumbnail, setThumbnail] = useState<Thumbnail>()
  useEffect(() => {
    let isShown = true
    const measure = async () => {
      const duration = await soundLength(resolveAudioUrl(url))
      if (!isShown) return
      setThumbnail({ duration, bars: duration > 0 ? undefined : null })
      if (!duration) return
      const bars = await barsOf(url, duration)
      if (isShown) setThumbnail({ duration, bars })
    }
    const timer = setTimeout(() => void measure(), shortestStay)
    return () => {
      isShown = false
      clearTimeout(timer)
    }
  }, [url])

  /** For a sound whose length is unknown. */
  const drawAnyway = useCallback(async () => {
    setThumbnail({ duration: 0, bars: undefined })
    const bars = await barsOf(url, 5)
    setThumbnail({ duration: 0, bars })
  }, [url])
  return { thumbnail, drawAnyway }
}

async function barsOf(url: string, duration: number): Promise<readonly number[]> {
  try {
    return (await loadAudioWaveform(url, barCount)).waveform
  } catch {
    return fallbackClipWaveform({ clipDuration: duration }).slice(0, barCount)
  }
}
