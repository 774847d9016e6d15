/*
 * Shows one picture over the whole window, with zoom, a way through its gallery and the choice of
 * a focal point. The current place isn't kept here: turning reports the new index and address to
 * the caller, who moves the viewer by passing new props. Focal point and zoom each live in a hook
 * whose result is handed on to the stage and the bars. While a point is being chosen, turning, the
 * zoom bar and the picture actions are withdrawn, so that a click on the picture has one meaning.
 */
import { ChevronLeft, ChevronRight, Crosshair, Info, X } from 'lucide-react'
import { useLightboxKeys } from '@/frontend/components/media/use-lightbox-keys'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { modalBackdropMarkers } from '@/frontend/components/ui/backdrop'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { usePageScrollLock } from '@/frontend/components/ui/scroll-lock'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { FocalPoint } from '@/frontend/lib/entities/entity-records'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import { cn } from '@/frontend/lib/styling/cn'
import { type ImagePreviewActions, PictureActions } from './picture-actions'
import { PictureStage } from './picture-stage'
import { type FocalPointChoice, useFocalPoint } from './use-focal-point'
import { usePictureZoom } from './use-picture-zoom'
import { ZoomBar } from './zoom-bar'

export interface ImageViewerProps {
  /** As stored. */
  imageUrl: string
  /** What is known of the picture. */
  summary: MediaSummary | undefined
  onShowDetails: (() => void) | undefined
  onClose: () => void
  title?: string
  /** An entity's profile picture stands alone, and has a point around which it is cropped. */
  isProfileImage?: boolean
  currentFocalPoint?: FocalPoint | null
  onFocalPointChange?: (point: FocalPoint) => void
  /** Where the arrows lead. */
  galleryImages?: readonly string[]
  /** The picture's place in the gallery; -1 when it isn't there. */
  currentIndex?: number
  /**
   * Called with an index that has already been wrapped round the ends of the gallery. Without it
   * there are no arrows and no counter.
   */
  onNavigate?: (index: number, url: string) => void
  actions?: ImagePreviewActions
}

/**
 * One shared array, so that the default gallery and a stage without neighbours get the same
 * reference on every render.
 */
const noImages: string[] = []

