/*
 * Puts a row of tick labels under a slider, with an empty cell as wide as the slider's value input
 * beside it, so the ticks span the track alone.
 */
import type { ComponentProps } from 'react'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'

interface TickedSliderProps extends ComponentProps<typeof GenerationSlider> {
  /** What stands below the track, evenly from its one end to the other. */
  ticks: readonly (string | number)[]
}

export function TickedSlider({ ticks, ...slider }: TickedSliderProps) {
  // Each tick is its own key, so no two may be equal.
  return (
    <div className="grid grid-cols-[1fr_auto] gap-x-3">
      <GenerationSlider {...slider} className="col-span-2" valueInputClassName="w-20" />
      <div aria-hidden className="-mt-1 flex justify-between text-ui-11 text-ink-2 tabular-nums">
        {ticks.map((tick) => (
          <span key={tick}>{tick}</span>
        ))}
      </div>
      <span className="w-20" />
    </div>
  )
}
