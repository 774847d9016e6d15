import { languageOf, tellingWords } from '../talk/languages'
import { isDoneByOthers } from '../talk/verbs'
import { phrasebooks } from './phrases/all-phrasebooks'

/** Words that begin sentences with a capital letter and act in them, and yet are nobody. */
const nobodies = new Set(
  `the a an and or but of in on at to for from with without by as is are was were be been it its this that these those there here he she they them his her
  their we you i who whom whose which what when where why how not no yes all any some each every most more less many much few both neither either none nobody everybody
  somebody anybody everyone someone anyone nothing everything something people men women children others strangers one two three four five six seven eight nine ten
  eleven twelve twenty thirty forty fifty sixty seventy eighty ninety hundred thousand first last next other another then now today tonight tomorrow yesterday once never always
  always suddenly later soon again still perhaps maybe outside inside above below behind rain snow wind fog night day morning evening winter summer spring autumn silence
  darkness light smoke dust time death love war music fire water scene scenes shots chapter panel panels dialogue lines jokes universe character characters place item story world name context title description because
  after before while until if though although since during under over into through only just even so too very please write make give tell my your our`.split(
    /\s+/,
  ),
)

/** "Tove" and "Somebody", but not "Everybody". */
export const isSomebody = (name: string): boolean =>
  /^some(?:body|one)$/i.test(name) || !name.split(' ').some((word) => nobodies.has(word.toLowerCase()))

/** What a script says of its panels: their titles, "Duration: 5s" and "Close-up: …". */
const labels = new RegExp(
  `^(?:#+ *Panel \\d.*|(?:duration|captions?|narrat(?:ion|or)|sounds?|music|action|${Object.values(
    phrasebooks,
  )
    .flatMap(({ shots }) => shots)
    .join('|')}) ?:)`,
  'gimu',
)

/**
 * Names in the text of a world that has no records yet: capital letters within a sentence. At its start they may belong to
 * any word, unless somebody is told to be something there: "Anna, a baker".
 */
export function guessedNames(written: string): string[] {
  const text = written.replace(labels, '')
  const language = languageOf(text)
  const counts = new Map<string, number>()
  for (const { 0: name, index } of text.matchAll(/\p{Lu}\p{Ll}+(?: \p{Lu}\p{Ll}+)?/gu)) {
    if (name.split(' ').some((word) => nobodies.has(word.toLowerCase()))) continue
    if (language !== 'en' && tellingWords(name, '', language).size === 0) continue
    const before = text.slice(Math.max(0, index - 12), index)
    // "The Office" is nobody, and "in Paris" is somewhere.
    if (/\b(?:the|an?|in|at|on|to|from|near|through|of|der|die|das|el|la|le|il|en|à|a) $/i.test(before))
      continue
    const starts = !before.trim() || /[.!?:\n"“*#]\s*$/.test(before)
    const behind = text.slice(index + name.length)
    const [, does = ''] = /^ (\p{Ll}+)/u.exec(behind) ?? []
    const isTold = /^, (?:an?|the|who) /.test(behind) || isDoneByOthers(does)
    counts.set(name, (counts.get(name) ?? 0) + (starts && !isTold ? 0.4 : 1))
  }
  return [...counts]
    .filter(([, count]) => count >= 1)
    .sort((a, b) => b[1] - a[1])
    .map(([name]) => name)
}
