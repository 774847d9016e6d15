import { randomFrom, type Random } from '../random'
import { light } from './colour'
import type { Colour } from './render/mesh'
import { type ColourName, colourNames, colourOf } from './words/colours'
import { findAll, findFirst, plainText } from './words/find-words'
import { type Hour, hours, type Mood, moods, type Weather, weathers } from './words/light'
import { type Landmark, landmarks, type Setting, settings } from './words/settings'
import { type Angle, angles, type Framing, framings, type Style, styles } from './words/style'
import { type Animal, animals, type Role, roles, type Thing, things } from './words/subjects'

/** What a picture is to show, as far as the words tell. */
export interface Idea {
  /** The words themselves, small and plain, for whoever looks for more in them. */
  text: string
  /** Those of the wish alone, without what was told about the subject. */
  wish: string
  settings: Setting[]
  landmarks: Landmark[]
  /** The first is the main one. */
  roles: Role[]
  animals: Animal[]
  things: Thing[]
  hour: Hour
  weather: Weather
  moods: Mood[]
  style?: Style
  framing?: Framing
  angle?: Angle
  /** In the order of the text. */
  colours: ColourName[]
  /** Colours that are asked for as a palette. */
  palette: Colour[]
  random: Random
}

/** Requests for a character, place or thing tell about it before they say what is wanted. */
const parts = /^Context — (\w+):\n([\s\S]*?)\n\nUser intent:\n([\s\S]*)$/

/** Lines about the sound of a clip, with the rules that go with them. Nobody sees the ship of which somebody speaks. */
const heard =
  /^(AUDIO|Voice:|Music:|Sound:|Spoken words:|SPOKEN SCRIPT|SPEECH RULE|PRODUCTION DIRECTIONS|Say only|No speech,).*$/gm

/** Who could be anybody. */
export const anybody: ReadonlySet<Role> = new Set<Role>(['woman', 'man', 'person', 'child', 'elder'])

export function readIdea(prompt: string, seed: number, take: number): Idea {
  const shown = prompt.replace(heard, '')
  const [, kind = '', context = '', intent = shown] = parts.exec(shown) ?? []
  const [wanted, told] = [plainText(intent), plainText(context)]
  const random = randomFrom(`${prompt.trim()}\n${seed}\n${take}`)
  const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(random() * values.length)]!
  /** What the wish doesn't say may follow from what is told about the subject. */
  const all = <Meaning extends string>(vocabulary: Readonly<Record<Meaning, string>>) => {
    const found = findAll(vocabulary, wanted)
    return (found.length > 0 ? found : findAll(vocabulary, told)).map(({ meaning }) => meaning)
  }

  const subjects = {
    roles: kind === 'place' ? findAll(roles, wanted).map(({ meaning }) => meaning) : all(roles),
    animals: all(animals).filter((animal) => animal !== 'bird' || !/(?<![a-z])bird.?s.?eye/.test(wanted)),
    things: kind === 'place' ? [] : all(things),
  }
  const framing = findFirst(framings, wanted)
  const isPortrait = framing === 'close' && subjects.things.length === 0
  if ((kind === 'character' || isPortrait) && subjects.roles.length === 0 && subjects.animals.length === 0) {
    subjects.roles.push('person')
  }
  // "An old woman" names an age and a sex; a calling says more than both.
  subjects.roles.sort((a, b) => Number(anybody.has(a)) - Number(anybody.has(b)))
  if (kind === 'item') subjects.roles = []

  const mood = all(moods)
  const weather = findFirst(weathers, wanted) ?? (kind === 'place' ? findFirst(weathers, told) : undefined)
  const usualHour: Hour =
    mood.includes('neon') || mood.includes('dark')
      ? 'night'
      : pick(['dawn', 'day', 'sunset', 'sunset', 'dusk'])
  return {
    text: `${wanted}\n${told}`,
    wish: wanted,
    settings: all(settings),
    landmarks: all(landmarks),
    ...subjects,
    hour: findFirst(hours, wanted) ?? (kind === 'place' ? findFirst(hours, told) : undefined) ?? usualHour,
    weather: weather ?? (mood.includes('dark') ? 'fog' : mood.includes('neon') ? 'rain' : 'clear'),
    moods: mood,
    style: findFirst(styles, wanted),
    framing,
    angle: findFirst(angles, wanted),
    colours: all(colourNames),
    palette: paletteOf(wanted),
    random,
  }
}

/** "Color palette: #1a2b3c, teal" and "in teal and orange tones". */
function paletteOf(text: string): Colour[] {
  const written = Array.from(text.matchAll(/#[0-9a-f]{6}/g), ([hex]) => light(hex))
  const tones = /([\w ,&-]{0,40})(?:palette|tones|tinted|colou?r grade)([:\w ,&-]{0,40})/.exec(text)
  const named = tones ? findAll(colourNames, `${tones[1]} ${tones[2]}`) : []
  return [...written, ...named.map(({ meaning }) => colourOf(meaning))]
}
