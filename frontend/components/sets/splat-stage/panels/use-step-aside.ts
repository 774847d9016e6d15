import { type RefObject, useEffectEvent, useLayoutEffect } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { modelHeight, type StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { up } from '@/frontend/lib/space/rotation'
import { plus, times } from '@/frontend/lib/space/vector'
import { pixelShowing } from '@/frontend/lib/space/view-ray'

/** What a panel is about, and is not to hide. */
export interface PanelSubject {
  models: readonly StagePlacement[]
  /** Changes whenever somebody is going to look at them. */
  moment: unknown
  /** They come as the answer to a button of the panel. Else it stays where it is while the pointer is on it. */
  isAnswer?: boolean
}

/** The middle of a figure and its face, from its feet up. */
const parts = [0.5, 0.9]

/** Pixels. What shows only beside a panel's edge is half hidden. */
const margin = 24

/** Moves a panel to the other side of the set, marked by `data-right`, when it hides less of its subject there. */
export function useStepAside(
  panel: RefObject<HTMLElement | null>,
  view: SplatView | null,
  { models, moment, isAnswer = false }: PanelSubject,
) {
  const stepAside = useEffectEvent((_moment: unknown) => {
    if (!view || !panel.current || (!isAnswer && panel.current.matches(':hover'))) return
    const box = panel.current.getBoundingClientRect()
    const set = view.canvas.getBoundingClientRect()
    const isHidden = (x: number, y: number) =>
      x > box.left - margin && x < box.right + margin && y > box.top && y < box.bottom
    const seen = view.readView()
    let [here, there] = [0, 0]
    for (const { position, scale } of models) {
      for (const share of parts) {
        const part = pixelShowing(seen, plus(position, times(up, scale * modelHeight * share)))
        if (!part) continue
        here += Number(isHidden(set.left + part.x, set.top + part.y))
        there += Number(isHidden(set.right - part.x, set.top + part.y))
      }
    }
    if (there < here) panel.current.toggleAttribute('data-right')
  })
  useLayoutEffect(() => stepAside(moment), [moment])
}
