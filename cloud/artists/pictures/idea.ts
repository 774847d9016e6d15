import { labelSpeakers } from '@/frontend/lib/writing/texts/dialogue-lines'
import { type Chance, hash, randomFrom } from '../random'
import { backgroundOf } from './background'
import { light } from './colour'
import { describe, type Named, type ToldNoun } from './described'
import type { Person } from './figures/person'
import { type Known, spokenNames } from './known'
import type { Colour } from './render/mesh'
import { nounsAt, touchesOf } from './site'
import { isBesideBuilding, surroundings, whatOf } from './surroundings'
import { type ColourName, colourNames, colourOf } from './words/colours'
import { findAll, findFirst, plainText, type Vocabulary } from './words/find-words'
import { type Hour, hours, type Mood, moods, type Weather, weathers } from './words/light'
import { featureWords } from './words/looks'
import { type Noun, nounsOf } from './words/nouns'
import { peopleOf, type Who } from './words/people'
import { poses, type Seat, seats } from './words/poses'
import type { Landmark, Setting } from './words/settings'
import { type Angle, angles, type Framing, framings, type Style, styles } from './words/style'
import { type Animal, animals as animalWords, type Role, type Thing } from './words/subjects'
import { tokenOf, tokens } from './words/tokens'
import { type Touch, touches } from './words/touches'

/** What a picture is to show, as far as the words tell. */
export interface Idea {
  /** The words themselves, small and plain, for whoever looks for more in them. */
  text: string
  /** Those of the wish alone, without what was told about the subject. */
  wish: string
  settings: Setting[]
  people: Who[]
  /** Of all people; the first calling is the main one. */
  roles: Role[]
  animals: Animal[]
  things: Thing[]
  landmarks: Landmark[]
  /** How each animal, thing and landmark is described. */
  named: Partial<Record<Animal | Thing | Landmark | Setting, Named<unknown>>>
  touches: Touch[]
  /** What somebody sits or lies on. */
  seat?: Seat
  hour: Hour
  weather: Weather
  moods: Mood[]
  style?: Style
  framing?: Framing
  angle?: Angle
  /** Colours that are asked for as a palette. */
  palette: Colour[]
  /** Nobody is about, also where one would expect people. */
  isDeserted?: boolean
  random: Chance
  /** Id of the known place at which all this is. */
  place?: string
  /** Where chance stood when the place and what stands there were built. */
  built: Partial<Record<Landmark | Setting, number>>
  /** The hour at which they were, if it was another one. */
  builtAt?: Hour
  /** Those whom the picture shows, once they are drawn. */
  drawn: Person[]
}

/** Requests for a character, place or thing tell about it before they say what is wanted. */
const parts = /^Context — (\w+):\n([\s\S]*?)\n\nUser intent:\n([\s\S]*)$/

/** Lines about the sound of a clip, with the rules that go with them. Nobody sees the ship of which somebody speaks. */
const heard =
  /^(AUDIO|Voice:|Music:|Sound:|Spoken words:|SPOKEN SCRIPT|SPEECH RULE|PRODUCTION DIRECTIONS|Say only|No speech,).*$/gm

/** How the camera moves shows nothing: neither a crane nor an orbit. */
const filmed = /^The camera movement:.*$|(?<=^|[.!?] )(?:[\w-]+ ){1,4}camera movement/gm

/** "**MILO:** You said June." Whatever is said or told in a panel stands in its bubbles. */
const spoken = /^\*\*([^*\n]+)[:：]\*\*.*$/gm

/** "Jory reads: “For Mira, at the lighthouse.”" Neither she nor it is to be seen. */
const quoted = new RegExp(`(${tokens.source}[^!?:：\\n]{0,40}[:：,]\\s*)["“„«「][^"”“»」\\n]*`, 'g')

/** How the page editor asks for the picture of a panel. What it shows stands in the wish. */
const panelOrder =
  /^(?:Create one clean illustration|Story context:|Target area:|Render only the artwork|Do not render page).*$/gm

/** Longer wishes say in their first sentences what is shown, and then how. */
const longWish = 260

/** No picture shows more than the first pages of a text tell, and the service answers nobody while it reads. */
const mostRead = 10_000

/** Whose face isn't said, but somebody's it is. */
const faces =
  /(?<![a-z])(?:portrait|face|headshot|gesicht|visage|retrato|rostro|ritratto|volto|rosto)(?![a-z])|顔|肖像|ポートレート/

/** "Portrait of Ada, red hair, before a lighthouse" shows somebody, though nobody knows an Ada yet. */
const ofPeopleAlone = { hair: featureWords.hair, beard: featureWords.beard, eyes: featureWords.eyes }

/** Nobody lists geishas, but "a geisha walks" shows one. */
const somebody = /^\W*(?:an?|eine?|une?|una|uma?) [a-z-]+ (.*)/

