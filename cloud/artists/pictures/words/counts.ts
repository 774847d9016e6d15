/*
 * Tells how many of a thing a text means, as a number of at least 1. The clearest sign wins:
 * digits before the noun, then number words, then a group that it belongs to, then nouns that mean
 * several by themselves, and last its plural. The keys of both vocabularies are the numbers
 * themselves, so a meaning that is found only has to be converted.
 */
import { findEvery, isPlural, type Vocabulary } from './find-words'
import { phraseBefore, type Place } from './phrases'

/** Numbers as people say them. */
const numbers: Vocabulary<string> = {
  1: 'one, single, lone, solitary / einzelne, einzelner, einzelnes, einsame, einsamer / seul, seule / solo, sola, solitario, solitaria / solo, sola, solitario, solitaria / sozinho, sozinha, único, única / 一人, 一匹, 一つ, 一本',
  2: 'two, both, couple, pair, twin / zwei, beide, paar / deux, couple, paire / dos., ambos, pareja, par. / due., entrambi, coppia, paio / dois, duas, ambos, casal, par. / 二, ふたり',
  3: 'three, trio, a few, some / drei, einige / trois, quelques / tres., algunos, algunas / tre., alcuni, alcune, qualche / três, alguns, algumas / 三, 数人, 数匹',
  4: 'four, several, group, gang / vier, mehrere, gruppe / quatre, plusieurs, groupe / cuatro, varios, varias, grupo / quattro, diversi, diverse, gruppo / quatro, vários, várias, grupo / 四',
  5: 'five / fünf / cinq / cinco / cinque / cinco / 五',
  6: 'six / sechs / six / seis / sei. / seis / 六',
  7: 'seven, many, lots, dozens, hundred, thousand, countless, herd, flock, crowd, swarm, pack / sieben, viele, herde, schwarm, rudel / sept, beaucoup, troupeau, nuée / siete, muchos, muchas, rebaño, bandada, manada / sette, molti, molte, gregge, stormo, branco / sete, muitos, muitas, rebanho, bando / 七, たくさんの, 群れ',
  8: 'eight / acht / huit / ocho / otto / oito / 八',
  9: 'nine / neun / neuf / nueve / nove / nove / 九',
  10: 'ten, a dozen / zehn, Dutzend / dix, douzaine / diez, docena / dieci, dozzina / dez., dúzia / 十',
}

/** Words that are plurals without looking like it, and those that mean more than one. */
const groups: Vocabulary<string> = {
  2: 'couple, twins, lovers / Paar, Liebespaar, Zwillinge / couple, amoureux, jumeaux, jumelles / pareja, gemelos, gemelas / coppia, gemelli, gemelle / casal, gêmeos, gêmeas / カップル, 恋人, 双子',
  3: 'children, women, men., gentlemen, fishermen, people, mice, geese, wolves, knives, roses, cities / Kinder, Kindern, Leute, Männer, Männern, Mäuse, Gänse, Hühner, Schwäne, Fische., Bücher, Stühle, Krüge, Töpfe, Äpfel, Hüte, Häuser, Jungs, Geister / gens. / gente / uomini, gente / gente / 人々, 子供たち, 子どもたち, 友達',
  4: 'family, families / Familie / famille / familia / famiglia / família / 家族',
  7: 'crowd, everybody, everyone / Menschenmenge, Menge / foule, tout le monde / multitud / folla / multidão / 群衆, みんな',
}

/** How many are meant by a word of a plain text: "three small children". */
export function countOf(text: string, { at, end, after }: Place, words: string): number {
  // Nothing before "after" is read, so a number that belongs to an earlier word isn't counted
  // again.
  const said = text.slice(Math.max(after, phraseBefore(text, at)), at)
  // Neither a "30-year-old woman" nor a "two-headed dragon" is several.
  const before = said.replace(/\d+years|[a-z\d]+-[a-z\d-]+/g, '')
  // Takes the last number before the noun, if it has one or two digits: "3 small " gives 3. Longer
  // ones don't match at all, so "120" is left to the signs below.
  const digits = /(?<!\d)(\d{1,2})(?:人|匹|羽|頭|本|つ|個|台|冊|隻|軒)?(?:の)?[^\d]*$/.exec(before)
  // Zero still gives one.
  if (digits) return Math.max(1, Number(digits[1]))
  // "A group of children", "ein Paar Schuhe".
  const group =
    /(?<![a-z])([a-z]+) (?:of|de|di|von|d')\s?(?:the |los |las )?(?:[a-z]+ )?$/.exec(
      text.slice(0, at),
    )?.[1] ?? ''
  // The last number word is the nearest to the noun. In "a group of children", "group" makes it 4,
  // before "children" alone could make it 3.
  const number = findEvery(numbers, before).at(-1) ?? findEvery(numbers, group)[0]
  if (number) return Number(number.meaning)
  const word = text.slice(at, end)
  // The second search looks behind the noun, so "a fox family" is 4 and "a fox couple" is 2.
  const several =
    findEvery(groups, word)[0] ??
    findEvery(groups, /^ (?:family|couple)(?![a-z])/.exec(text.slice(end))?.[0] ?? '')[0]
  if (several) return Number(several.meaning)
  // A bare plural names no number, so it counts as 3, as does a Japanese noun with a plural ending
  // right behind it.
  return isPlural(words, word) || /^(たち|達)/.test(text.slice(end)) ? 3 : 1
}
