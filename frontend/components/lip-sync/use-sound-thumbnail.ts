import { useCallback, useEffect, useState } from 'react'
import { loadAudioWaveform } from '@/frontend/lib/media/audio-waveform'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'
import { soundLength } from '@/frontend/lib/media/sound-length'
import { fallbackClipWaveform } from '@/frontend/lib/media/waveforms'

const barCount = 60

/** Milliseconds. Whoever scrolls past a sound faster doesn't want to see it. */
const shortestStay = 150

interface Thumbnail {
  /** Seconds; 0 when nobody can tell. */
  duration: number
  bars?: readonly number[]
  isLoading: boolean
}

/** Measures and draws a sound that is in view. Its length comes first: that is quickly known. */
export function useSoundThumbnail(url: string) {
  const [thumbnail, setThumbnail] = useState<Thumbnail>({ duration: 0, isLoading: true })
  useEffect(() => {
    let isShown = true
    const measure = async () => {
      const duration = await soundLength(resolveAudioUrl(url))
      if (!isShown) return
      setThumbnail({ duration, isLoading: duration > 0 })
      if (!duration) return
      const bars = await barsOf(url, duration)
      if (isShown) setThumbnail({ duration, bars, isLoading: false })
    }
    const timer = setTimeout(() => void measure(), shortestStay)
    return () => {
      isShown = false
      clearTimeout(timer)
    }
  }, [url])

  /** For a sound whose length is unknown. */
  const drawAnyway = useCallback(async () => {
    setThumbnail({ duration: 0, isLoading: true })
    const bars = await barsOf(url, 5)
    setThumbnail({ duration: 0, bars, isLoading: false })
  }, [url])
  return { ...thumbnail, drawAnyway }
}

async function barsOf(url: string, duration: number): Promise<readonly number[]> {
  try {
    return (await loadAudioWaveform(url, barCount)).waveform
  } catch {
    return fallbackClipWaveform({ clipDuration: duration }).slice(0, barCount)
  }
}