const readyMade =
  /the selected (?:character|place|item)|the current (?:beat|prompt|scene)|the whole (?:film|universe|story)|one sequence on a|cover illustration that/

/** Their lore tells of a world, not of one moment in it. */
const hasOwnLore = new Set(['character', 'place', 'item', 'universe', 'movie', 'book', 'project'])

/** What is told of these tells when they are seen. */
const hasOwnHour = new Set(['place', 'scene'])

/** `known` are the people, places and things of the story of whom the words may speak. */
export function readIdea(prompt: string, seed: number, take: number, known: readonly Known[] = []): Idea {
  const shown = prompt.replace(heard, '').replace(filmed, '')
  const [, kind = '', context = '', wholeIntent = shown] = parts.exec(shown) ?? []
  const intent = wholeIntent.slice(0, mostRead)
  const told = plainText(context.replace(panelOrder, '').slice(0, mostRead))
  const isPanel = context.search(panelOrder) >= 0
  const wanted = plainText(isPanel ? labelSpeakers(intent) : intent)
  // Ready-made wishes say how to show what they were chosen for, and name much that nobody wants to see.
  const isReadyMade = readyMade.test(wanted)
  const subject = isReadyMade ? (hasOwnLore.has(kind) ? '' : told) : wanted
  const words = withTokens(subject, known).replace(quoted, '$1')
  const said = words.replace(spoken, (_line, speaker: string) => tokens.exec(speaker)?.[0].concat(':') ?? '')
  const mentioned = known.filter((_one, index) => said.includes(tokenOf(index)))
  const wish = isReadyMade ? wanted : words
  const random = randomFrom(`${prompt.trim()}\n${seed}\n${take}`)
  const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(random() * values.length)]!

  const nouns = mainNouns(nounsOf(said), said)
  const everybody = peopleOf(said, nouns, { kind, told, known, mentioned })
  const creatures = creaturesAmong(everybody)
  const people = everybody.filter((who) => !creatures.some((creature) => creature.who === who))
  if (isReadyMade && people[0]) people[0].pose ??= findFirst(poses, wish)
  const place = placeAmong(mentioned, known, nouns)
  const site = place?.site
  const [wished, there] = site ? nounsAt(site, nouns) : [nouns, []]
  const background = backgroundOf(kind, told, [...wished, ...there], people, mentioned)
  const named: ToldNoun[] = [...wished, ...there, ...background]
  const firstOfEach = new Map(named.toReversed().map((noun) => [noun.what, noun])).values()
  /** What the wish doesn't say may follow from what is told about the subject. */
  const either = <Meaning extends string>(vocabulary: Vocabulary<Meaning>): Meaning[] => {
    const found = findAll(vocabulary, wish)
    return (found.length > 0 ? found : findAll(vocabulary, told)).map(({ meaning }) => meaning)
  }

  /** "Beside the castle" is the place's own, in its colour. */
  const inOwnColour = (noun: ToldNoun) => {
    const told = describe(noun, said, nouns)
    return { ...told, colour: told.colour ?? there.find(({ what }) => what === noun.what)?.colour }
  }

  const framing = findFirst(framings, wish)
  const animals = [...new Set([...creatures.map(({ what }) => what), ...whatOf(named, 'animal')])]
  const wantedTouches = findAll(touches, said).map(({ meaning }) => meaning)
  const { things, landmarks, settings } = surroundings({
    named,
    isAlone: people.length === 0,
    isOutside: (noun) =>
      wantedTouches.includes('outside') || (nouns.includes(noun) && isBesideBuilding(said, noun)),
    isOne: (noun) => describe(noun, said, nouns).count === 1,
  })
  const isOfSomebody = findFirst(ofPeopleAlone, said) !== undefined
  if (
    faces.test(said) &&
    people.length + animals.length === 0 &&
    (isOfSomebody || things.length + landmarks.length === 0)
  ) {
    people.push({ callings: ['person'], count: 1, told: wish })
  }
  const isEmpty = [people, animals, things, landmarks, settings].every(({ length }) => length === 0)
  const deed = isEmpty ? findFirst(poses, somebody.exec(said)?.[1] ?? '') : undefined
  if (deed) people.push({ callings: ['person'], count: 1, told: wish, pose: deed })
  const mood = either(moods)
  const wantedWeather = findFirst(weathers, wish)
  // The first pictures of a place follow its lore, and differ in all that it leaves open.
  const lore = site ? '' : kind === 'place' ? told : plainText(place?.told ?? '')
  const kept = site ?? { touches: findAll(touches, lore).map(({ meaning }) => meaning) }
  const found = [...wantedTouches, ...touchesOf(kept, wantedTouches, wantedWeather)]
  const isMild = wantedTouches.some((touch) => ['summer', 'autumn', 'blossom'].includes(touch))
  const usualWeather = isMild ? undefined : findFirst(weathers, lore)
  const weather = wantedWeather ?? usualWeather ?? (site && found.includes('snow') ? 'snow' : undefined)
  // Nobody makes out a face at dusk.
  const usualHour: Hour =
    mood.includes('neon') || mood.includes('dark')
      ? 'night'
      : found.includes('blossom') || wish.includes('storybook')
        ? 'day'
        : pick(['dawn', 'day', 'sunset', 'sunset', people.length + animals.length > 0 ? 'day' : 'dusk'])
  return {
    text: `${wish}\n${told}`,
    wish,
    settings,
    people,
    roles: people.flatMap(({ callings }) => callings),
    animals,
    things,
    landmarks,
    named: {
      ...(site?.lamps && { lantern: { what: 'lantern', count: 2, colour: site.lamps, at: wish.length } }),
      ...Object.fromEntries(Array.from(firstOfEach, (noun) => [noun.what, inOwnColour(noun)])),
      ...Object.fromEntries(creatures.map((creature) => [creature.what, creature])),
    },
    touches: found,
    seat: people.length + animals.length > 0 ? findFirst(seats, said) : undefined,
    hour: findFirst(hours, wish) ?? (hasOwnHour.has(kind) ? findFirst(hours, told) : undefined) ?? usualHour,
    weather: weather ?? (mood.includes('dark') ? 'fog' : mood.includes('neon') ? 'rain' : 'clear'),
    moods: mood,
    style: findFirst(styles, wish),
    framing,
    angle: findFirst(angles, wish),
    palette: paletteOf(wish),
    random,
    place: site && place?.id,
    built: { ...site?.built },
    builtAt: site?.builtAt,
    drawn: [],
  }
}

