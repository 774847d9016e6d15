/*
 * Plays the audio tracks through one audio element per clip, steered by the editor store. Each
 * store change runs follow, which finds the clips that sound now or begin soon, corrects their
 * position and volume, starts those that have begun, and pauses or drops the others. The elements
 * and the failed addresses are kept until the signal aborts. The subscription ends first then, so
 * that no late change makes new elements.
 */
import type { TimelineClip } from '@/frontend/lib/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/cut-document/edit-result'
import { clipAudioGainAt } from '@/frontend/lib/cut-document/fade-curves'
import { clipLevel, playedLength, playedTracks, visibleClips } from '@/frontend/lib/cut-document/film-content'
import { clampUnit } from '@/frontend/lib/cut-document/levels'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/cut-editor/cut-editor-store'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { applyAudioEffects, restAudioEffects } from './audio-effect-chain'
import { reportPlaybackError } from './follow-playhead'

/** Seconds before a sound begins at which it is fetched. */
const fetchedAhead = 3
/**
 * Seconds a sound may drift from the playhead before it is moved. A seek at each store change
 * would make it stutter.
 */
const tolerance = 0.15

/** Plays the clips of the audio tracks along with the Cut, for as long as the signal lasts. */
export function playTimelineSound(signal: AbortSignal): void {
  /** By clip. */
  const sounds = new Map<string, HTMLAudioElement>()
  /** Addresses that can't be played. */
  const failed = new Set<string>()

  // Taking src away lets go of the file, and also tells the error listener in soundOf that this
  // element is done with, so its address isn't marked as failed.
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

  function follow() {
    const { project, currentTime, isPlaying, isDraggingPlayhead } = readCutEditor()
    // While the playhead is dragged, sounds rest as they do in a pause.
    const plays = isPlaying && !isDraggingPlayhead
    const near = new Set<string>()
    for (const track of project && plays ? playedTracks(project.timeline) : []) {
      if (track.kind !== 'audio') continue
      for (const clip of visibleClips(track)) {
        // A clip is silent from its end on the timeline or from the end of its played length,
        // whichever comes first.
        const end = Math.min(clipEnd(clip), clip.start + playedLength(clip))
        // At second 10, a clip that starts at 12.5 is fetched already, one that starts at 13.5 is
        // not, and one that ends at 10 is over.
        if (clip.start > currentTime + fetchedAhead || end <= currentTime) continue
        const url = project?.media.find(({ id }) => id === clip.mediaId)?.url
        if (!url || failed.has(url)) continue
        near.add(clip.id)
        const sound = soundOf(clip, url)
        // A clip at second 12 with its in point at 4 waits at 4 while the playhead is before it,
        // and should be at 5.5 when the playhead is at 13.5.
        const wanted = clip.in + Math.max(0, currentTime - clip.start)
        if (Math.abs(sound.currentTime - wanted) > tolerance) sound.currentTime = wanted
        sound.volume = clampUnit(clipAudioGainAt(clip, currentTime - clip.start, clipLevel(track, clip)))
        applyAudioEffects(sound, clip)
        if (clip.start <= currentTime && sound.paused) {
          sound.play().catch((error: unknown) => reportPlaybackError('Audio playback failed:', error))
        }
      }
    }
    // In a pause nothing is near, and the elements are only paused, so playing on needs no new
    // loading. During play, those out of reach are dropped.
    for (const [clipId, sound] of sounds) {
      if (near.has(clipId)) continue
      if (plays) drop(clipId, sound)
      else sound.pause()
    }
  }

  // A subscription reports only later changes, so the present state is handled here.
  follow()
  const stop = useCutEditorStore.subscribe(follow)
  signal.addEventListener('abort', () => {
    stop()
    for (const [clipId, sound] of sounds) drop(clipId, sound)
    restAudioEffects()
  })
}
