/*
 * Plays one stored video over the page, with a header and, where there are others, arrows to them.
 * The outer component looks up the record and owns the details panel; the inner one is mounted
 * only while there is a video, so its state begins anew whenever the viewer opens. One value,
 * canTurn, governs the counter, the arrow buttons, the layer's turning handlers and whether the
 * player gives up the arrow keys for seeking, so that these can't disagree.
 */
import { Info, X } from 'lucide-react'
import { type ComponentProps, useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { FramedVideoPlayer } from '@/frontend/components/media/players/framed-video-player'
import { closeOnPress } from '@/frontend/components/ui/backdrop'
import { Portal } from '@/frontend/components/ui/portal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { versionedProxyMediaUrl } from '@/frontend/lib/media/media-versions'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { cn } from '@/frontend/lib/styling/cn'
import { TurnButton } from './turn-button'
import { ViewerLayer } from './viewer-layer'

export interface VideoPreviewModalProps {
  /** As stored. Without one, the viewer is closed. */
  previewVideo: string | null | undefined
  /** Its place among the opener's videos; -1 when it isn't among them. */
  previewVideoIndex?: number
  /**
   * Counts all the opener's videos, with the shown one among them. At 1 or less there is no
   * turning, whatever the index.
   */
  itemCount?: number
  onClose: () => void
  onPrevious?: () => void
  onNext?: () => void
  /** Whose video it is: a replaced one keeps its address. */
  entityType?: string
  entityId?: string
  /**
   * Goes into the address as it was when this video was first shown; later changes are passed over
   * while it stays open.
   */
  updatedAt?: string
  overlayClassName?: string
  contentClassName?: string
  playerWrapperClassName?: string
}

/** Plays a video as large as the window. */
export function VideoPreviewModal({ previewVideo, ...viewer }: VideoPreviewModalProps) {
  const [areDetailsOpen, setDetailsOpen] = useState(false)
  // A closed viewer asks for an empty list, as the hook has to run in any case. Without a record
  // id there is no details button, since the panel would have nothing to show.
  const summary = useMediaSummaries(previewVideo ? [previewVideo] : []).getSummary(previewVideo ?? '')
  return (
    <>
      {previewVideo && (
        <Portal>
          <VideoViewer
            {...viewer}
            video={previewVideo}
            onShowDetails={summary?.id ? () => setDetailsOpen(true) : undefined}
          />
        </Portal>
      )}
      <MediaAssetDetailsPanel
        mediaId={areDetailsOpen ? summary?.id : null}
        initialSummary={summary}
        onClose={() => setDetailsOpen(false)}
      />
    </>
  )
}

/**
 * An opener with a single video can leave out index and count: the defaults of -1 and 0 already
 * rule out turning.
 */
function VideoViewer({
  video,
  previewVideoIndex = -1,
  itemCount = 0,
  onClose,
  onPrevious,
  onNext,
  entityType,
  entityId,
  updatedAt,
  overlayClassName,
  contentClassName,
  playerWrapperClassName,
  onShowDetails,
}: Omit<VideoPreviewModalProps, 'previewVideo'> & { video: string; onShowDetails?: () => void }) {
  const copy = useStudioCopy()
  // An upload that ends meanwhile changes the owner, and a new address would start the video again.
  const [address] = useStateOf(video, versionedProxyMediaUrl(video, { entityType, entityId, updatedAt }))
  // Holds onNext itself or something falsy, which is why the player gets it through Boolean.
  // Checking both handlers here also tells TypeScript that the arrow buttons have them. The first
  // and last video can turn both ways too: with 5 videos, index 0 still shows both arrows, and the
  // opener's handlers decide where they lead.
  const canTurn = itemCount > 1 && previewVideoIndex !== -1 && onPrevious && onNext
  // The box around the player fills the layer by default and takes the presses beside the video,
  // so it gets the closing props as well. The header lies over the video and lets presses through,
  // except on its own children.
  return (
    <ViewerLayer
      label={copy('Video preview')}
      onClose={onClose}
      {...(canTurn && { onPrevious, onNext })}
      {...closeOnPress(onClose)}
      className={cn('bg-black/70', overlayClassName)}
    >
      <div
        {...closeOnPress(onClose)}
        className={cn('flex size-full items-center justify-center px-[2vw]', contentClassName)}
      >
        <FramedVideoPlayer
          src={address}
          autoPlay
          disableArrowSeek={Boolean(canTurn)}
          frameClassName={playerWrapperClassName}
        />
      </div>
      <header className="pointer-events-none absolute inset-x-0 top-0 flex items-center justify-between p-4 text-ui-13 *:pointer-events-auto">
        <p className="tabular-nums">
          {canTurn && `${copy('Video')} ${previewVideoIndex + 1} / ${itemCount}`}
        </p>
        <div className="flex gap-2">
          {onShowDetails && (
            <RoundButton label={copy('Show media details')} onClick={onShowDetails}>
              <Info aria-hidden />
            </RoundButton>
          )}
          <RoundButton label={copy('Close preview')} onClick={onClose}>
            <X aria-hidden />
          </RoundButton>
        </div>
      </header>
      {canTurn && <TurnButton label={copy('Previous video')} direction="previous" onClick={onPrevious} />}
      {canTurn && <TurnButton label={copy('Next video')} direction="next" onClick={onNext} />}
    </ViewerLayer>
  )
}

/**
 * The remaining props are spread last, so a className from the caller would replace the size set
 * here instead of adding to it.
 */
function RoundButton({ label, ...button }: ComponentProps<'button'> & { label: string }) {
  return (
    <Tooltip label={label}>
      <StudioButton variant="glass" iconOnly aria-label={label} className="size-10" {...button} />
    </Tooltip>
  )
}
