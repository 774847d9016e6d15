/*
 * Carries out an edit that was already understood, on the whole text or on a part found in it. The
 * kind of change picks the helper: some only reword, others put in lines from the phrasebook
 * through the teller. Where a part, word or hero is missing, a refusal is thrown. The writers of
 * new texts and of scenes throw the same refusals for wishes of their own.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import { inFirstPerson, type Gender } from '../talk/first-person'
import { paragraphsOf } from '../talk/sentences'
import { capital } from './capital'
import type { Edit } from './edits'
import { findPart } from './named-part'
import { phrasebooks } from './phrases/all-phrasebooks'
import { inSentences, joined } from './sentences'
import { shortened } from './shortening'
import { corrected, simplified, strengthened } from './spelling'
import type { Teller } from './teller'

interface Surroundings {
  language: LanguageCode
  teller: Teller
  /** Who the text is about, for what they say of themselves. */
  hero?: { name: string; gender?: string }
  /** In sentences or words, where an amount was asked for. */
  length?: { sentences?: number; words?: number }
}

/** Changes a text as it was asked for, and leaves everything else in it alone. */
export function edited(text: string, edit: Edit, around: Surroundings): string {
  const { part } = edit
  if (!part) return changed(text, edit, around)
  const found = part === 'unclear' ? undefined : findPart(text, part)
  if (!found) throw cannot()
  // Whatever lies outside the found range is put back exactly as it was.
  const [before, behind] = [text.slice(0, found.from), text.slice(found.to)]
  if (edit.change !== 'remove')
    return before + changed(text.slice(found.from, found.to), edit, around) + behind
  // Taking "B." out of "A. B. C." leaves "A." and " C.", so trimming the first half keeps two
  // blanks from meeting.
  const rest = `${before.trimEnd()}${behind}`.trim()
  if (!rest) throw cannot()
  return rest
}

/**
 * Removing arrives here only without a part, and then goes by the word in "from". "continue" has
 * no case and is refused, so callers must branch off before.
 */
function changed(text: string, { change, mood, from = '', to = '' }: Edit, around: Surroundings): string {
  const { language, teller, hero, length } = around
  const book = phrasebooks[language]
  switch (change) {
    case 'shorter':
      return shortened(text, length)
    case 'correct':
      return corrected(text, language)
    case 'simpler':
      return simplified(text, language)
    case 'longer':
      return interspersed(text, () => teller.tell(book.details)[0])
    case 'better':
      // Corrects before it strengthens, and adds one detail at most, while "longer" has no limit.
      return interspersed(strengthened(corrected(text, language)), () => teller.tell(book.details)[0], 1)
    case 'mood':
      return joined([text.trimEnd(), ...teller.tell(book.moods[mood ?? 'dark'])])
    case 'list':
      return paragraphsOf(text)
        .flat()
        .map((sentence) => `- ${sentence}`)
        .join('\n')
    case 'replace':
      return replacedWords(text, from, to)
    case 'remove':
      return without(text, from)
    case 'firstPerson':
      if (language !== 'en' || !hero) throw cannot()
      return byParagraph(text, (sentence) =>
        inFirstPerson(sentence, hero.name, hero.gender as Gender | undefined),
      )
    default:
      throw cannot()
  }
}

/** Better than handing back a text that looks done and isn't. */
export const cannot = () =>
  new Refusal(
    422,
    text(
      'The local service can’t do that with a text. Ask for it to be shorter, longer, simpler or corrected.',
    ),
  )

/** Lines of a story would be paid for, and help nobody who has asked for a letter. */
export const cannotWrite = () =>
  new Refusal(
    422,
    text('The local service can’t do this: it writes stories, scenes, dialogue, poems and descriptions.'),
  )

/** After every second sentence comes another one, as long as there are any. */
function interspersed(text: string, next: () => string | undefined, most = Infinity): string {
  // Both counts run through the whole text, not line by line. Additions follow the first, third
  // and fifth sentence, even where a line ends in between.
  let [sentences, added] = [0, 0]
  const lines = text.split('\n').map((line) => {
    if (!line.trim() || /^\s*(?:[#>|-]|\d+\.)/.test(line)) return line
    return joined(
      inSentences(line).flatMap((sentence) => {
        // The limit is checked before the teller is asked, so no phrase is drawn that would go
        // unused.
        const more = sentences++ % 2 === 0 && added < most ? next() : undefined
        if (more) added++
        return more ? [sentence, more] : [sentence]
      }),
    )
  })
  return lines.join('\n')
}

const byParagraph = (text: string, change: (sentence: string) => string) =>
  text
    .split('\n')
    .map((line) => (line.trim() ? inSentences(line).map(change).join(' ') : line))
    .join('\n')

/**
 * Makes signs such as "?" or "(" in somebody's words stand for themselves within a pattern.
 */
const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`)

function replacedWords(text: string, from: string, to: string): string {
  const pattern = new RegExp(`(?<!\\p{L})${escaped(from)}(?!\\p{L})`, 'giu')
  // A global pattern remembers where its test stopped, but replaceAll starts from the beginning
  // again, so the first match isn't skipped.
  if (!pattern.test(text)) throw cannot()
  // A capital is carried over: with "lamp" replaced by "lantern", "Lamp" becomes "Lantern".
  // "lamps" stays, as whole words are matched.
  return text.replaceAll(pattern, (found) => (/^\p{Lu}/u.test(found) ? capital(to) : to))
}

/** Takes away the sentences that speak of something. */
function without(text: string, what: string): string {
  const word = what.replace(/^(?:the|an?|der|die|das|den|el|la|los|las|les?|il|lo|gli|[oa]s?) /iu, '')
  // Open at the end, unlike in replacing: "the lamp" loses its article and then also finds
  // "lamps", but not "clamp".
  const pattern = new RegExp(`(?<!\\p{L})${escaped(word)}`, 'iu')
  const kept = text.split('\n').map((line) =>
    inSentences(line)
      .filter((sentence) => !pattern.test(sentence))
      .join(' '),
  )
  const result = kept
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim()
  // Refuses when no sentence would be left, and when none was taken away.
  if (!result || result === text.trim()) throw cannot()
  return result
}
