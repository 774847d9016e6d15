import { useEffect, useState } from 'react'
import { type AudioWaveform, loadAudioWaveform } from '@/frontend/lib/media/audio-waveform'

/** The waveform of a sound, once that is near the window. */
export function useWaveform(address: string, isNear: boolean, count?: number) {
  const [found, setFound] = useState<AudioWaveform & { address: string }>()
  useEffect(() => {
    if (!address || !isNear) return undefined
    let isShown = true
    loadAudioWaveform(address, count).then(
      (waveform) => isShown && setFound({ address, ...waveform }),
      // The sound can be played all the same.
      () => undefined,
    )
    return () => {
      isShown = false
    }
  }, [address, isNear, count])
  return found?.address === address ? found : undefined
}
