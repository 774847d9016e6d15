export type Mood = 'dark' | 'sad' | 'funny' | 'hopeful' | 'tense' | 'romantic'

/**
 * What texts are made of where nobody has told more. `{name}` is a person of the story, `{other}` a second one, and
 * `{topic}` what somebody asked for, as it stands behind "about". No line says whether they are women or men.
 */
export interface Phrasebook {
  /** Given names, separated by blanks. */
  women: string
  men: string
  families: string
  /** The beginnings and the ends of names of places, separated by bars. */
  places: readonly [string, string]
  items: readonly string[]
  /** Two of them make a title: "The Tide and the Lantern". */
  things: readonly string[]
  and: string
  /** "{name} is {topic}", where that is "a baker who can't sleep". */
  is: string
  about: readonly string[]
  /** Adds something to a text. */
  notices: string
  /** Begins a talk. */
  talkOf: string
  /** What may be said of any person, place, thing or world. */
  character: readonly string[]
  place: readonly string[]
  item: readonly string[]
  universe: readonly string[]
  /** What may happen next, told as it happens, and told later. */
  present: readonly string[]
  past: readonly string[]
  /** Words by which a text that tells it later is known. */
  isPast: RegExp
  /** What two people say in turn. */
  talk: readonly string[]
  shots: readonly string[]
  /** Panels with their headings. */
  panels: readonly (readonly [title: string, action: string])[]
  moods: Record<Mood, readonly string[]>
  /** What can be seen, heard or smelled anywhere. Without verbs, they go with any tense, as the moods do. */
  details: readonly string[]
  /** Others and places of the same world, each with something to add. */
  ties: readonly string[]
}
