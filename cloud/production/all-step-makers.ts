import type { StepKind } from '@/frontend/lib/production/step-catalog'
import type { StepMaker } from './step-maker'
import { outline } from './steps/outline'

/** Who makes what a step is for. A kind that is missing here can't be published. */
const makers: Partial<Record<StepKind, StepMaker>> = { outline }

export const makerOf = (kind: string): StepMaker | undefined =>
  (makers as Record<string, StepMaker | undefined>)[kind]
