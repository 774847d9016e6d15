/*
 * Builds the entries of the timeline's context menu for what lies under the pointer and hands them
 * to PointerMenu. The clip and the track are looked up by id in the editor's present state, and
 * what is found decides which entries appear. Undo, Redo, Arrange and Paste are there in any case,
 * while the rest needs a clip or an empty part of a text track. The actions go to the same
 * commands that the keyboard uses, with the pointer's clips, track and moment passed along.
 */
import {
  AlignHorizontalJustifyStart,
  ClipboardPaste,
  Copy,
  FoldHorizontal,
  Redo2,
  Scissors,
  SplitSquareHorizontal,
  Trash2,
  Type,
  Undo2,
} from 'lucide-react'
import { type MenuPlace, PointerMenu, type PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { clipEnd } from '@/frontend/lib/cut-document/edit-result'
import { readCutEditor } from '@/frontend/lib/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/cut-editor/edit-timeline'
import { addText } from '@/frontend/lib/cut-editor/inspect-clip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { TimelineCommands } from './use-timeline-commands'

export interface OpenedMenu {
  at: MenuPlace
  trackId: string
  /** None for an empty part of a track. */
  clipId?: string
  /** The moment under the pointer, in seconds. */
  clickTime: number
}

/** What can be done with clips, or at a moment of a track. */
export function TimelineMenu({
  menu: { at, trackId, clipId, clickTime },
  commands,
  onClose,
}: {
  menu: OpenedMenu
  commands: TimelineCommands
  onClose: () => void
}) {
  const copy = useStudioCopy()
  // Read once for each drawing, without subscribing.
  const editor = readCutEditor()
  const { historyPast, historyFuture, selectedClips, currentTime, project } = editor
  const track = project?.timeline.tracks.find(({ id }) => id === trackId)
  // Stays undefined for an empty part, and also when the clip is no longer in the project. The
  // menu then leaves out the entries for clips.
  const clip = clipId === undefined ? undefined : locateClip(project?.timeline, clipId)?.clip
  // With a, b and c selected, a menu on b is for all three, but one on d is for d alone and leaves
  // the selection as it is.
  const clipIds =
    clipId !== undefined && selectedClips.includes(clipId) ? selectedClips : clipId ? [clipId] : []
  // Rounded for the label only: 3.14 reads “3.1s”, while the actions get the exact moment.
  const time = `${clickTime.toFixed(1)}s`
  const count = clipIds.length
  // Splitting happens at the playhead, not at the pointer. For a clip from 2 s to 5 s the playhead
  // must be between 2.05 and 4.95, so neither part is shorter than about 0.05 s.
  const canSplit = clip && clip.start + 0.05 < currentTime && currentTime < clipEnd(clip) - 0.05
  const line: PointerMenuEntry = { type: 'separator' }
  const ofClip: PointerMenuEntry[] = [
    ...(canSplit
      ? [
          {
            icon: SplitSquareHorizontal,
            label: copy('Split at playhead'),
            shortcut: '⌘B',
            action: commands.split,
          },
        ]
      : []),
    {
      icon: Copy,
      label: count > 1 ? copy('Copy {0} clips', count) : copy('Copy'),
      shortcut: '⌘C',
      // The ids are passed because the clip under the pointer needn't be selected.
      action: () => commands.copy(clipIds),
    },
    {
      icon: Scissors,
      label: count > 1 ? copy('Cut {0} clips', count) : copy('Cut this clip'),
      shortcut: '⌘X',
      action: () => commands.cut(clipIds),
    },
  ]
  const entries: PointerMenuEntry[] = [
    {
      icon: Undo2,
      label: copy('Undo'),
      shortcut: '⌘Z',
      disabled: historyPast.length === 0,
      action: editor.undo,
    },
    {
      icon: Redo2,
      label: copy('Redo'),
      shortcut: '⇧⌘Z',
      disabled: historyFuture.length === 0,
      action: editor.redo,
    },
    { icon: AlignHorizontalJustifyStart, label: copy('Arrange'), shortcut: '⇧⌘A', action: commands.arrange },
    line,
    ...(clip ? ofClip : []),
    ...(!clip && track?.kind === 'text' && !track.locked && !track.hidden
      ? [
          {
            icon: Type,
            label: copy('Add text at {0}', time),
            // Offered only where the text could be put: the track must be a text track, neither
            // locked nor hidden, with no clip under the pointer.
            action: () => addText(clickTime, trackId),
          },
        ]
      : []),
    {
      icon: ClipboardPaste,
      label: copy('Paste at {0}', time),
      shortcut: '⌘V',
      disabled: !commands.canPaste(),
      // Pastes on this track at the clicked moment. The keyboard shortcut passes neither of them.
      action: () => commands.paste(trackId, clickTime),
    },
    ...(clip
      ? [
          line,
          {
            icon: FoldHorizontal,
            label: copy('Ripple delete'),
            shortcut: '⇧Delete',
            action: () => commands.rippleDelete(clipIds),
          },
          { icon: Trash2, label: copy('Delete'), shortcut: 'Delete', action: () => commands.remove(clipIds) },
        ]
      : []),
  ]
  return <PointerMenu at={at} label={copy('Timeline')} entries={entries} onClose={onClose} />
}
