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
    /^(\p{Lu}[\p{L}’'-]*(?: \p{Lu}[\p{L}’'-]*)?) (?:(?:never|finally|suddenly) )?(?!(?:is|was|has|does|looks|seems|appears|speaks|talks) )(\p{Ll}+s)(?!.*(?<!\p{L})(?:too|less|more|\p{L}+er)(?!\p{L}))/u.exec(
      words,
    ) ?? []
  return isSomebody(who) && isDoneByOthers(verb)
}
