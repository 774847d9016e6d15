/*
 * Builds the menu entries that extract audio, transcribe speech or open the sound effect dialog,
 * each only where it has something to work on. It reads the editor once per call, and the actions
 * keep the sources found then. While one of the three is busy, its entry stays in the list but is
 * disabled.
 */
import { AudioLines, AudioWaveform, Captions } from 'lucide-react'
import type { PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { snapToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import {
  audioExtractionSources,
  captionSource,
  resolveClipContext,
  isVideoClipContext,
} from '@/frontend/lib/films/cut-editor/clip-context'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { OpenedMenu } from './opened-menu'
import type { CutAiAudioActions } from './use-cut-ai-audio-actions'

/** What can be made there of the sound of clips. */
export function soundMenuEntries(
  { at, trackId, clipId, clickTime }: OpenedMenu,
  { extraction, captions, effect }: CutAiAudioActions,
  copy: (text: string, ...values: unknown[]) => string,
): PointerMenuEntry[] {
  const { project, selectedClips } = readCutEditor()
  const place = { trackId, clipId }
  const sources = audioExtractionSources(project, selectedClips, place)
  const spoken = captionSource(project, place)
  const clip = resolveClipContext(project, trackId, clipId)
  // Only a clip with video can get a sound effect; for others the entry is left out.
  const shown = isVideoClipContext(clip) ? clip : undefined
  const isOnAudioTrack = project?.timeline.tracks.find(({ id }) => id === trackId)?.kind === 'audio'
  // On an empty part of an audio track the sound lands there, else beneath its video.
  const landing = {
    trackId: isOnAudioTrack ? trackId : undefined,
    at: clipId === undefined ? snapToFrame(clickTime, project?.timeline.fps) : undefined,
  }
  // Two sources give the label with their number. A single one is called the selected video if the
  // menu was opened on an empty part, since no clip was clicked there.
  const extractLabel =
    sources.length > 1
      ? copy('Extract audio from {0} clips', sources.length)
      : copy(clipId === undefined ? 'Extract audio from selected video' : 'Extract audio')
  return [
    sources.length > 0 && {
      icon: AudioLines,
      label: extraction.isBusy ? copy('Checking audio...') : extractLabel,
      shortcut: '⌘E',
      disabled: extraction.isBusy,
      action: () => void extraction.run(sources, landing),
    },
    spoken && {
      icon: Captions,
      label: copy(captions.isBusy ? 'Transcribing...' : 'Create captions'),
      disabled: captions.isBusy,
      action: () => void captions.run(spoken),
    },
    shown && {
      icon: AudioWaveform,
      label: copy('Add sound effect'),
      disabled: effect.isBusy,
      // Passes on the place of the menu, so that the dialog opens where the menu was.
      action: () => effect.open(shown, at),
    },
  ].filter((entry) => entry !== false && entry !== undefined)
}
