/*
 * Puts one media item on the stage, either a Take's own file or an input picture. Its asset id is
 * looked up in the resolved views, and the result picks the branch: an unavailable file gives an
 * alert with a retry, a video gives the player, and anything else, including a view that isn't
 * resolved yet, gives a still frame. The review bar is built beforehand and laid over the player
 * or the still frame. The player reports back whether it is running and how long its clip is.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { StageContent } from '@/frontend/lib/films/shots/stage-content'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { formatTakeLabel } from '@/frontend/lib/films/takes/take-approval'
import { shotMediaRoleLabel } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ReviewBar, type TakeActions } from './review-bar'
import { StageMessage, StageSurface } from './stage-surface'
import { StageVideo, type StagePlayback } from './stage-video'

export interface StagedMediaProps extends TakeActions, StagePlayback {
  subject: Extract<StageContent, { kind: 'take' | 'input' }>
  mediaViews: ResolvedMedia
  /** Stands for a clip until it plays. */
  posterFallback?: string
  onMediaDuration: (mediaAssetId: string, seconds: number) => void
  /** Looks for a file again that couldn’t be shown. */
  onMediaRetry: (mediaAssetId: string) => void
}

/** A Take, or a picture from which the Shot is to be made. */
export function StagedMedia({
  subject,
  mediaViews,
  posterFallback,
  onMediaDuration,
  onMediaRetry,
  ...props
}: StagedMediaProps) {
  const copy = useStudioCopy()
  // Set by the player and kept here, as the bar needs it and is built outside the player.
  const [isVideoPlaying, setIsVideoPlaying] = useState(false)
  // A Take may have no media yet, in which case nothing is drawn.
  const media = subject.kind === 'take' ? subject.take.media : subject.media
  if (!media) return null

  const { role, media_asset_id: assetId } = media
  const view = mediaViews[assetId]
  const roleLabel = copy(shotMediaRoleLabel(role))
  if (view?.unavailable) {
    return (
      <UnavailableMedia
        role={roleLabel}
        isPlaying={props.isPlaying}
        onPlaybackInterrupted={props.onPlaybackInterrupted}
        onRetry={() => onMediaRetry(assetId)}
      />
    )
  }

  // False while the view is unresolved, so a clip first passes through the still branch below with
  // its “Loading…” label, and changes to the player once its type is known.
  const isVideo = view?.type === 'video'
  const label =
    subject.kind === 'take'
      ? formatTakeLabel(
          {
            role,
            status: media.status,
            number: subject.number,
            durationSec: role === 'clip_candidate' ? view?.duration : undefined,
          },
          copy,
        )
      : copy('Input · {0}', roleLabel)
  // The playing state can outlast its clip when a picture follows on the stage, so it counts only
  // together with `isVideo`.
  const bar = <ReviewBar {...props} subject={subject} label={label} isPlaying={isVideo && isVideoPlaying} />
  if (isVideo) {
    return (
      <StageVideo
        {...props}
        // Two Shots may show one clip, which then begins anew.
        key={`${media.id} ${props.playbackStep}`}
        src={view.url}
        poster={view.poster ?? posterFallback}
        onPlayingChange={setIsVideoPlaying}
        onDuration={(seconds) => onMediaDuration(assetId, seconds)}
      >
        {bar}
      </StageVideo>
    )
  }
  return (
    <div className="group/stage relative">
      <MediaFrame
        src={view?.url}
        poster={view?.poster}
        alt={label}
        priority
        sizes="1280px"
        emptyLabel={view ? copy('No preview') : copy('Loading…')}
        errorLabel={copy('This file could not be loaded')}
        showEmptyLabel
        onRetry={() => onMediaRetry(assetId)}
      />
      {bar}
    </div>
  )
}

interface UnavailableMediaProps extends Pick<StagePlayback, 'isPlaying' | 'onPlaybackInterrupted'> {
  role: string
  onRetry: () => void
}

function UnavailableMedia({ role, isPlaying, onPlaybackInterrupted, onRetry }: UnavailableMediaProps) {
  const copy = useStudioCopy()
  // An effect event calls the newest callback without being a dependency, so a new function from
  // the parent doesn't run the effect again.
  const interrupt = useEffectEvent(onPlaybackInterrupted)
  // This branch has no player. A playback that is on, at mounting or later, is therefore reported
  // as interrupted.
  useEffect(() => {
    if (isPlaying) interrupt()
  }, [isPlaying])
  return (
    <StageSurface role="alert">
      <StageMessage title={copy('This {0} is unavailable', role)}>
        <StudioButton onClick={onRetry}>{copy('Try again')}</StudioButton>
      </StageMessage>
    </StageSurface>
  )
}
