/*
 * Builds the entries that the timeline's menu offers for AI work and new text, one list for a clip
 * and one for an empty moment of a track. Both read the editor store when they are called and
 * leave out what the track or clip doesn't allow. Choosing an entry either opens an insertion for
 * the dialog, starts an extension or adds a text directly.
 */
import { AudioLines, FastForward, PenLine, Type, Video } from 'lucide-react'
import type { PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import {
  isVideoClipContext,
  resolveClipContext,
  selectedVideoClipContext,
} from '@/frontend/lib/films/cut-editor/clip-context'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { addText } from '@/frontend/lib/films/cut-editor/show-clip'
import { newMedium, wordsOnPicture } from './ai-insertion'
import type { OpenedMenu } from './opened-menu'
import type { AiInsertions } from './use-ai-insertions'

type Copy = (text: string, ...values: unknown[]) => string

/**
 * Lets entries be written as a condition && an entry: a condition that fails leaves false or
 * undefined, which is dropped here.
 */
const present = (entries: readonly (PointerMenuEntry | false | undefined)[]): PointerMenuEntry[] =>
  entries.filter((entry) => entry !== false && entry !== undefined)

/** What AI can make of a clip. */
export function clipInsertionEntries(
  { trackId, clipId }: OpenedMenu,
  { target, extension, open }: AiInsertions,
  copy: Copy,
): PointerMenuEntry[] {
  const { project, selectedClips } = readCutEditor()
  const context = resolveClipContext(project, trackId, clipId)
  // With several clips selected and this one among them, extension isn't offered, as it works on a
  // single clip. A clip outside the selection still counts as the only one.
  const isOnlyOne = selectedClips.length <= 1 || !selectedClips.includes(clipId ?? '')
  const track = project?.timeline.tracks.find(({ id }) => id === trackId)
  const title = track?.clips.find(({ id }) => id === clipId)
  // Holds the clip itself if all conditions are met, so title is known to exist in the entry
  // below.
  const canWrite = track?.kind === 'text' && !track.locked && !track.hidden && title && !title.locked
  return present([
    isOnlyOne &&
      isVideoClipContext(context) && {
        icon: FastForward,
        label: copy('Extend with AI'),
        shortcut: '⌘K',
        special: 'ai',
        disabled: extension.isBusy,
        // The extension runs on after the menu has closed; void says that its promise isn't
        // awaited.
        action: () => void extension.run(context),
      },
    canWrite &&
      !title.hidden && {
        icon: PenLine,
        label: copy('Generate text'),
        special: 'ai',
        // Starts from the words that the clip already has and passes its id along. The entry for
        // an empty moment passes neither.
        action: () =>
          open(wordsOnPicture({ trackId, clipId, time: title.start }, title.text?.content ?? '', target)),
      },
  ])
}

/** What can be added at an empty moment of a track. */
export function newClipEntries(
  menu: OpenedMenu,
  { target, open }: AiInsertions,
  copy: Copy,
): PointerMenuEntry[] {
  const { trackId, clickTime } = menu
  const { project, selectedClips } = readCutEditor()
  const track = project?.timeline.tracks.find(({ id }) => id === trackId)
  // Nothing can be added to a track that is locked or hidden, so the list is empty.
  if (!track || track.locked || track.hidden) return []
  // The selected video, if there is one, whose address is handed on when a sound is made.
  const video = selectedVideoClipContext(project, selectedClips)
  return present([
    track.kind === 'video' && {
      icon: Video,
      label: copy('Create video with AI'),
      special: 'ai',
      action: () => open(newMedium('video', menu, target)),
    },
    track.kind === 'audio' && {
      icon: AudioLines,
      label: copy('Generate audio with AI'),
      special: 'ai',
      action: () => open(newMedium('audio', menu, target, video?.media.url)),
    },
    track.kind === 'text' && {
      icon: Type,
      label: copy('Add text at {0}', `${clickTime.toFixed(1)}s`),
      // The label rounds to tenths but the text is placed at the exact time: a click at 2.34 s
      // reads 2.3s and adds at 2.34.
      action: () => addText(clickTime, trackId),
    },
    track.kind === 'text' && {
      icon: PenLine,
      label: copy('Generate text'),
      special: 'ai',
      action: () => open(wordsOnPicture({ trackId, time: clickTime }, '', target)),
    },
  ])
}
