/*
 * Answers a request that contains a JSON-like schema with plausible values for its open fields,
 * without asking a model. schemaOf finds the schema, and toldBeside gives the text after it, in
 * which filledSchema looks for hour, weather, mood and setting. These narrow the usual choices,
 * while names and descriptions come from the facts passed in. The inner fill function then walks
 * the schema's fields, calls itself for nested objects and picks among the choices with the given
 * random source.
 */
import { findFirst, plainText } from '../pictures/words/find-words'
import { type Hour, hours, type Weather, weathers } from '../pictures/words/light'
import { type Setting, settings } from '../pictures/words/settings'
import type { Random } from '../random'
import { moodIn } from './edits'
import type { KnownRecord } from './known-world'
import type { Mood } from './phrases/phrasebook'

/**
 * At least one entry is required, so pick can fall back on the first and never returns undefined.
 */
type Choices = readonly [string, ...string[]]

/** What directors write into such fields. */
const usual: Record<string, Choices> = {
  style: [
    'Cinematic, soft natural light',
    'Painterly, visible brushwork',
    'Grainy 35mm film',
    'Storybook illustration',
  ],
  mood: ['Quietly hopeful', 'Tense and watchful', 'Warm and nostalgic', 'Wistful, a little eerie'],
  lighting: ['Low golden sun from behind', 'Soft window light from the left', 'Lamplight against blue dusk'],
  effects: ['Fine film grain, gentle bloom', 'Drifting dust in the light', 'Light rain, wet reflections'],
  composition: [
    'Subject on the left third, open space ahead',
    'Centred, framed by a doorway',
    'Small figure in a large place',
  ],
  colorGrading: ['Warm highlights, teal shadows', 'Muted earth tones', 'Cool blues with one warm accent'],
  movement: ['Slow dolly in', 'Tracking shot', 'Orbit around subject'],
  secondaryMovement: ['Coat and hair moving in the wind', 'Leaves drifting through the frame'],
  pacing: ['Unhurried, with a held last beat', 'Steady, building towards the end'],
  audioNotes: ['Wind, distant bells, soft footsteps', 'Quiet room tone, a ticking clock'],
  angle: ['Eye-level', 'Low', 'High'],
  lens: ['35mm', '50mm', '85mm'],
  distance: ['Medium shot', 'Wide shot', 'Close-up'],
  fNumber: ['f/2.0', 'f/2.8', 'f/4.0'],
  focus: ["Sharp on the subject's face", 'Sharp on the hands'],
  iso: ['100', '400', '800'],
}

const lightAt: Record<Hour, Choices> = {
  dawn: ['Pale first light, long soft shadows', 'Cool dawn with a warm horizon'],
  day: ['Bright daylight, crisp shadows', 'Sun through thin clouds'],
  sunset: ['Low golden sun from behind', 'Amber rim light, long shadows'],
  dusk: ['Lamplight against blue dusk', 'Last violet light, lit windows'],
  night: ['Moonlight and a single warm lamp', 'Deep shadows, small pools of lamplight'],
}

/**
 * Weather without an entry here leaves the usual effects in place.
 */
const seenIn: Partial<Record<Weather, Choices>> = {
  rain: ['Rain in the air, wet reflections'],
  storm: ['Driving rain, distant lightning'],
  snow: ['Snow on every ledge, visible breath'],
  blizzard: ['Snow blowing across the frame'],
  fog: ['Drifting fog, soft edges'],
}

/**
 * A setting without an entry gets the neutral background "Softly out of focus".
 */
const behind: Partial<Record<Setting, Choices>> = {
  harbour: ['Masts and warehouses in the haze'],
  sea: ['Open water up to a pale horizon'],
  beach: ['A wide, empty shore'],
  lake: ['Still water, reeds and a far bank'],
  town: ['Old houses receding into evening haze'],
  city: ['Towers with a thousand lit windows'],
  forest: ['Trees half lost in fog'],
  mountains: ['Ridges behind ridges, each one paler'],
  desert: ['Dunes under an empty sky'],
  meadow: ['Tall grass and a line of trees'],
  room: ['A dim room, one window'],
  library: ['Shelves that vanish into the dark'],
  space: ['Stars, and the curve of a planet'],
  cave: ['Wet rock, swallowed by the dark'],
}

const moods: Record<Mood, Choices> = {
  dark: ['Dark and uneasy'],
  sad: ['Quiet grief'],
  funny: ['Light and playful'],
  hopeful: ['Quietly hopeful'],
  tense: ['Tense and watchful'],
  romantic: ['Tender and close'],
}

/**
 * One pick takes a whole palette, so the colours in a row are used together.
 */
const palettes: readonly [readonly string[], ...(readonly string[])[]] = [
  ['#1f2a44', '#c98a4b', '#e8d9bd', '#6f7f86'],
  ['#2b3a2f', '#8fa36b', '#e6dfc8', '#b5623a'],
  ['#2a1f33', '#7a4e7e', '#d9a5a0', '#f1d9b8'],
]

