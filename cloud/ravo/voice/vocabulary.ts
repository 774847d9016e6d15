import { colourNames } from '@/cloud/artists/pictures/words/colours'
import type { Vocabulary as PictureWords } from '@/cloud/artists/pictures/words/find-words'
import { hours, weathers } from '@/cloud/artists/pictures/words/light'
import { garmentWords, hatWords } from '@/cloud/artists/pictures/words/looks'
import { landmarks } from '@/cloud/artists/pictures/words/settings'
import { animals, roles, things } from '@/cloud/artists/pictures/words/subjects'
import { namesOf } from '@/cloud/artists/talk/names'
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { en } from '@/cloud/artists/texts/phrases/en'
import { ravoSuggestions } from '@/frontend/lib/ravo/chat/context-suggestions'
import type { LikelySentence } from './language-model'
import { beginnings, saidToCharacters, saidToRavo } from './said-to-ravo'
import { spokenWords } from './spoken-words'
import { usualActs, usualDoings, usualNames, usualQualities, usualThings } from './usual-words'

/** With whom somebody talks, and of what. */
export interface Topic {
  partner: 'ravo' | 'character'
  known: Known[]
}

/** Whoever or whatever has a name. */
export interface Known {
  kind: string
  name: string
  description: string
  script: string
}

/** What is said in a talk. */
interface Vocabulary {
  /** Sentences as they sound, from which the recogniser learns which word follows which. */
  sentences: LikelySentence[]
  /** How names and whole questions are written, by how they sound. */
  written: Map<string, string>
}

/** Beyond these, words only make each other harder to tell apart, and listening slow. */
const mostSentences = 1500
const mostTurns = 500

export function vocabularyOf({ partner, known }: Topic): Vocabulary {
  const written = new Map<string, string>()
  const write = (text: string) => {
    const words = spokenWords(text)
    if (words.length > 0 && !written.has(words.join(' '))) written.set(words.join(' '), text)
    return words
  }
  write('Ravo')
  const named = (...kinds: string[]) =>
    known
      .filter(({ kind }) => kinds.length === 0 || kinds.includes(kind))
      .flatMap(({ kind, name }) => (kind === 'character' ? namesOf(name) : [name]))
      .map(write)
  const thing = [
    ...wordsOf(roles, animals, things, landmarks, garmentWords, hatWords),
    ...usualThings.map(spokenWords),
  ]
  const fillers: Record<string, string[][]> = {
    known: named(),
    character: named('character'),
    place: named('place'),
    item: named('item'),
    story: named('movie', 'book', 'scene', 'chapter'),
    new: [...`${en.women} ${en.men}`.split(' '), ...usualNames].map(write),
    thing,
    things: thing.map((words) => spokenWords(`${words.join(' ')}s`)),
    quality: [...wordsOf(colourNames), ...usualQualities.map(spokenWords)],
    scenery: wordsOf(weathers, hours),
    does: usualDoings.map(spokenWords),
    act: usualActs.map(([act = '']) => spokenWords(act)),
    acts: usualActs.map(([, acts = '']) => spokenWords(acts)),
    acted: usualActs.map(([, , acted = '']) => spokenWords(acted)),
    relation: ['on', 'in', 'at', 'under', 'behind', 'near', 'beside', 'in front of'].map(spokenWords),
    most: ['oldest', 'youngest', 'strongest', 'most important', 'most dangerous', 'main'].map(spokenWords),
    number: ['one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten'].map(spokenWords),
    kinds: ['characters', 'places', 'items', 'movies', 'books', 'scenes', 'chapters'].map(spokenWords),
  }

  const phrases = partner === 'ravo' ? saidToRavo : saidToCharacters
  const openings = partner === 'ravo' ? beginnings : []
  const questions = partner === 'ravo' ? ravoSuggestions().map(write) : []
  const told = known
    .flatMap(({ description, script }) => [...sentencesOf(description), ...sentencesOf(script)])
    .slice(0, mostSentences)
  const sentences = [
    ...phrases.flatMap((phrase, place) => filledIn(phrase, place, fillers)),
    // That "can you" is followed by "draw" is enough to know, whomever it is about.
    ...phrases.flatMap((phrase, place) =>
      openings.flatMap((opening) => filledIn(`${opening} ${phrase}`, place, fillers, 1)).map(rare),
    ),
    ...questions.map((words) => ({ words, weight: 1 })),
    ...told.map((sentence) => ({ words: spokenWords(sentence), weight: 0.1 })),
  ]
  return { sentences: sentences.filter(({ words }) => words.length > 0), written }
}

const rare = ({ words }: LikelySentence): LikelySentence => ({ words, weight: 0.05 })

/** The English words of pictures: those that stand before the first slash. */
function wordsOf(...lists: PictureWords<string>[]): string[][] {
  return lists
    .flatMap((list) => Object.values(list))
    .flatMap((words) => (words.split(' / ')[0] ?? '').split(', '))
    .filter((word) => /^[a-z' ]+\.?$/i.test(word))
    .map(spokenWords)
}

/**
 * A phrase with the names that its slots may hold, which take turns. Of long lists each phrase takes another part:
 * together they say it all.
 */
function filledIn(
  phrase: string,
  place: number,
  fillers: Record<string, string[][]>,
  most = mostTurns,
): LikelySentence[] {
  const parts = phrase.split(/[{}]/).map((part, index) => {
    if (index % 2 === 0) return [spokenWords(part)]
    const names = fillers[part] ?? []
    // In an empty world, somebody may be made while people talk.
    return names.length > 0 ? names : (fillers.new ?? [])
  })
  const times = Math.min(most, Math.max(...parts.map(({ length }) => length)))
  return Array.from({ length: times }, (_, turn) => ({
    words: parts.flatMap((ways) => ways[(place * times + turn) % ways.length] ?? []),
    // "Yes" and "tell me more" are said every day.
    weight: (times > 1 ? 1 : 4) / times,
  }))
}
