/*
 * Holds the tracks of the timeline together with the selection and the copied clip, and offers the
 * edits that buttons, drags and keys share. Edits go through updaters that receive the latest
 * tracks, because measured lengths and detected faces arrive at their own time. The selection
 * holds clip ids, so it survives edits that replace the clip objects. The playback is only asked
 * for the time at which a sound should start.
 */
import { type KeyboardEvent, useState } from 'react'
import {
  learnSoundLength,
  pasteClip,
  placeClip,
  removeClips,
} from '@/frontend/lib/making/lip-sync/edit-clips'
import {
  findClip,
  type LipSyncClip,
  type LipSyncTracks,
  newClip,
  newClipId,
} from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'
import { soundLength } from '@/frontend/lib/media/sound-length'
import type { LipSyncPlayback } from './playback'

/** A sound that somebody wants to place. */
export interface OfferedSound {
  /** As stored. */
  url: string
  /** Seconds; 0 when nobody has measured it. */
  duration: number
}

/**
 * One shared object, so that clearing a selection that is still this one changes nothing and needs
 * no render.
 */
const nothing: ReadonlySet<string> = new Set()

/**
 * Command stands for either the Meta or the Ctrl key. Delete and Backspace count only without
 * them, as "Command+delete" isn't listed.
 */
const keyActions = new Map([
  ['Command+c', 'copy'],
  ['Command+x', 'cut'],
  ['Command+v', 'paste'],
  ['Delete', 'delete'],
  ['Backspace', 'delete'],
])

export type LipSyncClipActions = ReturnType<typeof useLipSyncClipActions>

/** The timeline's document, with what is selected and copied of it. */
export function useLipSyncClipActions(playback: LipSyncPlayback) {
  const [tracks, setTracks] = useState<LipSyncTracks>([])
  const [selected, setSelected] = useState(nothing)
  const [copied, setCopied] = useState<{ clip: LipSyncClip; trackId: string }>()

  /** Behind the end, where the film rests after it was played, nobody would hear a sound. */
  const timeToSpeak = () => {
    // In a film of 8 s that rests at 8, the sound starts at 0. An unknown duration is 0 and leads
    // to 0 as well.
    const { time, duration } = playback.state()
    return time < duration ? time : 0
  }
  const learnLength = (audioUrl: string, length: number) =>
    setTracks((now) => learnSoundLength(now, audioUrl, length))

  const addSound = (trackId: string, { url, duration }: OfferedSound, time = timeToSpeak()) => {
    const clip = { ...newClip(url, duration), startTime: time }
    setTracks((now) => placeClip(now, trackId, clip))
    setSelected(new Set([clip.id]))
    // An unmeasured sound is placed at once and its length follows. When measuring yields 0, the
    // clip stays as it was placed.
    if (!duration) {
      void soundLength(resolveAudioUrl(url)).then((length) => length > 0 && learnLength(url, length))
    }
  }
  const copyClip = (clipId: string) => {
    const clip = findClip(tracks, clipId)
    const track = tracks.find(({ clips }) => clip && clips.includes(clip))
    if (clip && track) setCopied({ clip, trackId: track.id })
  }
  const deleteClips = (clipIds: ReadonlySet<string>) => {
    setTracks((now) => removeClips(now, clipIds))
    // Ids of deleted clips must go too: paste and the keys would otherwise act on clips that no
    // longer exist.
    setSelected((now) => new Set([...now].filter((id) => !clipIds.has(id))))
  }
  const cutClip = (clipId: string) => {
    copyClip(clipId)
    deleteClips(new Set([clipId]))
  }
  const pasteAt = (trackId: string, time: number) => {
    if (!copied) return
    // Each paste needs an id of its own, since the same copy can be pasted repeatedly and clips
    // are found and selected by id.
    const clip = { ...copied.clip, id: newClipId(), startTime: time }
    setTracks((now) => pasteClip(now, trackId, clip))
    setSelected(new Set([clip.id]))
  }
  /** Onto the first track with a selected clip or, when the only one was cut, back to where it came from. */
  const paste = () => {
    const track =
      tracks.find(({ clips }) => clips.some(({ id }) => selected.has(id))) ??
      tracks.find(({ id }) => id === copied?.trackId)
    if (track) pasteAt(track.id, playback.state().time)
  }

  /** Answers the keys for clips. What is typed into a field belongs to the field. */
  const onKeyDown = (event: KeyboardEvent) => {
    const { target, currentTarget, metaKey, ctrlKey, key } = event
    // React passes on events from portals to their React parents; those come from outside this
    // element and are ignored.
    if (!(target instanceof HTMLElement) || !currentTarget.contains(target)) return
    if (target.isContentEditable || target.matches('input, textarea, select')) return
    // Copying and cutting take the clip that was selected first, deleting takes the whole
    // selection.
    const [first] = selected
    const action = keyActions.get(metaKey || ctrlKey ? `Command+${key.toLowerCase()}` : key)
    // With nothing copied or selected, the key is left to the browser.
    const isPossible = action === 'paste' ? copied : first
    if (!action || !isPossible) return
    event.preventDefault()
    event.stopPropagation()
    if (action === 'paste') paste()
    else if (action === 'delete') deleteClips(selected)
    else if (first !== undefined) (action === 'copy' ? copyClip : cutClip)(first)
  }
  return {
    tracks,
    change: setTracks,
    selected,
    select: (clipId: string, isAdded: boolean) => {
      setSelected((now) => {
        if (!isAdded) return new Set([clipId])
        // Adding a clip that is already selected takes it out again.
        const others = [...now].filter((id) => id !== clipId)
        return new Set(now.has(clipId) ? others : [...others, clipId])
      })
    },
    clearSelection: () => setSelected(nothing),
    learnLength,
    addSound,
    copyClip,
    cutClip,
    deleteClip: (clipId: string) => deleteClips(new Set([clipId])),
    pasteAt: copied && pasteAt,
    onKeyDown,
  }
}