/** What a request tells beside the schema of its answer and the rules for it. */
export function toldBeside(request: string): string {
  // An unclosed schema ends at the length of the request. Nothing is left behind it then, and the
  // whole request is returned, just as when the schema comes last.
  const behind = request.slice(schemaOf(request).end + 1)
  if (!behind.trim()) return request
  return behind
    .replace(filledFields, '')
    .replace(/^(Subject type: .*|User intent \(scene\):.*|Additional context:|Return JSON now:)$/gm, '')
    .trim()
}

/** The fields that have a value already, under a heading that says so. */
const filledFields = /^Already filled.*:\n(?:- .*\n?)*/m

/** The schema lies between its braces. */
function schemaOf(request: string): { start: number; end: number } {
  // If the word "schema" is missing, search gives -1 and indexOf starts from the beginning, so the
  // first brace of the request counts.
  const start = request.indexOf('{', request.search(/schema/i))
  let depth = 0
  for (let end = start; end < request.length; end++) {
    if (request[end] === '{') depth++
    // The depth goes down only at a closing brace. In `{ "camera": { "angle": string } }` it runs
    // 1, 2, 1, 0, and the last brace ends the schema, not the one that closes the camera.
    if (request[end] === '}' && --depth === 0) return { start, end }
  }
  return { start, end: request.length }
}

export interface SchemaFacts {
  /** Who the request speaks of. */
  people: readonly KnownRecord[]
  items: readonly string[]
  sentences: readonly string[]
  random: Random
}

/**
 * An answer in the form of a schema like `{ "style": string, "camera": { "angle": string } }`, without the fields that are
 * filled already, nor those about which nothing is known.
 */
export function filledSchema(request: string, { random, people, items, sentences }: SchemaFacts): string {
  const { start, end } = schemaOf(request)
  // Names are kept with their path, as in "camera.angle", because fill compares them with place
  // and key joined.
  const filled = new Set(
    Array.from((filledFields.exec(request)?.[0] ?? '').matchAll(/^- ([\w.]+):/gm), ([, name]) => name),
  )
  // Leaving out the schema and the filled fields keeps their wording from being read as the hour,
  // weather or mood of the scene.
  const told = plainText(toldBeside(request))
  const [hour, weather, mood] = [findFirst(hours, told), findFirst(weathers, told), moodIn(told)]
  const setting = findFirst<Setting>(settings, told)
  // Later entries override earlier ones, so what the request tells goes before the usual choices.
  // An hour, for instance, replaces the whole list for lighting.
  const fitting: Record<string, Choices | undefined> = {
    ...usual,
    ...(hour && { lighting: lightAt[hour] }),
    ...(weather && seenIn[weather] && { effects: seenIn[weather] }),
    ...(mood && { mood: moods[mood] }),
    background: (setting && behind[setting]) ?? ['Softly out of focus'],
  }
  // A key listed here with an undefined value means that nothing is known, and its field is left
  // out of the answer. It must not be dropped from the object, or valueOf would put a general
  // phrase in its place.
  const about: Record<string, string | undefined> = {
    characters: people.length > 0 ? people.slice(0, 2).map(asSeen).join('; ') : undefined,
    items: items.length > 0 ? items.join(', ') : undefined,
    name: people[0]?.name,
    title: sentences[0]?.split(' ').slice(0, 5).join(' '),
    description: sentences.slice(0, 2).join(' ') || undefined,
  }
  // A key that no list knows gets the first sentence. Only the key counts here and not its path,
  // so "angle" has the same choices at any depth.
  const valueOf = (key: string): string | undefined =>
    key in about ? about[key] : pick(random, fitting[key] ?? [sentences[0] ?? 'As the scene suggests'])
  const fill = (text: string, place = ''): Record<string, unknown> => {
    const result: Record<string, unknown> = {}
    // A type is either a word such as `string[]` or a block in braces that holds no further
    // braces. For `"camera": { "angle": string }` the key is camera and the block is filled in the
    // next call.
    for (const { 1: key = '', 2: type = '' } of text.matchAll(/"(\w+)"\s*:\s*(\{[^{}]*\}|[\w[\]]+)/g)) {
      // A filled "camera" skips the whole block, a filled "camera.angle" just that field. If all
      // fields of a block are filled, an empty object remains.
      if (filled.has(place + key)) continue
      if (type.startsWith('{')) result[key] = fill(type, `${place}${key}.`)
      else if (key === 'colorPalette') result[key] = pick(random, palettes)
      else if (type.startsWith('number')) result[key] = 1 + Math.floor(random() * 5)
      else if (type.startsWith('bool')) result[key] = true
      else {
        // An empty or missing value leaves the key out. Array types get the single value wrapped
        // in a list.
        const value = valueOf(key)
        if (value) result[key] = /\[\]|array/i.test(type) ? [value] : value
      }
    }
    return result
  }
  return JSON.stringify(fill(request.slice(start + 1, end)), undefined, 2)
}

/** "Tove Aldern, sea-green coat and tall boots". */
const asSeen = ({ name, clothing }: KnownRecord) =>
  clothing ? `${name}, ${clothing.charAt(0).toLowerCase()}${clothing.slice(1)}` : name

const pick = <Value>(random: Random, values: readonly [Value, ...Value[]]): Value =>
  values[Math.floor(random() * values.length)] ?? values[0]
