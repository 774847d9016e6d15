/*
 * Shows the zoom of a picture as a percentage between buttons that step it down, step it up and
 * reset it. It holds no state: `view`, `zoomBy` and `reset` come from `usePictureZoom`, and a
 * click changes the view there. A zoom of 1.254 reads as 125%.
 */
import { RotateCcw, ZoomIn, ZoomOut } from 'lucide-react'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { largestZoom, smallestZoom, zoomStep } from '@/frontend/lib/media/picture-zoom'
import type { usePictureZoom } from './use-picture-zoom'

export function ZoomBar({ view, zoomBy, reset }: ReturnType<typeof usePictureZoom>) {
  const copy = useStudioCopy()
  // Both zoom and offset count, so a picture at 100% that was dragged aside can still be reset.
  const isWhole = view.zoom === 1 && view.x === 0 && view.y === 0
  return (
    <ActionCluster tone="onMedia" className="absolute bottom-5 left-1/2 -translate-x-1/2">
      <ActionClusterButton
        tone="onMedia"
        title={copy('Zoom out')}
        disabled={view.zoom <= smallestZoom}
        onClick={() => zoomBy(-zoomStep)}
      >
        <ZoomOut aria-hidden />
      </ActionClusterButton>
      <output aria-live="polite" className="w-12 text-center text-ui-12 tabular-nums">
        {Math.round(view.zoom * 100)}%
      </output>
      <ActionClusterButton
        tone="onMedia"
        title={copy('Zoom in')}
        disabled={view.zoom >= largestZoom}
        onClick={() => zoomBy(zoomStep)}
      >
        <ZoomIn aria-hidden />
      </ActionClusterButton>
      <ActionClusterButton tone="onMedia" title={copy('Reset view')} disabled={isWhole} onClick={reset}>
        <RotateCcw aria-hidden />
      </ActionClusterButton>
    </ActionCluster>
  )
}
