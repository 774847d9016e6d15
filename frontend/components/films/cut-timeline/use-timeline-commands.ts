/*
 * Turns the commands of the timeline into calls to the editor store. Each command reads the store
 * when it is run, not when it is created, so the one object can be kept for as long as the
 * component lives and still acts on the present project, selection and playhead. The only thing it
 * holds itself is the list of copied clips.
 */
import { useState } from 'react'
import { counted } from '@/frontend/lib/films/cut-document/edit-result'
import { stepFrames } from '@/frontend/lib/films/cut-document/frame-times'
import type { ClipboardClip } from '@/frontend/lib/films/cut-document/paste-clips'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { asOneStep } from '@/frontend/lib/films/cut-editor/history'
import { timelineEnd } from '@/frontend/lib/films/cut-editor/playback-clock'
import { text } from '@/frontend/lib/language/text'

export type TimelineCommands = ReturnType<typeof createTimelineCommands>

/**
 * The initializer runs once per mounted component. Creating the commands on every render would
 * forget the copied clips.
 */
export const useTimelineCommands = () => useState(createTimelineCommands)[0]

function goTo(time: number) {
  const { project, setCurrentTime, seekPlace, triggerPreview } = readCutEditor()
  // Capped at the end only, which lets `goTo(Infinity)` mean the end of the Cut.
  const reached = Math.min(time, timelineEnd(project?.timeline))
  setCurrentTime(reached)
  seekPlace(reached)
  triggerPreview()
}

const selected = () => readCutEditor().selectedClips

const countClips = () =>
  readCutEditor().project?.timeline.tracks.reduce((sum, { clips }) => sum + clips.length, 0) ?? 0

/** What toolbar, keys and menus do with the Cut. They act on the selected clips, unless others are named. */
function createTimelineCommands() {
  // Copies with the kind and id of their track, so they can still be pasted after the originals
  // are deleted.
  let copied: readonly ClipboardClip[] = []
  const copy = (clipIds = selected()) => {
    const tracks = readCutEditor().project?.timeline.tracks ?? []
    const clips = tracks.flatMap(({ id: sourceTrackId, kind, clips }) =>
      clips.filter(({ id }) => clipIds.includes(id)).map((clip) => ({ ...clip, kind, sourceTrackId })),
    )
    // Copying nothing keeps what was copied before. Sorting puts clips of different tracks into
    // one order by time; the list is a new one, so the project isn't reordered.
    if (clips.length > 0) copied = clips.sort((one, other) => one.start - other.start)
    return clips.length > 0
  }
  return {
    hasSelection: () => selected().length > 0,
    canPaste: () => copied.length > 0,
    togglePlay: () => readCutEditor().togglePlay(),
    undo: () => readCutEditor().undo(),
    redo: () => readCutEditor().redo(),
    goTo,
    step: (frames: number) => {
      const { currentTime, project } = readCutEditor()
      goTo(stepFrames(currentTime, frames, project?.timeline.fps, timelineEnd(project?.timeline)))
    },
    /** Without clips it cuts all under the playhead. */
    split: (clipIds = selected()) => {
      const { currentTime, splitClipsAtTime, triggerPreview } = readCutEditor()
      if (splitClipsAtTime(currentTime, clipIds) > 0) triggerPreview()
    },
    arrange: () => {
      const tracks = readCutEditor().project?.timeline.tracks ?? []
      // Arranges every video track but leaves one step in the history, so a single undo takes it
      // all back.
      asOneStep(() => {
        for (const { id, kind } of tracks) if (kind === 'video') readCutEditor().autoArrangeClips(id)
      })
    },
    copy,
    cut: (clipIds = selected()) => {
      // Counted before and after, since not all named clips need go: if three are named and one is
      // locked, 12 clips become 10 and the message speaks of two.
      const before = countClips()
      // The copy has to come first, as it finds the clips in the project they are about to leave.
      if (!copy(clipIds) || readCutEditor().deleteClips(clipIds) === 0) return
      // Locked clips stay.
      const message = counted(text('{0} clip was cut'), text('{0} clips were cut'), before - countClips())
      readCutEditor().setEditFeedback(message)
    },
    paste: (trackId?: string, time = readCutEditor().currentTime) =>
      void readCutEditor().pasteClips(copied, trackId, time),
    remove: (clipIds = selected()) => void readCutEditor().deleteClips(clipIds),
    rippleDelete: (clipIds = selected()) => void readCutEditor().rippleDeleteClips(clipIds),
  }
}
