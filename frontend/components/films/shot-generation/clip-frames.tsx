/*
 * Lets the user choose what a clip is made from and shows the frames or the clip that belong to
 * that choice. The clip source decides: 'automatic' brings the boundary slots, 'continue_clip' the
 * approved clip, and 'references' neither. The select shows the value from generation and sends a
 * new one to its choose function, so no second copy is kept here. What happens to the frames
 * themselves goes through the BoundaryActions of the caller.
 */
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { BoundaryFrameSlot } from './boundary-frame-slot'
import type { ShotGeneration } from './use-shot-generation'

export interface BoundaryActions {
  /** Pick a frame from the library. */
  onAttachStart: () => void
  onAttachEnd: () => void
  /** Take one from the neighbouring clip, where there is one. */
  onExtractStart?: () => void
  /**
   * Leaving it out, like onExtractStart, removes the menu from that slot, and its button leads
   * straight to the library.
   */
  onExtractEnd?: () => void
  /** A frame is being taken from a clip. */
  extractingFrame: boolean
  /**
   * Both this and onRemoveBoundary serve the two slots alike. They get only the id of the media
   * entry, so the receiver must tell start from end by that.
   */
  onApproveBoundary: (shotMediaId: string) => void
  onRemoveBoundary: (shotMediaId: string) => void
}

interface ClipFramesProps extends BoundaryActions {
  storyboard: StoryboardAddress
  shot: Shot
  generation: ShotGeneration
  resolvedMedia: ResolvedMedia
}

/** What a clip begins and ends with. */
export function ClipFrames({ storyboard, shot, generation, resolvedMedia, ...actions }: ClipFramesProps) {
  // Until videoCapability is known, the slot for the end frame stays away, as it needs
  // supports_end_frame to be true.
  const { isSeedanceClip, clipSource, hasApprovedClip, videoCapability, choose } = generation
  const copy = useStudioCopy()
  // With the other two sources, neither slot is drawn, even if the shot already has frames.
  const hasFrames = clipSource === 'automatic'
  // What both slots have in common. The extracting flag is one for the two, so while a frame is
  // taken for either, both say "Extracting…" and can't be changed.
  const slot = {
    storyboard,
    shot,
    resolvedMedia,
    extracting: actions.extractingFrame,
    onApprove: actions.onApproveBoundary,
    onRemove: actions.onRemoveBoundary,
  }
  // Without an approved clip, the option to continue one is disabled, which only prevents choosing
  // it anew. The value may already be set, so hasApprovedClip is asked once more before
  // ContinuedClip is drawn.
  return (
    <div className="flex flex-col gap-3">
      {isSeedanceClip && (
        <DirectField label={copy('Clip source')}>
          {(id) => (
            <DirectSelect
              id={id}
              value={clipSource}
              onChange={(generation_input_mode) => choose({ generation_input_mode })}
              options={[
                { value: 'automatic', label: copy('Automatic') },
                { value: 'references', label: copy('Shot references') },
                {
                  value: 'continue_clip',
                  label: copy('Continue approved Clip'),
                  disabled: !hasApprovedClip,
                },
              ]}
            />
          )}
        </DirectField>
      )}
      {hasFrames && (
        <BoundaryFrameSlot
          {...slot}
          role="start_frame"
          onChange={actions.onAttachStart}
          onExtract={actions.onExtractStart}
          extractLabel={copy('Extract last frame from previous clip')}
        />
      )}
      {hasFrames && videoCapability?.supports_end_frame && (
        <BoundaryFrameSlot
          {...slot}
          role="end_frame"
          onChange={actions.onAttachEnd}
          onExtract={actions.onExtractEnd}
          extractLabel={copy('Extract first frame from next clip')}
        />
      )}
      {clipSource === 'continue_clip' && hasApprovedClip && (
        <ContinuedClip shot={shot} resolvedMedia={resolvedMedia} />
      )}
    </div>
  )
}

/**
 * Shows which clip is continued, with nothing to press, since the source is changed in the select
 * above.
 */
function ContinuedClip({ shot, resolvedMedia }: Pick<ClipFramesProps, 'shot' | 'resolvedMedia'>) {
  const copy = useStudioCopy()
  // Takes the first approved clip if there are several. Only its poster is used below, so without
  // one the frame stays empty while the sentence beside it still stands.
  const clip = shot.media?.find(({ role, status }) => role === 'clip_candidate' && status === 'approved')
  const view = resolvedMedia[clip?.media_asset_id ?? '']
  return (
    <div className="flex items-center gap-3">
      <MediaFrame src={view?.poster} sizes="96px" rounded="none" className="w-24 shrink-0 rounded-control" />
      <p className="text-ui-12 text-ink-2">{copy('Uses the approved Clip as the source.')}</p>
    </div>
  )
}
