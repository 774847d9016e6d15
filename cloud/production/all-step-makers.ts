import type { StepKind } from '@/frontend/lib/production/step-catalog'
import type { StepMaker } from './step-maker'
import { clipGeneration } from './steps/clip-generation'
import { edit } from './steps/edit'
import { exportFilm } from './steps/export'
import { outline } from './steps/outline'
import { storyboard } from './steps/storyboard'

/** Who makes what a step is for. A kind that is missing here can't be published. */
const makers: Partial<Record<StepKind, StepMaker>> = {
  outline,
  storyboard,
  clip_generation: clipGeneration,
  edit,
  export: exportFilm,
}

export const makerOf = (kind: string): StepMaker | undefined =>
  (makers as Record<string, StepMaker | undefined>)[kind]
