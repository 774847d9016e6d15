/*
 * Finds how many of something a wish asks for, and cuts such amounts out of it. The readers look
 * words up in one table of numbers after plainText has gone over the wish, so table and units are
 * spelled without accents. The cutting works on the wish as it was typed, and there the accents
 * are put back into the patterns.
 */
import { plainText } from '../pictures/words/find-words'

/**
 * In the first list the place gives the value: groups end at a slash or a line break, and the
 * eleventh, "eleven elf onze undici", is 11. A group put in between would shift all behind it.
 * Trimming keeps the indentation from becoming empty words. Beyond twelve there are gaps, so those
 * words carry their values with them.
 */
const numbers: Record<string, number> = Object.fromEntries([
  ...`one ein eine einen un una une um uma 一/two zwei dos deux due dois duas 二/three drei tres trois tre 三/four vier cuatro quatre quattro quatro 四
  five funf cinco cinq cinque 五/six sechs seis sei 六/seven sieben siete sept sette sete 七/eight acht ocho huit otto oito 八/nine neun nueve neuf nove 九
  ten zehn diez dix dieci dez 十/eleven elf once onze undici/twelve zwolf doce douze dodici doze`
    .split(/[/\n]/)
    .flatMap((words, index) =>
      words
        .trim()
        .split(' ')
        .map((word) => [word, index + 1] as const),
    ),
  ...`fifteen:15 funfzehn:15 quince:15 quinze:15 quindici:15 twenty:20 zwanzig:20 veinte:20 vingt:20 venti:20 vinte:20 二十:20
  thirty:30 dreissig:30 treinta:30 trente:30 trenta:30 trinta:30 三十:30 forty:40 vierzig:40 cuarenta:40 quarante:40 quaranta:40 quarenta:40`
    .split(/\s+/)
    .map((pair) => pair.split(':'))
    .map(([word = '', number]) => [word, Number(number)] as const),
])

/** 3 of "three" and of "3". */
export const numberOf = (word: string): number | undefined =>
  numbers[plainText(word)] ?? (Number(word) || undefined)

/**
 * The place in the list tells the number, less one: "third" stands at index 2.
 */
export const ordinals = [
  'first|erste|premier|prime[ir]|prim[oa]',
  'second|zweite|deuxieme|segund|2番目',
  'third|dritte|troisieme|tercer|terz|terceir|3番目',
  'fourth|vierte|quatrieme|cuart|quart|4番目',
  'fifth|funfte|cinquieme|quint|5番目',
]

/**
 * The accents are put back by exact spelling further down. Who respells "parrafos" here must do so
 * there too, or "párrafos" stays in the wish.
 */
export const units = {
  panel:
    'panels?|panele|bilder|vinetas?|paneles|cases?|vignett[ae]s?|vignette|quadrinhos?|quadros?|paineis|コマ|パネル',
  sentence: 'sentences?|satze?n?|frases?|phrases?|frasi|文',
  paragraph: 'paragraphs?|absatze?n?|parrafos?|paragraphes?|paragraf[io]|paragrafos?|段落',
  word: 'words?|worte?r?n?|palabras?|mots?|parol[ae]|palavras?|語',
  name: 'names?|titles?|taglines?|ideas?|rumou?rs?|facts?|secrets?|reasons?|namen|titel|ideen|geruchte|fakten|geheimnisse|grunde|nombres?|titulos?|rumores|secretos|razones|noms?|titres?|idees?|rumeurs?|secrets?|raisons?|nom[ei]|titol[oi]|segreti|motivi|nomes?|segredos|名前|タイトル|案|噂|秘密|理由',
} as const

export type Unit = keyof typeof units

/** How many are asked for: 6 of "six panels", also of "5-8 panels, six panels please". A range alone asks for none. */
export function amountOf(text: string, unit: Unit): number | undefined {
  // What stands before the number rules out the end of a range, as the 8 of "5-8" or "5 to 8", and
  // the tail of a longer number, as the 8 of "18".
  const number = `(?<![-–\\d]|\\bto |\\bbis )(\\d+|${Object.keys(numbers).join('|')})`
  // One word may come between, as in "six short panels", or a hyphen, as in "six-panel". No letter
  // may follow the unit, so "3 wordsmiths" are no words.
  const pattern = new RegExp(`${number}(?:つの|個の|の)?(?: ?-? ?| [a-z]+ )(?:${units[unit]})(?![a-z])`, 'g')
  const found = Array.from(
    ` ${plainText(text)}`.matchAll(pattern),
    ([, word = '']) => numbers[word] ?? Number(word),
  )
  // The last amount wins, as people correct themselves: "three panels, no, four panels" gives 4.
  // Without a match this is undefined.
  return found.at(-1)
}

/** 5 of "a list of 5 potions". */
export function lengthOfList(text: string): number | undefined {
  const [, word = ''] =
    /(?<![a-z])list[ea]? (?:of|with|von|mit|de|di|com|con|avec) (\d+|[a-z]+) /.exec(plainText(text)) ?? []
  // "A list of old potions" brings "old" here, which is no number and gives undefined. So do zero
  // and the empty word of a wish without a list.
  return numbers[word] ?? (Number(word) || undefined)
}

/** Takes the amount out of a wish: "the harbour in three sentences". */
export const withoutAmounts = (wish: string): string =>
  Object.values(units).reduce(
    (text, names) =>
      text.replace(
        new RegExp(
          `(?:,? and (?:make|keep) it)?[ ,]{0,3}(?:(?:in|with|of|using|exactly|at most|about|mit|en|con|avec|em|com) ){0,3}(?:(?<!\\d)\\d+|${Object.keys(numbers).join('|')})(?: ?[-–] ?\\d+)?(?: \\p{L}+)? ?(?:${accented(names)})(?!\\p{L})(?: long(?!\\p{L}))?`,
          'giu',
        ),
        '',
      ),
    wish,
  )

/** Wishes are cut as they were typed, with their accents. */
const accented = (names: string) =>
  names
    .replace(/satze/g, 's[aä]tze')
    .replace('absatze', 'abs[aä]tze')
    .replace('worte', 'w[oö]rte')
    .replace('vinetas', 'vi[nñ]etas')
    .replace('parrafos', 'p[aá]rrafos')
    .replace('paragrafos', 'par[aá]grafos')
    .replace('geruchte', 'ger[uü]chte')
    .replace('grunde', 'gr[uü]nde')
    .replace('titulos', 't[ií]tulos')
    .replace('paineis', 'pain[eé]is')
