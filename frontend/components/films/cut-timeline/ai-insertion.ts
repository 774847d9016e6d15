import type { AIGenerateModalProps } from '@/frontend/components/making/ai-generate/dialog-props'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { snapToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import type { ClipContext } from '@/frontend/lib/films/cut-editor/clip-context'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { ExtensionTarget } from '@/frontend/lib/films/cut-editor/extension-target'
import type { MadeMediaPlace } from '@/frontend/lib/films/cut-editor/place-made-media'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { SFX_VIDEO_TO_AUDIO_MODEL } from '@/frontend/lib/making/models/audio-models'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

type Dialog = Partial<AIGenerateModalProps>

/** A clip or sound that is to be made, with its place in the Cut. */
export interface MediaInsertion {
  place: MadeMediaPlace
  /** Seconds that the result counts as when nobody can tell. */
  usualLength?: number
  dialog: Dialog
}

/** Words that are to be written on the picture: those of a clip, or new ones at this time. */
export interface TextInsertion {
  cutId: string
  trackId: string
  clipId?: string
  time: number
  owner: MediaTarget
  dialog: Dialog
}

export type AiInsertion = MediaInsertion | TextInsertion

const movieOf = ({ universeId, projectId }: SaveTarget): MediaTarget => ({
  entityType: 'project',
  entityId: projectId,
  universeId,
  projectId,
})

/** Goes on where a clip ends. */
export function clipExtension(
  { track, clip, media }: ClipContext,
  { entityRef: owner, sourceName }: ExtensionTarget,
  startFrameUrl: string,
  { cutId }: SaveTarget,
): MediaInsertion {
  const place = { cutId, type: 'video' as const, trackId: track.id, time: clipEnd(clip) }
  return {
    place: { ...place, afterClipId: clip.id, owner, sourceName: `${sourceName} extension` },
    usualLength: media.duration || undefined,
    dialog: {
      context: `Extend ${sourceName} from the final frame. Continue the motion naturally and keep visual continuity with the original clip.`,
      sceneData: {
        context: { characters: [], places: [], items: [] },
        currentPanelImageUrl: startFrameUrl,
      },
      lockedTabId: 'generation',
    },
  }
}

/** Something new at a moment of a track. A sound can be made for a video. */
export function newMedium(
  type: 'video' | 'audio',
  { trackId, clickTime }: { trackId: string; clickTime: number },
  target: SaveTarget,
  sourceVideoUrl?: string,
): MediaInsertion {
  const time = snapToFrame(clickTime, readCutEditor().project?.timeline.fps)
  const place = { cutId: target.cutId, type, trackId, time }
  return {
    place: { ...place, owner: movieOf(target), sourceName: `AI generated ${type}` },
    dialog: {
      context: `Generate ${type} for this project timeline. It will be inserted into the cut at ${time.toFixed(1)}s.`,
      ...(sourceVideoUrl && {
        prefillAudioModel: SFX_VIDEO_TO_AUDIO_MODEL,
        prefillVideoUrl: sourceVideoUrl,
      }),
    },
  }
}

export function wordsOnPicture(
  place: Pick<TextInsertion, 'trackId' | 'clipId' | 'time'>,
  existingText: string,
  target: SaveTarget,
): TextInsertion {
  return {
    cutId: target.cutId,
    ...place,
    owner: movieOf(target),
    dialog: {
      context:
        'Write concise on-screen text for this cut. Return only the text that should appear in the video, without markdown or explanation.',
      prefillPrompt: existingText.trim()
        ? `Rewrite this on-screen text in one or two short lines: ${existingText}`
        : 'Write a short on-screen title or caption for this cut in one or two lines.',
    },
  }
}

/** Whoever has left the Cut, or locked or deleted the place meanwhile, wants no text there any more. */
export function applyAiText({ cutId, trackId, clipId, time }: TextInsertion, written: string): void {
  const content = written.trim()
  const { cutId: openId, project, setClipTextContent, addTextClip, triggerPreview } = readCutEditor()
  const track = project?.timeline.tracks.find(({ id }) => id === trackId)
  const clip = track?.clips.find(({ id }) => id === clipId)
  if (!content || openId !== cutId || track?.kind !== 'text' || track.locked || track.hidden) return
  if (clipId === undefined) addTextClip(time, content, trackId)
  else if (clip && !clip.locked && !clip.hidden) setClipTextContent(clipId, content)
  triggerPreview()
}