/** The one that is named. On its own page, a place is also what it was while the wish names no other. */
function placeAmong(mentioned: readonly Known[], known: readonly Known[], nouns: readonly Noun[]) {
  const isOpen = !nouns.some(({ kind }) => kind === 'setting' || kind === 'landmark')
  return (
    mentioned.find(({ kind }) => kind === 'place') ??
    known.find(({ kind, isMain }) => kind === 'place' && isMain && isOpen)
  )
}

/** Whether it shows the one for whom it is made, and nobody else. */
export function isPortrait({ people, animals, named, framing }: Idea): boolean {
  const beings = [...people, ...animals.map((animal) => ({ count: named[animal]?.count ?? 1 }))]
  return framing !== 'wide' && beings.length === 1 && beings[0]?.count === 1
}

/** Characters may be animals, as their species says. Their coats are as lasting as anybody's looks. */
function creaturesAmong(people: readonly Who[]): (Named<Animal> & { who: Who })[] {
  return people.flatMap((who) => {
    const { known, pose } = who
    const what = known?.species && findFirst(animalWords, plainText(known.species))
    if (!what) return []
    const coat = findFirst(colourNames, plainText(`${known.hair}. ${known.skin}`))
    const colour = coat ?? (manyColoured.has(what) ? coats[hash(known.id) % coats.length] : undefined)
    return [{ who, what, count: 1, colour, pose, at: 0 }]
  })
}

const manyColoured = new Set<Animal>(['cat', 'dog', 'horse', 'rabbit', 'bird'])
const coats: ColourName[] = ['brown', 'grey', 'white', 'black', 'gold']

/** Names stand for who bears them, not for what they mean: Robin is no bird, and Mrs Hall no room. */
function withTokens(words: string, known: readonly Known[]): string {
  return known.reduce((text, one, index) => {
    const anyName = spokenNames(one)
      .map((name) => plainText(name).replace(/[^\p{L}\p{N} ]/gu, '.'))
      .join('|')
    if (!anyName) return text
    // "Miras Hand" is Mira's.
    const named = new RegExp(`(?<![a-z])(?:${anyName})(s?)(?![a-z])`, 'g')
    return text.replace(named, (_name, own: string) => tokenOf(index) + (own && "'s"))
  }, words)
}

function mainNouns(nouns: Noun[], wish: string): Noun[] {
  const isSubject = ({ kind }: Noun) => kind === 'role' || kind === 'animal' || kind === 'thing'
  const first = nouns.find(isSubject)
  if (!first || wish.length < longWish) return nouns
  const end = /[.;\n]/.exec(wish.slice(first.at))?.index ?? wish.length
  return nouns.filter((noun) => !isSubject(noun) || noun.at < first.at + end)
}

/** "Color palette: #1a2b3c, teal" and "in teal and orange tones". */
function paletteOf(text: string): Colour[] {
  const written = Array.from(text.matchAll(/#[0-9a-f]{6}/g), ([hex]) => light(hex))
  const tones = /([\w ,&-]{0,40})(?:palette|tones|tinted|colou?r grade)([:\w ,&-]{0,40})/.exec(text)
  const named = tones ? findAll(colourNames, `${tones[1]} ${tones[2]}`) : []
  return [...written, ...named.map(({ meaning }) => colourOf(meaning))]
}
