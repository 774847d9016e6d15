import { clipEnd, type LipSyncClip } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'

/** Seconds before a clip begins in which its sound starts to load. */
const headStart = 4

/** Seconds that a sound may be off before it jumps: each jump is heard. */
const allowedDrift = 0.3

/** Plays the sounds of the clips that lie at a moment of the film. */
export function createClipSounds() {
  const players = new Map<string, HTMLAudioElement>()

  const release = (clipId: string, player: HTMLAudioElement) => {
    players.delete(clipId)
    player.pause()
    // Without a source the web view stops loading it.
    player.removeAttribute('src')
    player.load()
  }
  const playerOf = ({ id, audioUrl }: LipSyncClip) => {
    const found = players.get(id)
    if (found) return found
    const player = new Audio(resolveAudioUrl(audioUrl))
    player.preload = 'auto'
    players.set(id, player)
    return player
  }
  return {
    follow(clips: readonly LipSyncClip[], time: number, isPlaying: boolean) {
      const near = clips.filter((clip) => clip.startTime - headStart <= time && time < clipEnd(clip))
      for (const [id, player] of players) {
        if (!near.some((clip) => clip.id === id)) release(id, player)
      }
      for (const clip of near) {
        const player = playerOf(clip)
        if (isPlaying && clip.startTime <= time) playAt(player, clip.in + time - clip.startTime)
        else player.pause()
      }
    },
    release() {
      for (const [id, player] of players) release(id, player)
    },
  }
}

function playAt(player: HTMLAudioElement, position: number) {
  if (player.readyState < HTMLMediaElement.HAVE_CURRENT_DATA) return
  if (player.paused) {
    // A sound that has just ended would begin anew.
    if (position > player.duration - 0.05) return
    player.currentTime = position
    void player.play().catch(() => undefined)
  } else if (Math.abs(player.currentTime - position) > allowedDrift) player.currentTime = position
}
