import { clamp } from '@/frontend/lib/values/clamp'
import type { PageEditorState } from './page-editor-state'

const ZOOM_STEPS = [0.1, 0.15, 0.25, 0.33, 0.5, 0.67, 0.75, 1, 1.25, 1.5, 2]

export const clampZoom = (scale: number) => clamp(scale, 0.1, 2)

/** The next larger or smaller step, or the same scale at either end. */
export function nextZoomStep(scale: number, direction: 'in' | 'out'): number {
  const next =
    direction === 'in'
      ? ZOOM_STEPS.find((step) => step > scale + 0.001)
      : ZOOM_STEPS.findLast((step) => step < scale - 0.001)
  return next ?? scale
}

/** How large the page is shown: as somebody has set it, else as large as there is room. */
export const shownScale = ({ zoom, fitScale }: PageEditorState): number => zoom ?? fitScale
