/*
 * Answers the last thing said by trying one kind of reply after another and returning the first
 * that fits. The order matters: name and plain facts come first, then the refusal to speak of a
 * secret, then mood, memories, courtesies, going on with the story and at last not knowing.
 * Nothing is stored between calls, so what was already told is read from the earlier answers in
 * the talk. Nearly every reply is put together from memories and phrases and then passed through
 * inManner.
 */
import type { Character } from '@/frontend/lib/records/entity-records'
import { aboutMyself } from './about-myself'
import { languageOf, tellingWords } from './languages'
import { type Memory, memoriesOf, type Surroundings } from './memory'
import { nearest } from './nearest'
import { inOtherWords } from './other-words'
import { type PhraseName, phrases } from './phrases'
import { answersQuestion, commonQuestionsIn, courtesyIn, isAsking, wantsMore } from './questions'
import { secretsOf } from './secrets'
import { inManner, wayOfSpeaking } from './way-of-speaking'

/**
 * Only "user" and "assistant" are told apart. An entry with another role joins neither list, but
 * as the last one it is still taken for the question.
 */
export interface Said {
  role: string
  content: string
}

/** What a character answers to the last thing that was said: what their story tells about it, in their own manner. */
export function answerInCharacter(character: Character, talk: readonly Said[], world: Surroundings): string {
  const question = talk.at(-1)?.content ?? ''
  const answers = talk.filter(({ role }) => role === 'assistant').map(({ content }) => content)
  const asked = talk.filter(({ role }) => role === 'user').map(({ content }) => content)
  // The newest question counts first, and older ones, then the story, only break ties. A bare
  // "Anton?" has no small words, so the question before it decides.
  const language = languageOf(...asked.toReversed(), character.description ?? '')
  const lately = answers.slice(-4).join('\n')
  const phrase = (name: PhraseName, about = '') => {
    const ways: readonly string[] = phrases[name][language]
    // Only the words before {0} are compared, without their end marks, because what fills the gap
    // varies and the manner may change the ending.
    const fresh = ways.find((way) => !lately.includes(bare(way.replace(/\{0\}.*/, ''))))
    // With no fresh wording left they take turns: after five answers, three ways give 5 % 3 = 2,
    // the third. The function keeps a "$&" in the inserted text from being read as a pattern.
    return (fresh ?? ways[answers.length % ways.length] ?? '').replace('{0}', () => about)
  }

  const secrets = secretsOf(character)
  const way = wayOfSpeaking(character)
  const common = commonQuestionsIn(question)
  const isFirst = answers.length === 0
  const mood = (isFirst || common.includes('mood')) && !secrets.isNear(way.mood) ? way.mood : ''
  const say = (...sentences: string[]) => inManner(way, sentences, mood)
  const tell = (memories: readonly Memory[]) => {
    const text = memories.map((memory) => memory.text).join(' ')
    // The first memory can speak for all, since goOnFrom only joins sentences of one paragraph,
    // which share their isHearsay.
    return memories[0]?.isHearsay ? phrase('quoted', text) : text
  }
  const askBack = (name: PhraseName) => (way.asksBack && answers.length % 2 === 0 ? [phrase(name)] : [])

  // Secrets are left out while the memories are built, so the steps below tell a memory without
  // checking it again.
  const memories = memoriesOf(character, world, secrets)
  const own = memories.filter(({ of }) => of === 'self')
  const isNew = ({ text }: Memory) => !answers.some((answer) => answer.includes(bare(text)))
  /** A memory, and what goes on from it for as long as it wasn't told yet. */
  const goOnFrom = (first: Memory) => {
    // indexOf compares objects, so the first memory must come from this very list and not be a
    // copy.
    const next = memories.slice(memories.indexOf(first) + 1)
    const end = next.findIndex((memory) => !memory.goesOn || !isNew(memory))
    // The first is told even if it was told before. An end of -1 means that everything after it
    // goes on, so nothing is cut but by the limit of sentences.
    return [first, ...next.slice(0, end < 0 ? undefined : end)].slice(0, way.sentences)
  }

  if (common.includes('name')) {
    return say(
      phrase('introduction', character.name),
      tell(own[0] ? goOnFrom(own[0]) : []),
      ...askBack('andYou'),
    )
  }
  // If secrets remove all of these sentences, the question isn't settled here and falls through to
  // the steps below.
  const aboutThemselves = common
    .flatMap((asked) => aboutMyself(character, asked, language))
    .filter((sentence) => !secrets.isNear(sentence))
  if (aboutThemselves.length > 0) {
    const further = common.includes('work') && own[0] && isNew(own[0]) ? [tell([own[0]])] : []
    return inManner(way, [...aboutThemselves, ...further, ...askBack('andYou')], isFirst ? mood : '')
  }
  // Must come before the search, or a question near a secret would be answered with whichever open
  // memory is nearest.
  if (secrets.isNear(question)) return say(phrase('secret'))
  if (common.includes('mood')) return say(...(mood ? [] : [phrase('fine')]), phrase('andYou'))

  const subject = tellingWords(inOtherWords(question), character.name, language)
  const personal = (['home', 'looks'] as const).find((one) => common.includes(one))
  const near = personal
    ? own.filter(({ text }) => answersQuestion(personal, text))
    : wantsMore(question)
      ? []
      : nearest(memories, question, subject)
  // Asked once more, people say the same once more.
  const home = personal === 'home' ? memories.find(({ of }) => of === 'home') : undefined
  // An untold match wins over a nearer one that was already told, which is repeated only when
  // nothing new fits.
  const answer = home ?? near.find(isNew) ?? near[0]
  if (answer) return say(tell(goOnFrom(answer)), ...askBack('askBack'))

  const courtesy = courtesyIn(question)
  if (courtesy === 'greeting' && isFirst) {
    return say(phrase('introduction', character.name), ...askBack('andYou'))
  }
  if (courtesy) return say(phrase(courtesy))

  // "And then?" names nothing: the story goes on where it was.
  const last = own.findLastIndex((memory) => answers.at(-1)?.includes(bare(memory.text)))
  // With no own memory in the last answer, last is -1 and the search starts at the beginning.
  // Otherwise it looks ahead first, then back for what was skipped.
  const next = own.slice(last + 1).find(isNew) ?? own.find(isNew)
  if (wantsMore(question)) {
    const more = next ?? memories.find((memory) => memory.of === 'world' && isNew(memory))
    return say(more ? tell(goOnFrom(more)) : phrase('allTold'))
  }
  // "Why?" is about what was said last, and only what goes on from there may answer it.
  const isAnswer = last < 0 || next?.goesOn || !isAsking(question)
  // A question that names a subject never gets this far with a match, so going on with the story
  // would pass over what was asked.
  if (next && isAnswer && subject.size === 0) return say(tell(goOnFrom(next)))
  if (!isAsking(question)) return say(phrase('heard'), ...askBack('askBack'))
  // Now and then they offer something else instead.
  const isOffering = next && answers.length % 2 === 0 && languageOf(next.text) === language
  // Hearsay gets no lead-in here, as tell already puts its own phrase around it.
  const instead = isOffering ? [next.isHearsay ? '' : phrase('instead'), tell([next])] : []
  return say(phrase('unknown'), ...instead)
}

/** A manner of speaking changes how sentences end. */
const bare = (sentence: string) => sentence.replace(/[.!?…。]+$/, '')
