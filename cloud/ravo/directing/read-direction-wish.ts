import { tellingWords } from '@/cloud/artists/talk/languages'
import { type Technique, type TechniqueDirection, techniques } from '@/cloud/films/shots/technique-catalogue'
import { choicesIn, joinDirections, type PresentView } from './direction-choices'
import { directionOfFeeling } from './feelings'

/** How somebody wants a shot to be filmed. */
export interface DirectionWish {
  direction: TechniqueDirection
  /** The slugs of the techniques that were named. */
  techniques: string[]
  /** What it does to a feeling that was asked for. */
  why?: string
}

export interface ReadDirection extends DirectionWish {
  /** What is to stay as it is, whatever was proposed of it. */
  keeps: (keyof TechniqueDirection)[]
  /** A technique that relates several shots. */
  relating?: Technique
}

const longestWish = 2000

const joints = /[.;!?\n]+|,\s*(?:and|but)?\s*|\s+(?:and|but|then|while)\s+/

/** What a message says of framing, angle, lens, movement and light. Empty where it says nothing of them. */
export function readDirectionWish(message: string, now: PresentView = {}): ReadDirection {
  const read: ReadDirection = { direction: {}, techniques: [], keeps: [] }
  for (const clause of message.slice(0, longestWish).split(joints)) {
    const said = plainly(clause).replace(denied, '')
    if (keeping.test(said)) {
      read.keeps.push(...members.filter((member) => memberWords[member].test(said)))
      continue
    }
    const named = techniques.filter(({ name }) => hasWords(said, plainly(name)))
    read.relating ??= named.find(({ applicable_layers }) => !applicable_layers.includes('direct'))
    // "Slow push" is more than the words "slow" and "push".
    const rest = named.reduce((text, { name }) => text.replace(plainly(name), ' '), said)
    const choices = [...named.map(({ direction }) => direction), choicesIn(rest, now)]
    read.techniques.push(
      ...named.flatMap(({ slug, applicable_layers }) => (applicable_layers.includes('direct') ? slug : [])),
    )
    read.direction = choices.reduce(joinDirections, read.direction)
  }
  // What is said of the camera counts more than how the shot should feel.
  const isSaid = Object.keys(read.direction).length > 0
  return isSaid
    ? read
    : { ...read, ...directionOfFeeling(plainly(message.slice(0, longestWish)).replace(denied, '')) }
}

/** What such a wish says besides, and nobody carries out: "from above with smoke and a red scarf". */
export function unreadParts(message: string): string[] {
  if (readDirectionWish(message).why) return []
  return message
    .slice(0, longestWish)
    .split(joints)
    .flatMap((clause) => clause.split(/\s+(?:with|in (?=an? |some |the ))\s*/))
    .map((part) => part.trim())
    .filter((part) => {
      const read = readDirectionWish(part)
      const words = tellingWords(plainly(part).replace(denied, ''), '', 'en')
      return (saysNothing(read) || read.why) && [...words].some((word) => !usual.has(word))
    })
}

/** Around what is wished for, these say nothing. */
const usual = tellingWords(
  'film shoot make use try show set give let frame camera shot view lens light scene bit little thanks please want need see look feel this preview change apply direction propose proposal explain',
  '',
  'en',
)

export const saysNothing = ({ direction, relating, keeps }: ReadDirection) =>
  Object.keys(direction).length === 0 && !relating && keeps.length === 0

const memberWords: Record<keyof TechniqueDirection, RegExp> = {
  framing: /\bframing|\bframed|\bshot size|\bdistance/,
  angle: /\bangle/,
  lens: /\blens|\bfocus|\bfocal/,
  movement: /\bmov(?:e|es|ing|ement)\b|\bcamera (?:still|work)|\bpush|\bpan\b/,
  composition: /\bcomposition|\bbalance/,
  lighting: /\blight|\bcontrast|\bshadows?\b/,
}
const members = Object.keys(memberWords) as (keyof TechniqueDirection)[]

/** "No close-up", "rather than a low angle". Whoever wants no movement wishes for a still camera. */
const denied =
  /\b(?:instead of|rather than|(?<!why )not\b|(?:no|never|without)\b(?! (?:camera )?mov\w+| (?:chang|touch|alter))|don't\b(?! (?:move the camera|change|touch|alter))).*$/

const keeping =
  /\b(?:keep|leave)\b.*\b(?:as (?:it )?(?:is|are)|alone|the same|unchanged)\b|\b(?:don't|do not|without|not) (?:change|changing|touch|touching|alter|altering)\b|^ *(?:keep|leave) (?:my|the|its|this) \w+ *$/

/** Names are written with and without hyphens. */
const plainly = (text: string) =>
  text
    .toLowerCase()
    .replace(/[’‘]/g, "'")
    .replace(/[\s-]+/g, ' ')
    .trim()

const hasWords = (text: string, words: string) =>
  ` ${text.replace(/[^\p{L}\p{N}' ]/gu, ' ')} `.includes(` ${words} `)
