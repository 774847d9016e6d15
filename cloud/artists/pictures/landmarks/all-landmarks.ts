import type { Landmark } from '../words/settings'
import { buildings } from './buildings'
import type { Build } from './built'
import { camps } from './camps'
import { engines } from './engines'
import { monuments } from './monuments'
import { vehicles } from './vehicles'

/** The large things that may stand in a scenery. */
export const buildLandmark: Record<Landmark, Build> = {
  ...buildings,
  ...vehicles,
  ...camps,
  ...monuments,
  ...engines,
}
