import { type Chance, hash, randomAt } from '../random'
import type { Idea } from './idea'
import { isWhite } from './scenery/lighting'
import { lasting, type Site } from './site'
import type { Landmark, Setting } from './words/settings'

/** For whatever is built: a known place and what stands there are always built alike. */
export function chanceFor({ place, built, random }: Idea, what: Landmark | Setting): Chance {
  const start = built[what] ?? (place ? hash(`${place} ${what}`) : undefined)
  built[what] = start ?? random.state
  return start === undefined ? random : randomAt(start)
}

/** What a finished picture keeps of its place. */
export function keptSite(idea: Idea, setting: Setting): Site {
  const nowhere = { at: 0, end: 0, after: 0 }
  const standing = idea.landmarks.map((what) => ({ what, colour: idea.named[what]?.colour }))
  return {
    nouns: [
      ...standing.map((noun) => ({ ...nowhere, ...noun, kind: 'landmark' as const })),
      { ...nowhere, kind: 'setting', what: setting },
    ],
    touches: lasting(isWhite(idea) ? [...idea.touches, 'snow'] : idea.touches),
    built: idea.built,
    builtAt: idea.builtAt ?? idea.hour,
    lamps: (idea.named.streetLamp ?? idea.named.lantern)?.colour,
  }
}
