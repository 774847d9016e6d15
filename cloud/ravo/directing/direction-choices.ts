/*
 * Reads a direction out of plain words. choicesIn collects a movement, an hour or weather of the
 * light, and at most one find from each row of a table, then folds them together with
 * joinDirections, so the later find holds where two set the same field. Relative words such as
 * "closer" are worked out from the view that is passed in. The table's patterns are in lower case
 * and heed case, so the text has to arrive in lower case.
 */
import { hourNames, movementNames, weatherNames } from '@/cloud/artists/directing/words'
import { movements } from '@/cloud/artists/pictures/moving/camera-moves'
import { findFirst, plainText } from '@/cloud/artists/pictures/words/find-words'
import { hours, weathers } from '@/cloud/artists/pictures/words/light'
import { capital } from '@/cloud/artists/texts/capital'
import type { TechniqueDirection } from '@/cloud/films/shots/technique-catalogue'
import { movementPatch } from '@/frontend/lib/films/shots/direction-patches'
import type { FramingKey, ShotIntents } from '@/frontend/lib/films/shots/shot-intents'

/** What "longer" and "closer" start from. */
export interface PresentView {
  /**
   * A value outside the list of framings, or none, is treated as medium when a step is taken from
   * it.
   */
  framing?: string
  /**
   * Without a length, steps start from 50.
   */
  focalLength?: number
}

/** The later one holds, and what it leaves open stays. */
export function joinDirections(one: TechniqueDirection, other: TechniqueDirection): TechniqueDirection {
  const joined = (
    [...new Set([...Object.keys(one), ...Object.keys(other)])] as (keyof TechniqueDirection)[]
  ).flatMap((member) => {
    const [former, later] = [one[member], other[member]]
    if (!former && !later) return []
    // Intents are merged field by field, one level deep: a lens of 85 and a shallow depth end up
    // in one lens. An angle is replaced whole, or the custom_label of a former custom angle would
    // cling to a plain low one.
    const isIntent = typeof later === 'object' && typeof former === 'object' && member !== 'angle'
    return [[member, isIntent ? { ...former, ...later } : (later ?? former)]]
  })
  return Object.fromEntries(joined) as TechniqueDirection
}

/** From near to far. */
const framings: readonly FramingKey[] = [
  'extreme_close_up',
  'close_up',
  'medium_close_up',
  'medium',
  'full',
  'wide',
]
/**
 * These must stay in rising order, because lensBeside takes the first longer one and the last
 * shorter one.
 */
const lenses = [18, 24, 35, 50, 85, 135]

/**
 * Used where the choice depends on the matched words, such as the number before "mm", or on the
 * present view.
 */
type Read = (found: RegExpExecArray, now: PresentView) => TechniqueDirection

