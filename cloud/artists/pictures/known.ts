import { titleWords } from '../talk/names'
import type { Look, Tints } from './figures/look'
import type { Site } from './site'

/** Somebody or something of the story, as it was written down: plain facts, whatever record they come from. */
export interface Known {
  kind: 'character' | 'place' | 'item'
  /** What nobody wrote down follows from it, and so stays the same in each picture. */
  id: string
  name: string
  /** The picture is made for them, so they are on it unless it is to show something else. */
  isMain?: boolean
  /** What is told in general. It is read where nothing better is known. */
  told: string
  gender?: string
  age?: string
  species?: string
  occupation?: string
  hair?: string
  eyes?: string
  skin?: string
  build?: string
  clothes?: string
  /** Storage key of the picture that stands for them. */
  picture?: string
  /** What they look like on it. */
  look?: Look
  /** Their colours on it, where it doesn't tell more. */
  tints?: Tints
  /** What a place looks like on it. */
  site?: Site
}

const noName = new Set([
  ...titleWords,
  ...'the of von van der die das des de del di du la le el il don black white red'.split(' '),
])

/** How people write of them: "Captain Mira Holt" is Mira as well. A place or thing has its whole name only. */
export function spokenNames({ kind, name }: Pick<Known, 'kind' | 'name'>): string[] {
  const whole = name.toLowerCase().trim()
  const first = whole.split(/[\s.]+/).find((word) => word.length > 1 && !noName.has(word))
  return [whole, ...(kind === 'character' && first ? [first] : [])].filter(Boolean)
}
