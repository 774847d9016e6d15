import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { clipAudioGainAt } from '@/frontend/lib/films/cut-document/fade-curves'
import {
  clipLevel,
  playedLength,
  playedTracks,
  visibleClips,
} from '@/frontend/lib/films/cut-document/film-content'
import { clampUnit } from '@/frontend/lib/films/cut-document/levels'
import type { CutEditorState } from '@/frontend/lib/films/cut-editor/cut-editor-state'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { playingPicture } from '@/frontend/lib/films/cut-editor/playback-clock'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { clamp } from '@/frontend/lib/values/clamp'
import { applyAudioEffects, restAudioEffects } from './audio-effect-chain'
import { reportPlaybackError } from './follow-playhead'

/** Seconds before a sound begins at which it is fetched. */
const fetchedAhead = 3
/** Seconds that a sound may be off before it jumps: a little while it plays, since that can be heard. */
const tolerances = { playing: 0.25, paused: 0.03 }
/** Milliseconds for which a picture may be late before the sound waits for it. Most clips change within them. */
const patience = 200

/** Small differences are made up for by playing a little faster or slower, which nobody hears. */
function keepInStep(sound: HTMLAudioElement, wanted: number): void {
  const late = wanted - sound.currentTime
  const jumps = Math.abs(late) > tolerances[sound.paused ? 'paused' : 'playing']
  if (jumps && !sound.seeking) sound.currentTime = wanted
  const rate = jumps ? 1 : 1 + Math.round(clamp(late, -0.1, 0.1) * 50) / 50
  if (sound.playbackRate !== rate) sound.playbackRate = rate
}

/** Plays the clips of the audio tracks along with the Cut, for as long as the signal lasts. */
export function playTimelineSound(signal: AbortSignal): void {
  /** By clip. */
  const sounds = new Map<string, HTMLAudioElement>()
  /** Addresses that can't be played. */
  const failed = new Set<string>()

  const drop = (clipId: string, sound: HTMLAudioElement) => {
    sound.pause()
    sound.removeAttribute('src')
    sounds.delete(clipId)
  }

  function soundOf(clip: TimelineClip, url: string) {
    const address = normalizeMediaUrl(url)
    let sound = sounds.get(clip.id)
    if (sound && sound.getAttribute('src') !== address) drop(clip.id, sound)
    sound = sounds.get(clip.id)
    if (sound) return sound
    const made = Object.assign(new Audio(), { crossOrigin: 'anonymous', src: address })
    made.addEventListener('error', () => made.hasAttribute('src') && failed.add(url))
    sounds.set(clip.id, made)
    return made
  }

  let waitsSince: number | undefined

  /** Like the playhead, the sound waits for a picture that is still loading. */
  function isWaiting(editor: CutEditorState): boolean {
    const picture = playingPicture(editor)
    if (!picture || picture.video) waitsSince = undefined
    else waitsSince ??= performance.now()
    return waitsSince !== undefined && performance.now() - waitsSince > patience
  }

  function follow() {
    const editor = readCutEditor()
    const { project, isPlaying, isDraggingPlayhead } = editor
    const plays = isPlaying && !isDraggingPlayhead && !isWaiting(editor)
    const time = editor.readPictureTime()
    const near = new Set<string>()
    for (const track of project && plays ? playedTracks(project.timeline) : []) {
      if (track.kind !== 'audio') continue
      for (const clip of visibleClips(track)) {
        const end = Math.min(clipEnd(clip), clip.start + playedLength(clip))
        if (clip.start > time + fetchedAhead || end <= time) continue
        const url = project?.media.find(({ id }) => id === clip.mediaId)?.url
        if (!url || failed.has(url)) continue
        near.add(clip.id)
        const sound = soundOf(clip, url)
        keepInStep(sound, clip.in + Math.max(0, time - clip.start))
        sound.volume = clampUnit(clipAudioGainAt(clip, time - clip.start, clipLevel(track, clip)))
        applyAudioEffects(sound, clip)
        if (clip.start <= time && sound.paused) {
          sound
            .play()
            .catch((error: unknown) => reportPlaybackError('Timeline audio playback failed:', error))
        }
      }
    }
    for (const [clipId, sound] of sounds) {
      if (near.has(clipId)) continue
      if (plays) drop(clipId, sound)
      else sound.pause()
    }
  }

  follow()
  const stop = useCutEditorStore.subscribe(follow)
  // The clock's ticks are too far apart for a sound to begin on its frame.
  let frame = requestAnimationFrame(function next() {
    if (readCutEditor().isPlaying) follow()
    frame = requestAnimationFrame(next)
  })
  signal.addEventListener('abort', () => {
    stop()
    cancelAnimationFrame(frame)
    for (const [clipId, sound] of sounds) drop(clipId, sound)
    restAudioEffects()
  })
}
