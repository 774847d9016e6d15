import { findEvery, plainText } from '../pictures/words/find-words'
import { isSmallWord, languagesOf } from '../pictures/words/languages'
import { hours, weathers } from '../pictures/words/light'
import { nounsOf } from '../pictures/words/nouns'
import { pronouns } from '../pictures/words/people'
import { framings } from '../pictures/words/style'
import { isDoneByOthers, verbOfOthers } from '../talk/verbs'
import { isSomebody } from './guessed-names'

/** "Pim should watch the fog" as a story has it: "Pim watches the fog". */
export const asStory = (note: string) =>
  note.replace(wishForOne, (wish, who: string, verb: string) =>
    isSomebody(who) ? `${who} ${verbOfOthers(verb)}` : wish,
  )

/** What somebody should be, or do less or louder, changes all that they do already. */
const wishForOne =
  /(?<=^|[.!?]\s+)(\p{Lu}[\p{L}’'-]*(?: \p{Lu}[\p{L}’'-]*)?) should (?!(?:be|not|never|always|also|only|really|sound|seem) )(\p{Ll}+)(?! (?:less|more|louder|softer|quieter|slower|faster|older|younger)(?!\p{L}))(?!\p{L})/gu

/** "Pim falls asleep". What somebody looks like, or does too often, is no event. */
export function isDeedOfOne(words: string): boolean {
  const [, who = '', verb = ''] =
    /^(\p{Lu}[\p{L}’'-]*(?: \p{Lu}[\p{L}’'-]*)?) (?:(?:never|finally|suddenly) )?(?!(?:is|was|has|does|needs|looks|seems|appears|speaks|talks) )(\p{Ll}+s)(?!.*(?<!\p{L})(?:too|less|more|\p{L}+er)(?!\p{L}))/u.exec(
      words,
    ) ?? []
  return isSomebody(who) && isDoneByOthers(verb)
}

const everybody =
  /^(?:(?:every(?:body|one)|nobody|no one|they all|all of them|alle|niemand|tou(?:t le monde|te?s)|personne|tod[oa]s|todo el mundo|nadie|tutti|nessuno|ninguém) (?<deed>\p{L}+)(?<manner>(?: .*\p{L}ly| (?!home|out|away|in|up)\p{L}+)?)|(?:全員|みんな|誰も)\p{L}{1,9})[.!。]?$/iu
const byDegree =
  /(?<!\p{L})(?:too (?!late|early|far|soon)|zu |trop |demasiado |troppo |more (?=\p{L}+ly)|(?:is|are|looks?|sounds?|feels?) (?:more |less |(?=\p{L}+er[.!]?$)))\p{L}+[.!]?$|^(?:slow|fast|quiet|loud|soft|dark|bright|sad|funni|calm|short|tens|warm|cold)er(?:,? please)?[.!]?$|(?<!\p{L})should be(?!\p{L})/iu
const ofScript =
  /^the (?:\p{L}+ )?(?:beginning|opening|ending|end|half|pac(?:e|ing)|tone|mood|dialogue|dialog|lines|script|scene|panels?|shots?|story|plot|title) (?:is|are|feels?|sounds?|seems?|reads?|drags?|needs?|lacks?)(?!\p{L})|^(?:everything happens|all of it|it all)(?!\p{L})/iu

/** Whether a sentence says how a script is to be told, and nothing that happens: "Everybody whispers", "Tove walks too fast". */
export function tellsHow(sentence: string): boolean {
  const { deed = '', manner = '' } = everybody.exec(sentence)?.groups ?? {}
  const isEvent = isDoneByOthers(deed) && !manner
  return (everybody.test(sentence) && !isEvent) || byDegree.test(sentence) || ofScript.test(sentence)
}

/**
 * Whether what words name first can be seen: "an old fisherman who mends a net", but no "name for the boy" and no "car
 * chase". A mere person is nobody yet, and what only ends like a calling may be a cliffhanger.
 */
export function canBeSeen(words: string): boolean {
  const [name = ''] = /^\p{Lu}[\p{L}’'-]*/u.exec(words) ?? []
  if (name ? isSomebody(name) : new RegExp(`^(?:${pronouns.source})`).test(words)) return true
  const plain = plainText(words)
  const said = plain.split(' ')
  const from = said.findIndex((word) => !isSmallWord(word))
  const behind = said.findIndex((word, at) => at > from && (isSmallWord(word) || /ing$|^about$/.test(word)))
  const named = said.slice(from, behind < 0 ? undefined : behind).join(' ')
  const seen = [
    ...nounsOf(named).filter(({ what }) => what !== 'person'),
    // "A close-up" alone shows nothing yet.
    ...[hours, weathers, behind < 0 ? {} : framings].flatMap((words) => findEvery<string>(words, named)),
  ]
  // "Un chien noir" goes on with what he is like.
  const endsWithNoun = languagesOf(plain).some((language) => language === 'en' || language === 'de')
  return seen.some(({ at, end }) => (endsWithNoun ? end === named.length : at === 0))
}
