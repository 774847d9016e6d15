/*
 * Chooses which fade overlays lie on a clip: one for the picture of a video or text, one for the
 * sound where the project allows it to be edited, or both on a video.
 */
import type { TimelineMedia, TrackKind } from '@/frontend/lib/films/cut-document/cut-types'
import { canEditClipAudioFade } from '@/frontend/lib/films/cut-document/extracted-sound'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { AudioFadeOverlay } from './audio-fade-overlay'
import { type FadeOverlayProps, PictureFadeOverlay } from './picture-fade-overlay'

interface ClipFadesProps extends FadeOverlayProps {
  kind: TrackKind
  media: TimelineMedia | undefined
}

/** All fades of a clip, to be drawn on it. */
export function ClipFades({ kind, media, ...overlay }: ClipFadesProps) {
  // Asks the whole timeline and not just the clip, and gives no sound fades while no project is
  // loaded.
  const fadesSound = useCutEditorStore(
    ({ project }) => project && canEditClipAudioFade(overlay.clip, kind, media, project.timeline),
  )
  // The layer covers the clip but lets the pointer through; FadeHandle turns pointer events on
  // again for itself. Without that, its points couldn't be dragged.
  return (
    <div className="pointer-events-none absolute inset-0 overflow-hidden rounded-[8px]">
      {kind === 'video' && <PictureFadeOverlay {...overlay} kind="video" />}
      {kind === 'text' && <PictureFadeOverlay {...overlay} kind="text" />}
      {fadesSound && <AudioFadeOverlay {...overlay} isStrip={kind === 'video'} />}
    </div>
  )
}
