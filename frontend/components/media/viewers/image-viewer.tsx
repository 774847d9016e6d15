/*
 * Shows one picture with zoom, arrows through a gallery, actions and the choice of a focal point.
 * Choosing the point is a mode that changes the rest: the arrows, actions and zoom bar disappear,
 * and closing the layer cancels the choice first. Which picture is shown isn't held here. Turning
 * calls onNavigate, and the owner answers with a new address and index.
 */
import { Crosshair, Info, X } from 'lucide-react'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { type ImagePreviewActions, PictureActions } from './picture-actions'
import { PictureStage } from './picture-stage'
import { TurnButton } from './turn-button'
import { type FocalPointChoice, useFocalPoint } from './use-focal-point'
import { usePictureZoom } from './use-picture-zoom'
import { ViewerLayer } from './viewer-layer'
import { ZoomBar } from './zoom-bar'

export interface ImageViewerProps {
  /** As stored. */
  imageUrl: string
  /** What is known of the picture. */
  summary: MediaSummary | undefined
  onShowDetails: (() => void) | undefined
  /**
   * The close button calls this even while a point is being chosen; the layer itself then cancels
   * the choice instead.
   */
  onClose: () => void
  /**
   * An empty title counts as none, and the header falls back to a general word.
   */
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
   * Gets the place and the address of the picture to turn to. Without it there are no arrows.
   */
  onNavigate?: (index: number, url: string) => void
  actions?: ImagePreviewActions
}

/**
 * One shared array, so that the default keeps its identity from render to render; a literal would
 * be new each time.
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
  const zoom = usePictureZoom(imageUrl, !focal.isChoosing)
  const count = galleryImages.length
  // Ends in onNavigate, so it holds that function when turning is possible and something falsy
  // otherwise. An index of -1 rules turning out, since there is no place to step from.
  const canTurn = !isProfileImage && !focal.isChoosing && count > 1 && currentIndex !== -1 && onNavigate
  // Wraps at both ends. Adding count keeps the left side of % from going negative, as the result
  // would then be negative too: from 0 of 3, one step back gives (0 - 1 + 3) % 3 = 2. With two
  // pictures, both directions lead to the same one.
  const neighbour = (step: number) => (currentIndex + step + count) % count
  const turn = (step: number) => () => onNavigate?.(neighbour(step), galleryImages[neighbour(step)] ?? '')
  // The empty array leaves both undefined, which takes away the turn buttons and gives the layer
  // nothing to call.
  const [onPrevious, onNext] = canTurn ? [turn(-1), turn(1)] : []

  return (
    <ViewerLayer
      label={copy('Image preview')}
      onClose={focal.isChoosing ? focal.cancel : onClose}
      onPrevious={onPrevious}
      onNext={onNext}
    >
      <PictureStage
        imageUrl={imageUrl}
        title={title}
        knownSize={sizeOf(summary)}
        zoom={zoom}
        focal={focal}
        neighbours={canTurn ? [1, -1].map((step) => galleryImages[neighbour(step)] ?? '') : noImages}
      />
      <header className="pointer-events-none absolute inset-x-0 top-0 flex items-center gap-2 bg-linear-to-b from-black/55 to-transparent p-4 pb-8 *:pointer-events-auto">
        <p role="status" className="mr-auto flex min-w-0 items-baseline gap-2.5 text-ui-13">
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
      {onPrevious && <TurnButton label={copy('Previous image')} direction="previous" onClick={onPrevious} />}
      {onNext && <TurnButton label={copy('Next image')} direction="next" onClick={onNext} />}
      {!focal.isChoosing && <ZoomBar {...zoom} />}
    </ViewerLayer>
  )
}

/**
 * Offers to begin and, while choosing, to save or cancel. Saving waits until there is a point.
 */
function FocalPointBar({ isChoosing, point, begin, save, cancel }: FocalPointChoice) {
  const copy = useStudioCopy()
  if (!isChoosing) {
    return (
      <StudioButton variant="glass" size="sm" onClick={begin}>
        <Crosshair aria-hidden />
        {copy('Set focal point')}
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
 * A width of 0 or a missing height makes the whole size unknown, rather than passing on half of
 * it.
 */
function sizeOf(summary: MediaSummary | undefined) {
  const { width, height } = summary ?? {}
  return width && height ? { width, height } : undefined
}
