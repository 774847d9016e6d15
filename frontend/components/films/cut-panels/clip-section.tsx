/*
 * Puts together the inspector controls for one clip, choosing them by the kind of its track and by
 * what the clip itself holds. The values come from the inspected clip, and each change goes to the
 * editor store under the clip's id. Timing, fades and titles are left to their own components,
 * which receive the same inspected clip.
 */
import { Eye, EyeOff, Lock, LockOpen } from 'lucide-react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { canEditClipAudioFade } from '@/frontend/lib/films/cut-document/extracted-sound'
import { clampUnit } from '@/frontend/lib/films/cut-document/levels'
import { isOnPath } from '@/frontend/lib/films/cut-document/title-pose'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AudioFadeFields } from './audio-fade-fields'
import { ClipTiming } from './clip-timing'
import { FrameNudges } from './frame-nudges'
import type { InspectedClip } from './inspected-clip'
import { PanelSwitch } from './panel-switch'
import { SliderRow } from './slider-row'
import { TitleFields } from './title-fields'
import { VideoFadeFields } from './video-fade-fields'

/**
 * Opacity and volume share this scale: stored as 0 to 1, moved in steps of 0.01 and shown as whole
 * percentages.
 */
const unit = { min: 0, max: 1, step: 0.01 }
/**
 * Rounds for display only, so 0.456 reads 46%.
 */
const percent = (value: number) => `${Math.round(value * 100)}%`

export function ClipSection(inspected: InspectedClip) {
  // The lock switch goes by the track's lock and not by isLocked like the other controls;
  // otherwise a locked clip could not be unlocked here.
  const { clip, track, timeline, isLocked } = inspected
  const copy = useStudioCopy()
  const editor = readCutEditor()
  // May be undefined, without a project or when no medium has this id. It serves only the decision
  // whether fades can be edited.
  const media = useCutEditorStore(({ project }) => project?.media.find(({ id }) => id === clip.mediaId))
  // The slider shows the clamped value, whereas the store keeps its own until somebody moves it.
  const opacity = clampUnit(clip.transform.opacity)
  const volume = clampUnit(clip.volume)
  // A clip on a text track gets the title fields even before it has text. On other tracks the text
  // must be defined, though it may be empty.
  const hasText = track.kind === 'text' || clip.text !== undefined
  // Opacity has a slider on text tracks only, and not for titles on a path. Video tracks show a
  // notice and a reset instead, once the opacity differs from 1. Volume and mute appear on audio
  // tracks, and elsewhere if the clip has a volume, even 0.
  return (
    <>
      <ClipTiming {...inspected} />
      <FrameNudges {...inspected} />
      {track.kind === 'text' && !isOnPath(clip) && (
        <SliderRow
          label={copy('Opacity')}
          shown={percent(opacity)}
          value={opacity}
          {...unit}
          disabled={isLocked}
          onChange={(value) => editor.setClipOpacity(clip.id, value)}
        />
      )}
      {track.kind === 'video' && opacity !== 1 && (
        <div className="flex items-center justify-between gap-2 text-ui-12 text-attention">
          {copy('Video opacity is preview only.')}
          <StudioButton size="sm" disabled={isLocked} onClick={() => editor.setClipOpacity(clip.id, 1)}>
            {copy('Reset to 100%')}
          </StudioButton>
        </div>
      )}
      {track.kind === 'video' && <VideoFadeFields {...inspected} />}
      <div className="flex gap-1">
        <PanelSwitch
          label={copy(clip.hidden ? 'Show clip' : 'Hide clip')}
          disabled={isLocked}
          onClick={() => editor.setClipHidden(clip.id, !clip.hidden)}
        >
          {clip.hidden ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
        </PanelSwitch>
        <PanelSwitch
          label={copy(clip.locked ? 'Unlock clip' : 'Lock clip')}
          disabled={track.locked}
          onClick={() => editor.setClipLocked(clip.id, !clip.locked)}
        >
          {clip.locked ? <Lock aria-hidden /> : <LockOpen aria-hidden />}
        </PanelSwitch>
      </div>
      {(track.kind === 'audio' || clip.volume !== undefined) && (
        <>
          <SliderRow
            label={copy('Clip Volume')}
            shown={percent(volume)}
            value={volume}
            {...unit}
            disabled={isLocked}
            onChange={(value) => editor.setClipVolume(clip.id, value)}
          />
          <label className="flex items-center gap-2 text-ui-12">
            <CheckboxInput
              checked={Boolean(clip.muted)}
              disabled={isLocked}
              onChange={({ target }) => editor.setClipMuted(clip.id, target.checked)}
            />
            {copy('Mute clip')}
          </label>
        </>
      )}
      {canEditClipAudioFade(clip, track.kind, media, timeline) && <AudioFadeFields {...inspected} />}
      {hasText && <TitleFields {...inspected} />}
    </>
  )
}
