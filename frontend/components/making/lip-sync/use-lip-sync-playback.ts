import { useSyncExternalStore } from 'react'
import type { LipSyncPlayback } from './playback'

type PlaybackState = ReturnType<LipSyncPlayback['state']>

/** One thing about the playback. The time changes with every frame: only small components should follow it. */
export function useLipSyncPlayback<Name extends keyof PlaybackState>(playback: LipSyncPlayback, name: Name) {
  return useSyncExternalStore(playback.subscribe, () => playback.state()[name])
}
