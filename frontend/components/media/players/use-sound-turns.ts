import { useState } from 'react'

/** What an audio player is told of the others beside it. */
export interface SoundTurn {
  pauseWhen: boolean
  onPlay: () => void
}

/** Of several sounds, the one that was started last plays alone. Gives the turn of each by its id. */
export function useSoundTurns() {
  const [started, setStarted] = useState<string>()
  return (id: string): SoundTurn => ({
    pauseWhen: started !== undefined && started !== id,
    onPlay: () => setStarted(id),
  })
}