export function ImageViewer({
  imageUrl,
  summary,
  onShowDetails,
  onClose,
  title,
  isProfileImage = false,
  currentFocalPoint,
  onFocalPointChange,
  galleryImages = noImages,
  currentIndex = -1,
  onNavigate,
  actions,
}: ImageViewerProps) {
  const copy = useStudioCopy()
  const focal = useFocalPoint({ imageUrl, isProfileImage, currentFocalPoint, onFocalPointChange })
  // Depends on the focal state, so the focal hook has to run first; the flag turns false while a
  // point is being chosen.
  const zoom = usePictureZoom(imageUrl, !focal.isChoosing)
  const count = galleryImages.length
  // An index of -1 must be ruled out here, because the sum below would still turn it into a real
  // place: with 5 pictures, a step of 1 gives (-1 + 1 + 5) % 5 = 0.
  const canTurn = !isProfileImage && !focal.isChoosing && count > 1 && currentIndex !== -1 && onNavigate
  // Adding the count keeps the remainder from being negative. With 5 pictures, a step of -1 from
  // index 0 gives 4 % 5 = 4, and a step of 1 from index 4 gives 10 % 5 = 0, so both ends join.
  const neighbour = (step: number) => (currentIndex + step + count) % count
  const turn = (step: number) => () => onNavigate?.(neighbour(step), galleryImages[neighbour(step)] ?? '')
  // Without turning both are undefined, which hides the two buttons and leaves the key hook
  // without handlers, so buttons and keys agree.
  const [onPrevious, onNext] = canTurn ? [turn(-1), turn(1)] : []
  // During the choice of a point, closing by way of this hook ends only that choice. The close
  // button in the header calls `onClose` directly and leaves the viewer in either state.
  const lightbox = useLightboxKeys({
    isOpen: true,
    onClose: focal.isChoosing ? focal.cancel : onClose,
    onPrevious,
    onNext,
  })
  usePageScrollLock(true)

  return (
    <div
      ref={lightbox}
      role="dialog"
      aria-modal
      aria-label={copy('Image preview')}
      tabIndex={-1}
      {...modalBackdropMarkers}
      className={cn(
        // The picture stands in the dark, whatever the theme.
        'dark tembrel-fullscreen-modal-backdrop fixed inset-0 animate-ws-arrive bg-black/85 text-ink backdrop-blur-xl outline-none motion-reduce:animate-none',
        overlayZIndex.previewOverlay,
      )}
    >
      <PictureStage
        imageUrl={imageUrl}
        title={title}
        knownSize={sizeOf(summary)}
        zoom={zoom}
        focal={focal}
        neighbours={canTurn ? [1, -1].map((step) => galleryImages[neighbour(step)] ?? '') : noImages}
      />
      <header className="pointer-events-none absolute inset-x-0 top-0 flex items-center gap-2 p-4 *:pointer-events-auto">
        <p className="mr-auto flex min-w-0 items-baseline gap-2.5 text-ui-13">
          {focal.isChoosing ? (
            copy('Click the image to set its focal point')
          ) : (
            <>
              <span className="truncate font-medium">{title || copy('Image')}</span>
              {canTurn && (
                <span className="shrink-0 text-ink-2 tabular-nums">
                  {currentIndex + 1} / {count}
                </span>
              )}
            </>
          )}
        </p>
        {!focal.isChoosing && actions && <PictureActions url={imageUrl} actions={actions} />}
        {focal.canChoose && <FocalPointBar {...focal} />}
        <ActionCluster tone="onMedia" className="shrink-0">
          {onShowDetails && (
            <ActionClusterButton tone="onMedia" title={copy('Show media details')} onClick={onShowDetails}>
              <Info aria-hidden />
            </ActionClusterButton>
          )}
          <ActionClusterButton tone="onMedia" title={copy('Close preview')} onClick={onClose}>
            <X aria-hidden />
          </ActionClusterButton>
        </ActionCluster>
      </header>
      {onPrevious && <TurnButton label={copy('Previous image')} onClick={onPrevious} className="left-4" />}
      {onNext && <TurnButton label={copy('Next image')} onClick={onNext} className="right-4" />}
      {!focal.isChoosing && <ZoomBar {...zoom} />}
    </div>
  )
}

function TurnButton({
  label,
  onClick,
  className,
}: {
  label: string
  onClick: () => void
  className: 'left-4' | 'right-4'
}) {
  // The edge decides the arrow as well, and the narrow type of `className` allows no third
  // position for which there would be no fitting icon.
  const Icon = className === 'left-4' ? ChevronLeft : ChevronRight
  return (
    <Tooltip label={label}>
      <StudioButton
        variant="glass"
        size="lg"
        iconOnly
        aria-label={label}
        onClick={onClick}
        className={cn('absolute top-1/2 -translate-y-1/2 border border-white/15', className)}
      >
        <Icon aria-hidden className="size-5" />
      </StudioButton>
    </Tooltip>
  )
}

/**
 * Takes the whole result of the focal hook, spread into props. It has two states: one button that
 * begins the choice, then a pair to save or cancel, where saving stays disabled until a point
 * exists.
 */
function FocalPointBar({ isChoosing, point, begin, save, cancel }: FocalPointChoice) {
  const copy = useStudioCopy()
  if (!isChoosing) {
    return (
      <StudioButton variant="glass" size="sm" onClick={begin}>
        <Crosshair aria-hidden />
        {copy('Set focus')}
      </StudioButton>
    )
  }
  return (
    <>
      <StudioButton variant="primary" size="sm" disabled={!point} onClick={save}>
        {copy('Save focus')}
      </StudioButton>
      <StudioButton variant="glass" size="sm" aria-label={copy('Cancel focus')} onClick={cancel}>
        {copy('Cancel')}
      </StudioButton>
    </>
  )
}

/**
 * Gives a size only when both sides are known and not zero. A summary with a width of 800 and no
 * height gives undefined, just as a missing summary does.
 */
function sizeOf(summary: MediaSummary | undefined) {
  const { width, height } = summary ?? {}
  return width && height ? { width, height } : undefined
}
