/*
 * Turns words about filming into the values that a shot plan holds. Each vocabulary yields a
 * meaning, and the name tables turn that meaning into the wording of the plan; a framing also
 * passes through the direction inference, which gives its key. The light is read apart from the
 * rest, so a whole script can be asked for its hour and weather alone.
 */
import { inferDirectionSuggestions } from '@/frontend/lib/films/shots/infer-direction'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { FramingKey } from '@/frontend/lib/films/shots/shot-intents'
import { movements } from '../pictures/moving/camera-moves'
import { findFirst } from '../pictures/words/find-words'
import { hours, weathers } from '../pictures/words/light'
import { angles, framings } from '../pictures/words/style'
import type { ShotTelling } from './planned-shot'
import { angleNames, framingNames, hourNames, movementNames, weatherNames } from './words'

/** How words want a shot to be filmed: "from above, at night". */
export function filmed(said: string): Partial<ShotTelling> {
  const [framing, angle, movement] = [
    findFirst(framings, said),
    findFirst(angles, said),
    findFirst(movements, said),
  ]
  const [lens] = /\b\d{2,3} ?mm\b/.exec(said) ?? []
  const wanted = {
    framing: framing && framingKey(framingNames[framing]),
    camera: angle && angleNames[angle],
    movement: movement && movementNames[movement],
    lighting: lightIn(said),
    lens: lens?.replace(' ', ''),
  }
  // Drops what wasn't said, also the empty string of lightIn, so a caller can count the keys to
  // learn whether anything was wished.
  return Object.fromEntries(Object.entries(wanted).filter(([, value]) => value))
}

/** The light of the hour and the weather of which words speak. */
export function lightIn(said: string): string {
  const [hour, weather] = [findFirst(hours, said), findFirst(weathers, said)]
  return [hour && hourNames[hour], weather && weatherNames[weather]].filter(Boolean).join(', ')
}

export function framingKey(shotSize: string | undefined): FramingKey | null {
  const [framing] = inferDirectionSuggestions({ shotSize }, {} as Shot, [])
  return (framing?.patch?.key as FramingKey | undefined) ?? null
}
