/*
 * Offers zooming, fitting and panning for the stage. It keeps no state: the zoom comes from the
 * stage object, where 1 stands for the fitted image, and the buttons call back into that object or
 * its owner.
 */
import { Hand, Maximize, ZoomIn, ZoomOut } from 'lucide-react'
import type { ComponentProps } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { largestZoom, type StageZoom } from './use-stage-zoom'

interface StageZoomBarProps {
  stage: StageZoom
  isPanning: boolean
  /**
   * The stage passes a callback that sets the pan tool, so a second press changes nothing.
   */
  onPan: () => void
}

export function StageZoomBar({ stage, isPanning, onPan }: StageZoomBarProps) {
  // Zooming goes by factors, so one step in by 1.5 and one out by 1 / 1.5 cancel each other.
  const { zoom, zoomBy, fitImage } = stage
  const copy = useStudioCopy()
  return (
    <div role="group" aria-label={copy('Image zoom')} className="flex items-center gap-1">
      <BarButton label={copy('Zoom out')} disabled={zoom <= 1} onClick={() => zoomBy(1 / 1.5)}>
        <ZoomOut aria-hidden />
      </BarButton>
      <output aria-live="polite" className="min-w-11 text-center text-ui-12 tabular-nums">
        {zoom === 1 ? copy('Fit') : `${zoom.toFixed(1)}×`}
      </output>
      <BarButton label={copy('Zoom in')} disabled={zoom >= largestZoom} onClick={() => zoomBy(1.5)}>
        <ZoomIn aria-hidden />
      </BarButton>
      <BarButton label={copy('Fit image')} disabled={zoom === 1} onClick={fitImage}>
        <Maximize aria-hidden />
      </BarButton>
      <BarButton label={copy('Pan image')} pressed={isPanning} onClick={onPan}>
        <Hand aria-hidden />
      </BarButton>
    </div>
  )
}

/**
 * The icon has no text, so the label serves as both tooltip and accessible name. Other props are
 * spread last and can override the defaults.
 */
function BarButton({ label, ...button }: ComponentProps<typeof StudioButton> & { label: string }) {
  return (
    <Tooltip label={label}>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} {...button} />
    </Tooltip>
  )
}
