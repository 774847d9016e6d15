/*
 * Looks up the builder of a landmark among five merged groups and runs it on the idea, with the
 * chance that chanceFor gives for it.
 */
import type { Idea } from '../idea'
import { chanceFor } from '../kept-site'
import { dyed } from '../words/colour-near'
import type { Landmark } from '../words/settings'
import { buildings } from './buildings'
import type { Build, Built } from './built'
import { camps } from './camps'
import { engines } from './engines'
import { monuments } from './monuments'
import { vehicles } from './vehicles'

/** The large things that may stand in a scenery. */
const builds: Record<Landmark, Build> = {
  ...buildings,
  ...vehicles,
  ...camps,
  ...monuments,
  ...engines,
}

export function buildLandmark(idea: Idea, landmark: Landmark): Built {
  const colour = idea.named[landmark]?.colour
  // The replaced chance has to follow the spread, or the idea's own would win.
  return builds[landmark]({ ...idea, random: chanceFor(idea, landmark) }, colour && dyed(colour))
}
