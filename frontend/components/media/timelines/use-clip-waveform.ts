import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'
import { type SoundLoudness, soundLoudness } from '@/frontend/lib/media/sound-loudness'
import { clipWaveform } from '@/frontend/lib/media/waveforms'

interface PlayedSound {
  audioUrl: string
  /** Seconds. */
  in: number
  duration: number
}

/**
 * The waveform of what a clip plays: undefined while its sound is read, null when that fails. Each sound is read once,
 * so the bars follow every movement of a trim.
 */
export function useClipWaveform(
  { audioUrl, in: clipIn, duration }: PlayedSound,
  onLengthKnown: (audioUrl: string, length: number) => void,
): number[] | null | undefined {
  const [sound, setSound] = useState<SoundLoudness | null>()
  const report = useEffectEvent(onLengthKnown)
  useEffect(() => {
    let isShown = true
    const read = async () => {
      const loudness = await soundLoudness(resolveAudioUrl(audioUrl)).catch(() => null)
      if (!isShown) return
      setSound(loudness)
      if (loudness) report(audioUrl, loudness.duration)
    }
    void read()
    return () => {
      isShown = false
    }
  }, [audioUrl])
  return useMemo(
    () => sound && clipWaveform(sound, { clipIn, clipOut: clipIn + duration, clipDuration: duration }),
    [sound, clipIn, duration],
  )
}
