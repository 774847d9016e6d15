/*
 * Puts together the context menu of the timeline from what was clicked: a clip, or a moment on an
 * empty part of a track. It first settles which clips are meant and which edits are possible, then
 * builds the entries, and at last arranges them in groups that PointerMenu shows. Most edits go
 * through the timeline commands, while undo, redo and cropping call the editor directly.
 */
import {
  AlignHorizontalJustifyStart,
  ClipboardPaste,
  Copy,
  Crop,
  FoldHorizontal,
  Redo2,
  Scissors,
  SplitSquareHorizontal,
  Trash2,
  Undo2,
} from 'lucide-react'
import { PointerMenu, type PointerMenuEntry, separated } from '@/frontend/components/ui/pointer-menu'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { isVideoClipContext, resolveClipContext } from '@/frontend/lib/films/cut-editor/clip-context'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { clipInsertionEntries, newClipEntries } from './insertion-menu-entries'
import type { OpenedMenu } from './opened-menu'
import { soundMenuEntries } from './sound-menu-entries'
import type { AiInsertions } from './use-ai-insertions'
import type { CutAiAudioActions } from './use-cut-ai-audio-actions'
import type { TimelineCommands } from './use-timeline-commands'

interface TimelineMenuProps {
  menu: OpenedMenu
  commands: TimelineCommands
  sounds: CutAiAudioActions
  insertions: AiInsertions
  onClose: () => void
}

/** What can be done with clips, or at a moment of a track. */
export function TimelineMenu({ menu, commands, sounds, insertions, onClose }: TimelineMenuProps) {
  const { at, trackId, clipId, clickTime } = menu
  const copy = useStudioCopy()
  // Read without a subscription: a change in the editor doesn't by itself redraw an open menu, so
  // the disabled states and the split check hold for the moment of drawing.
  const editor = readCutEditor()
  const { historyPast, historyFuture, selectedClips, currentTime, project } = editor
  // Undefined also when the id no longer leads to a clip; the menu then offers what an empty part
  // offers.
  const clip = clipId === undefined ? undefined : locateClip(project?.timeline, clipId)?.clip
  // A clip that belongs to the selection stands for all of it, any other for itself alone. With a
  // and b selected, a menu on b acts on both, one on c only on c.
  const clipIds =
    clipId !== undefined && selectedClips.includes(clipId) ? selectedClips : clipId ? [clipId] : []
  // Rounded for the label only. A click at 3.24 reads “3.2s”, but pasting gets 3.24.
  const time = `${clickTime.toFixed(1)}s`
  const count = clipIds.length
  const context = resolveClipContext(project, trackId, clipId)
  // The playhead has to be more than 0.05 seconds inside the clicked clip, so that no sliver is
  // split off. For a clip from 2 to 5 seconds, that is between 2.05 and 4.95.
  const canSplit =
    context && context.clip.start + 0.05 < currentTime && currentTime < clipEnd(context.clip) - 0.05

  const ofCut: PointerMenuEntry[] = [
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
  ]
  const split: PointerMenuEntry = {
    icon: SplitSquareHorizontal,
    label: copy('Split at playhead'),
    shortcut: '⌘B',
    action: () => commands.split(clipIds),
  }
  const copyAndCut: PointerMenuEntry[] = [
    {
      icon: Copy,
      label: count > 1 ? copy('Copy {0} clips', count) : copy('Copy'),
      shortcut: '⌘C',
      action: () => commands.copy(clipIds),
    },
    {
      icon: Scissors,
      label: count > 1 ? copy('Cut {0} clips', count) : copy('Cut this clip'),
      shortcut: '⌘X',
      action: () => commands.cut(clipIds),
    },
  ]
  const paste: PointerMenuEntry = {
    icon: ClipboardPaste,
    label: copy('Paste at {0}', time),
    shortcut: '⌘V',
    // Pastes on the clicked track at the clicked moment, not at the playhead.
    action: () => commands.paste(trackId, clickTime),
  }
  const deletion: PointerMenuEntry[] = [
    {
      icon: FoldHorizontal,
      label: copy('Ripple delete'),
      shortcut: '⇧Delete',
      action: () => commands.rippleDelete(clipIds),
    },
    { icon: Trash2, label: copy('Delete'), shortcut: 'Delete', action: () => commands.remove(clipIds) },
  ]
  // The video check comes first, as it also makes sure that there is a context whose track can be
  // asked for its lock.
  const canCrop = isVideoClipContext(context) && !context.track.locked
  const crop: PointerMenuEntry = {
    icon: Crop,
    label: copy('Crop video'),
    action: () => editor.cropClip(clipId),
  }
  // The order here is the order in the menu. Groups can be empty, and whatever needs a clip is
  // left out on an empty part, where the entries for new clips take its place.
  const groups = [
    ofCut,
    [...(canCrop ? [crop] : []), ...(clip ? clipInsertionEntries(menu, insertions, copy) : [])],
    soundMenuEntries(menu, sounds, copy),
    clip ? [] : newClipEntries(menu, insertions, copy),
    [...(canSplit ? [split] : []), ...(clip ? copyAndCut : []), ...(commands.canPaste() ? [paste] : [])],
    clip ? deletion : [],
  ]
  return <PointerMenu at={at} label={copy('Timeline')} entries={separated(groups)} onClose={onClose} />
}