/** What directors choose, by the words for it. In each row the first that fits counts. */
const choices: readonly (readonly (readonly [RegExp, TechniqueDirection | Read])[])[] = [
  [
    [/\b(\d{2,3}) ?mm\b/, ([, length]) => ({ lens: { focal_length_mm: Number(length) } })],
    [/\b(?:longer|tele(?:photo)?) lens\b|\blonger focal/, (_found, now) => ({ lens: lensBeside(now, 1) })],
    [
      /\b(?:wider|shorter|wide angle) lens\b|\bshorter focal/,
      (_found, now) => ({ lens: lensBeside(now, -1) }),
    ],
  ],
  [
    [
      /\bshallow (?:focus|depth)|\bblur\w* (?:the )?background|\bbackground (?:blur|out of focus|soft)/,
      { lens: { depth_intent: { key: 'shallow' } } },
    ],
    [/\bselective focus/, { lens: { depth_intent: { key: 'selective' } } }],
    [/\beverything (?:in focus|sharp)/, { lens: { depth_intent: { key: 'deep' } } }],
  ],
  [
    [/\bextreme close ?up|\bmacro\b/, { framing: 'extreme_close_up' }],
    [/\bmedium close ?up/, { framing: 'medium_close_up' }],
    [/\bclose ?up/, { framing: 'close_up' }],
    [/\b(?:medium|mid|waist) shot|\bwaist up/, { framing: 'medium' }],
    [/\b(?:full|whole) (?:shot|body|figure)|\bhead to toe/, { framing: 'full' }],
    [
      /\b(?:wide|long|establishing|master) (?:shot|framing|view)|\bframe (?:it|this|her|him|them) wide/,
      { framing: 'wide' },
    ],
    [
      /(?<!\b(?:move|bring|put|place|push|pull) (?:him|her|them|the (?!camera)\w+) )\b(?:closer|tighter)\b(?! (?:clip|edit|cut))/,
      (_found, now) => framingBeside(now, -1),
    ],
    [/\b(?:wider|further away|farther away)\b(?! lens)/, (_found, now) => framingBeside(now, 1)],
  ],
  [
    [/\beye level/, { angle: { key: 'eye_level' } }],
    [/\bworm'?s eye|\bground level|\b(?:from|on) the ground/, { angle: { key: 'ground_level' } }],
    [/\b(?:bird'?s eye|overhead|top down|straight down)/, { angle: { key: 'overhead' } }],
    [/\b(?:lower (?:the )?(?:camera|angle)|from below|looking up at)/, { angle: { key: 'low' } }],
    [/\b(?:raise the camera|higher angle|from above|looking down (?:at|on))/, { angle: { key: 'high' } }],
    [
      /\bover (?:the|her|his|their) shoulder/,
      { angle: { key: 'custom', custom_label: 'Over the shoulder' } },
    ],
    [/\bfrom behind\b/, { angle: { key: 'custom', custom_label: 'From behind' } }],
    [/\bfrom the side\b|\bin profile\b/, { angle: { key: 'custom', custom_label: 'In profile' } }],
  ],
  [
    [/\b(?:centre|center)(?:ed|d)?\b|\bsymmetr/, { composition: { balance: { key: 'balanced' } } }],
    [
      /\boff (?:centre|center)|\basymmetr|\brule of thirds/,
      { composition: { balance: { key: 'asymmetric' } } },
    ],
  ],
  [
    [/\bsilhouette/, { lighting: { contrast: { key: 'silhouette' } } }],
    [
      /\b(?:soft(?:er)?|gentle|diffuse) (?:light|lighting|shadows?)/,
      { lighting: { key_quality: { key: 'soft' } } },
    ],
    [/\b(?:hard(?:er)?|harsh) (?:light|lighting|shadows?)/, { lighting: { key_quality: { key: 'hard' } } }],
    [
      /\b(?:more|higher|high|strong(?:er)?) contrast|\bdarker\b|\b(?:more|deeper) shadows?|\bless light/,
      { lighting: { contrast: { key: 'high' } } },
    ],
    [
      /\b(?:less|lower|low) contrast|\bbrighter\b|\b(?:fewer|less) shadows?|\bmore light/,
      { lighting: { contrast: { key: 'low' } } },
    ],
  ],
  [
    [/\bback ?light|\blit from behind/, { lighting: { notes: 'Light from behind' } }],
    [
      /\b(candle|moon|lamp|fire) ?(?:light|lit)/,
      ([, source = '']) => ({ lighting: { notes: `${capital(source)}light` } }),
    ],
    [
      /\b(warm|cold|cool|golden|blue|green|red|dim|neon|street) ?light/,
      ([, colour = '']) => ({ lighting: { notes: `${capital(colour)} light` } }),
    ],
    [/\b(warm|cool|cold)er\b/, ([, colour = '']) => ({ lighting: { notes: `${capital(colour)} light` } })],
  ],
]

/** What a part of a sentence says of framing, angle, lens, movement and light. */
export function choicesIn(said: string, now: PresentView): TechniqueDirection {
  // Rows are independent, so "85mm close up, soft light" gives a lens, a framing and a light.
  // Within a row the narrower words must stand first: "extreme close up" would also fit the
  // pattern for a plain close up.
  const found = choices.flatMap((row) => {
    for (const [words, choice] of row) {
      const match = words.exec(said)
      if (match) return [typeof choice === 'function' ? choice(match, now) : choice]
    }
    return []
  })
  // The table comes last and wins: in "candle light at dusk" both sides write the notes of the
  // light, and "Candlelight" is what stays. Starting from an empty object, words that say nothing
  // give an empty direction.
  return [movementIn(said), lightIn(said), ...found].reduce(joinDirections, {})
}

/** A pace alone changes the movement that the shot has. */
function movementIn(said: string): TechniqueDirection {
  // Standing still is settled before anything else, so a movement or a pace in the same words is
  // passed over.
  if (/\b(?:static|motionless)\b|\b(?:no|without) (?:camera )?movement|\bdon't move the camera/.test(said)) {
    return { movement: movementOf('Static locked-off') }
  }
  const meaning = findFirst(movements, plainText(said))
  const name = meaning === 'follow' ? 'Steadicam follow' : meaning && movementNames[meaning]
  const pace = paces.find(([words]) => words.test(said))?.[1]
  if (!name && !pace) return {}
  // The pace is spread last and replaces a speed that the named movement brings along. "Slower"
  // alone gives just a speed and no path, which leaves the path to whatever it is joined with.
  return { movement: { ...(name && movementOf(name)), ...(pace && { speed: { key: pace } }) } }
}

/**
 * Slow is looked for first and wins if both are said. "Slow motion" is left out, as it says
 * nothing of the camera's pace.
 */
const paces = [
  [/\bslow(?:er|ly)?\b(?! motion)/, 'slow'],
  [/\bfast(?:er)?\b|\bquick(?:er|ly)?\b|\bspeed (?:it )?up\b/, 'fast'],
] as const

function movementOf(name: string): ShotIntents['movement_intent'] {
  // The v of the patch is dropped, so that it doesn't end up among the parts of the direction. A
  // patch without an intent gives an empty movement.
  const { v: _version, ...movement } = movementPatch(name).intent ?? {}
  return movement
}

/** The hour and the weather, where they are said of the light: "light it as at dusk". */
function lightIn(said: string): TechniqueDirection {
  // An hour in the story is no wish for light: "she leaves at dusk" gives nothing, "light it as at
  // dusk" does.
  if (!/\blight|\blit\b/.test(said)) return {}
  const [hour, weather] = [findFirst(hours, plainText(said)), findFirst(weathers, plainText(said))]
  const notes = [hour && hourNames[hour], weather && weatherNames[weather]].filter(Boolean).join(', ')
  return notes ? { lighting: { notes: capital(notes) } } : {}
}

/**
 * From 40 the longer lens is 50 and the shorter 35. At the ends the length stays where it is: 135
 * has no longer one and 18 no shorter.
 */
function lensBeside({ focalLength = 50 }: PresentView, step: 1 | -1): ShotIntents['lens_intent'] {
  const longer = lenses.find((lens) => lens > focalLength) ?? lenses.at(-1)
  const shorter = lenses.findLast((lens) => lens < focalLength) ?? lenses[0]
  return { focal_length_mm: step > 0 ? longer : shorter }
}

function framingBeside({ framing = '' }: PresentView, step: 1 | -1): TechniqueDirection {
  // An unknown framing counts as medium, at 3, so a step nearer gives medium_close_up and a step
  // away full. Past either end there is no next one, and unlike the lens the framing is then left
  // out.
  const at = framings.indexOf(framing as FramingKey)
  const next = framings[(at < 0 ? framings.indexOf('medium') : at) + step]
  return next ? { framing: next } : {}
}
