import type { Character } from '@/frontend/lib/entities/entity-records'
import { inFirstPerson } from './first-person'
import { languageOf, tellingWords } from './languages'
import { phrases } from './phrases'
import { type CommonQuestion, commonQuestionsIn } from './questions'
import { sentencesOf } from './sentences'
import { spokenAs, wayOfSpeaking } from './way-of-speaking'

export interface Said {
  role: string
  content: string
}

/** What a character answers to the last thing that was said: what their story tells about it, in their own manner. */
export function answerInCharacter(character: Character, talk: readonly Said[]): string {
  const question = talk.at(-1)?.content ?? ''
  const answers = talk.filter(({ role }) => role === 'assistant').map(({ content }) => content)
  const phrase = (name: keyof typeof phrases) =>
    phrases[name][languageOf(question)].replace('{0}', character.name)
  const way = wayOfSpeaking(character)
  const asked = commonQuestionsIn(question)
  const say = (sentences: readonly string[]) =>
    spokenAs(way, sentences, answers.length === 0 || asked.includes('mood') ? way.mood : '')

  const isSecret = secretsOf(character)
  if (isSecret(question)) return say([phrase('secret')])

  const aboutThemselves = asked
    .flatMap((subject) => [
      ...(subject === 'name' ? [phrase('introduction')] : []),
      ...sentencesOf(fieldFor(character, subject)).map((sentence) => ofThemselves(character, sentence)),
      ...(subject === 'mood' ? [phrase('andYou')] : []),
    ])
    .filter((sentence) => !isSecret(sentence))
  if (aboutThemselves.length > 0) return say(aboutThemselves)

  const known = whatTheyTell(character).filter((sentence) => !isSecret(sentence))
  const lately = answers.slice(-2).join('\n')
  const isNew = (sentence: string) => !lately.includes(bare(sentence))
  const goOnFrom = (first: string) => {
    const at = known.indexOf(first)
    return known.slice(at, at + way.sentences).filter(isNew)
  }
  const near = nearest(known, question, character.name)
  const answer = near.find(isNew)
  if (answer) return say(goOnFrom(answer))
  // Asked once more, people say the same once more.
  if (near[0]) return say([near[0]])

  const isAboutSomething = tellingWords(question, character.name).size > 0
  if (answers.length === 0 && !isAboutSomething) return say([phrase('introduction')])

  // "And then?" names nothing: the story goes on where it was.
  const last = known.findLastIndex((sentence) => answers.at(-1)?.includes(bare(sentence)))
  const next = [...known.slice(last + 1), ...known].find(isNew)
  const isUnanswered = isAboutSomething && /[?？]/.test(question)
  if (!next || isUnanswered) return say([phrase('unknown'), ...(next ? [next] : [])])
  return say(goOnFrom(next))
}

const fieldFor = (character: Character, subject: CommonQuestion): string | undefined =>
  ({
    name: character.occupation,
    mood: character.current_state,
    wish: character.motivation,
    fear: character.fear,
    work: character.occupation,
    age: character.age_range,
  })[subject]

function whatTheyTell(character: Character): string[] {
  return [character.description, character.ai_profile?.memory_notes]
    .flatMap(sentencesOf)
    .map((sentence) => ofThemselves(character, sentence))
}

function ofThemselves({ name, gender, description }: Character, sentence: string): string {
  if (languageOf(sentence) !== 'en') return sentence
  const count = (word: RegExp) => description?.match(word)?.length ?? 0
  const known = gender === 'female' || gender === 'male' ? gender : undefined
  const [she, he] = [count(/\b(she|her)\b/gi), count(/\b(he|him|his)\b/gi)]
  return inFirstPerson(sentence, name, known ?? (she > he ? 'female' : he > she ? 'male' : undefined))
}

/**
 * Tells whether a text comes near to what a character never reveals. Better they keep silent about too much: one word
 * that their story seldom uses is enough, or two that it often does.
 */
function secretsOf({ name, description, ai_profile: profile }: Character): (text: string) => boolean {
  const secrets = sentencesOf(profile?.forbidden_knowledge).map((secret) => tellingWords(secret, name))
  const story = sentencesOf(description).map((sentence) => tellingWords(sentence))
  const isUsual = (word: string) => story.filter((words) => words.has(word)).length > 1
  return (text) => {
    const words = tellingWords(text)
    return secrets.some((secret) => {
      const shared = sharedWords(secret, words)
      return shared.length > 1 || shared.some((word) => !isUsual(word))
    })
  }
}

/** The sentences that share words with a text, those with the rarest words first. */
function nearest(sentences: readonly string[], text: string, name: string): string[] {
  const wanted = tellingWords(text, name)
  const words = sentences.map((sentence) => tellingWords(sentence))
  const rarity = (word: string) =>
    Math.log(1 + sentences.length / words.filter((others) => others.has(word)).length)
  return sentences
    .map((sentence, index) => ({
      sentence,
      nearness: sharedWords(wanted, words[index]).reduce((sum, word) => sum + rarity(word), 0),
    }))
    .filter(({ nearness }) => nearness > 0)
    .sort((a, b) => b.nearness - a.nearness)
    .map(({ sentence }) => sentence)
}

const sharedWords = (some: ReadonlySet<string>, others: ReadonlySet<string> = new Set()) =>
  [...some].filter((word) => [...others].some((other) => isLike(word, other)))

/** "Lampen" and "lamplight" are about a lamp. */
const isLike = (one: string, other: string) =>
  one === other ||
  (Math.min(one.length, other.length) > 3 && (one.startsWith(other) || other.startsWith(one)))

/** A manner of speaking changes how sentences end. */
const bare = (sentence: string) => sentence.replace(/[.!?…。]+$/, '')
