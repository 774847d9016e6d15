/*
 * Checks the translation catalogues, one JSON file per language, for completeness, wording and
 * signs. The files are loaded as raw text, parsed, and run through the same tests, with each
 * English text as the key of its translation. The wording to expect comes from `terms`, `settled`
 * and the menus' messages, and the patterns below hold what a language avoids. Where a test
 * filters entries, it expects an empty list, so a failure shows all offenders at once.
 */
import { describe, expect, test } from 'vitest'
import { englishMessages } from '@/frontend/lib/language/studio-messages'
import { translatedMessages } from '@/frontend/lib/language/translated-messages'
import { settled, terms } from './settled-copy'

/** An English plural ending, as in "{0} panel{1}": a language may word its text without it. */
const pluralEnding = /(?<=[a-z])\{\d+\}/g

/**
 * What people type or other programs read: `auto`, @Image1, <#0.5#>, 00:00:02,500, # Panel 1:, ⌘Z and line breaks. So
 * does an opening “ or $ whose other half stands outside of the text.
 */
const asTyped =
  /`[^`]+`|@[A-Z]\w*|\[\w+\d\]|<#[\d.]+#>|\d\d:\d\d:\d\d,\d+|-->|# Panel \d:|⇧?⌘\w|\n+|[“($]$|^[”)%]/g

/**
 * The French marks include their inner space, because the quotation test joins mark, label and
 * mark directly.
 */
const quotationMarks = {
  de: ['„', '“'],
  es: ['“', '”'],
  fr: ['« ', ' »'],
  it: ['“', '”'],
  ja: ['「', '」'],
  pt: ['“', '”'],
} satisfies Record<string, [string, string]>
/**
 * `satisfies` keeps the literal keys, so this is a union of the codes and not `string`. A language
 * added above is a type error in `neverWritten` until it has its rules.
 */
type Language = keyof typeof quotationMarks

/** What never occurs in a language. `README.md` tells what stands there instead. */
const neverWritten: Record<Language, RegExp[]> = {
  de: [/["'’”«»—]|\.\.\./, /(?<!·) …/, /\bAI\b/, /(?<![.:?!“] |^)\b(Sie|Ihnen|Ihr(e[mnrs]?)?)\b/],
  es: [
    /["'’«»]|\.\.\.|\d %/,
    /\bAI\b|\b([Ss]ólo|[Gg]uión|[Vv]ideos?)\b(?! \d)/,
    /\b([Uu]stedes|[Uu]sted|[Vv]osotros|Elija|Haga|Utilice|Introduzca|Seleccione|Pulse|Escriba)\b/,
  ],
  fr: [
    /["'\u202F]|\.\.\.|\bAI\b/,
    /[^\s][:;?!»](?=\s|$)|«(?! )/,
    // Only a value keeps to the colon before it, and a unit to its number.
    /(?<!\u00A0):\s?\{|\u00A0(?!: ?\{|Mo|Go)|\} [MG]o\b/,
  ],
  it: [/["'«»]|\.\.\.|\d %/, /\bAI\b|\b([Vv]oi|[Vv]ostr[aeio])\b/],
  ja: [
    /["！―—–～~＆\u3000０-９Ａ-Ｚａ-ｚ]|\.\.\.|下さい/,
    /[\p{sc=Hira}\p{sc=Kana}\p{sc=Han}ー」）}]\s?[:?!,]|[:?!,]\s?[\p{sc=Hira}\p{sc=Kana}\p{sc=Han}「（]/u,
    /\([^)]*[\p{sc=Hira}\p{sc=Kana}\p{sc=Han}]/u,
  ],
  pt: [/["'’«»]|\.\.\.|\d %/, /\bAI\b/],
}

/** European Portuguese. Only sets and invitations speak it. */
const european =
  /(?<!\p{L})(guard(a|ad[ao]s?|ar|e|ou)|elimin\p{L}+|ficheiros?|câmaras?|ecrãs?|registos?|secç(ão|ões)|multimédia|utilizador(es)?|planear|partilhar|controlo|aspeto|demasiado|numa?|está a \p{L}+r|A \p{L}+r(?=[^.]*…))(?![\p{L}-])/u
/**
 * The sources as one text. A key is searched in it between single quotes, so it has to stand there
 * in exactly that form.
 */
const europeanScreens = Object.values(
  import.meta.glob<string>(
    [
      '/frontend/components/sets/splat-stage/**/*.tsx',
      '/frontend/lib/sets/stages/*.ts',
      '/frontend/{components,lib}/account/admin/*invit*',
      '/cloud/sessions/studio-invites.ts',
    ],
    { query: '?raw', import: 'default', eager: true },
  ),
).join()

/**
 * `eager` has the texts ready while the module loads, when `describe.each` needs them. The slice
 * makes "de" of "./studio-copy-de.json"; the cast itself checks nothing.
 */
const catalogues = Object.entries(
  import.meta.glob<string>('./studio-copy-*.json', { query: '?raw', import: 'default', eager: true }),
).map(([file, text]) => ({
  language: file.slice('./studio-copy-'.length, -'.json'.length) as Language,
  text,
}))

// A missing file would otherwise go unnoticed, since `describe.each` runs only for the catalogues
// that were found.
test('every language has its catalogue', () => {
  expect(catalogues.map(({ language }) => language)).toEqual(['de', 'es', 'fr', 'it', 'ja', 'pt'])
})

describe.each(catalogues)('$language', ({ language, text }) => {
  const copy = JSON.parse(text) as Record<string, string>
  const entries = Object.entries(copy)
  const menus = menuTexts(language)

  test('is one flat table without repeated keys or empty texts', () => {
    // Counted in the raw text, because `JSON.parse` silently keeps the last of two equal keys. A
    // key written twice gives four strings but one entry, and 4 is not 2.
    const strings = text.match(/"(?:[^"\\]|\\.)*"/g)
    expect(strings).toHaveLength(entries.length * 2)
    expect(entries.filter(([, value]) => typeof value !== 'string' || !value.trim())).toEqual([])
  })

  test('keeps each text’s placeholders, and the space that joins a fragment to the text before it', () => {
    const broken = entries.filter(([key, value]) => {
      // Plural endings are dropped only from what is needed: "{0} panel{1}" requires {0}, while
      // {1} stays allowed through `isKnown`. As sets, the placeholders may change their order or
      // repeat.
      const needed = placeholders(key.replace(pluralEnding, ''))
      const given = placeholders(value)
      const isComplete = [...needed].every((one) => given.has(one))
      const isKnown = [...given].every((one) => key.includes(one))
      const isJoined = !key.startsWith(' ') || (language === 'ja' ? /^[ ・、（]/ : /^ /).test(value)
      return !isComplete || !isKnown || !isJoined
    })
    expect(broken).toEqual([])
  })

  test('calls the main things by their names, and keeps settled texts', () => {
    const [languages = [], ...rows] = terms
      .trim()
      .split('\n')
      .map((row) => row.split('|').map((cell) => cell.trim()))
    // The first row of `terms` holds the language codes, so "de" gives column 1, and `row[0]` is
    // the English word.
    const column = languages.indexOf(language)
    // Later spreads win: settled texts over terms, terms over menus. A menu text counts only if
    // the catalogue has it, but every term and settled text must be there.
    const wanted = {
      ...Object.fromEntries(menus.filter(([english]) => Object.hasOwn(copy, english))),
      ...Object.fromEntries(rows.map((row) => [row[0], row[column]])),
      ...settled[language],
    }
    expect(copy).toMatchObject(wanted)
  })

  test('writes the signs and words of its own readers', () => {
    const fixed = [...menus.map(([english]) => english), ...Object.keys(settled[language] ?? {})]
    const own = entries.filter(([key]) => !fixed.includes(key))
    // These patterns carry no `g` flag. With it, `test` would go on from its last match and could
    // miss signs in the next entry.
    const foreign = own.filter(
      ([key, value]) =>
        neverWritten[language].some((sign) => sign.test(value)) ||
        (language === 'pt' && european.test(value) && !europeanScreens.includes(`'${key}'`)),
    )
    expect(foreign).toEqual([])
  })

  test('leaves as it is what people type and other programs read', () => {
    const changed = entries.filter(([key, value]) =>
      Array.from(key.matchAll(asTyped)).some(([part]) => !value.includes(part)),
    )
    expect(changed).toEqual([])
  })

  test('quotes a control by the name that it bears', () => {
    const [open, close] = quotationMarks[language]
    // If “Ask Ravo” is quoted in a key, the Spanish text must contain “Preguntar a Ravo”, the
    // entry for that label. Quoted words without an entry of their own are passed over.
    const misquoted = entries.flatMap(([key, value]) =>
      Array.from(key.matchAll(/[“"]([^“”"]+)[”"]/g), ([, label = '']) => copy[label])
        .filter((label) => label && !value.includes(open + label + close))
        .map((label) => ({ key, value, label })),
    )
    expect(misquoted).toEqual([])
  })
})

/** What the menus and the sign-in say, which don’t read the catalogue, without the pieces of their sentences. */
function menuTexts(language: Language) {
  // Pairs both wordings by the name of their message. A text that doesn't begin with a capital
  // from A to Z counts as a piece of a sentence and is left out.
  return (['login', 'account', 'nav'] as const).flatMap((part) => {
    const said: Record<string, string> = translatedMessages[language][part]
    const texts = Object.entries(englishMessages[part]).map(
      ([name, english]) => [english, said[name]] as const,
    )
    return texts.filter(([english]) => /^[A-Z]/.test(english))
  })
}

function placeholders(text: string) {
  // Without a match this is `new Set(null)`, an empty set.
  return new Set(text.match(/\{\d+\}/g))
}
