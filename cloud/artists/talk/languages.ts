import type { LanguageCode } from '@/frontend/lib/language/languages'
import { patternOf, plainText } from '../pictures/words/find-words'
import { hours, weathers } from '../pictures/words/light'
import { landmarks, settings } from '../pictures/words/settings'
import { animals, roles, things } from '../pictures/words/subjects'

/** The small words of each language, by which it is known and which say nothing about a subject. */
const smallWords: Record<Exclude<LanguageCode, 'ja'>, string> = {
  en: `the a an and or but if of in on at to for from with without by as is are was were be been am do does did has have had will would
    can could should may might must not no yes it its this that these those there here he she they him her his their them we you your i my
    me who whom whose which what when where why how so too very just about into than then ever never always all any some tell know like
    please really something anything much more hi hello hey ok okay thanks thank out up down off one herself himself itself themselves myself yourself`,
  de: `der die das den dem des ein eine einen einem einer und oder aber wenn von in im an am auf zu zum zur mit ohne bei als ist sind war
    waren sein bin bist hat habe hast haben wird werden kann kannst nicht kein keine ja nein es er sie ihr ihm ihn wir du dich dir dein
    deine ich mein meine mich mir wer was wann wo warum wie so sehr nur über für dass noch auch schon mal mehr hallo danke sag erzähl weißt machst`,
  es: `el la los las un una y o pero si de del en a al para por con sin como es son era eran ser soy eres está están no sí lo le les se su
    sus ella ellos tú tu tus te yo mi mis me quién qué cuál cuándo dónde cómo muy más algo hola gracias sabes dime sobre que ha has he haces`,
  fr: `le la les un une des et ou mais si de du en dans à au aux pour par avec sans comme est sont était être suis es ne pas non oui il elle
    ils elles lui leur se son sa ses tu te toi ton ta tes vous votre vos je moi mon ma mes me qui que quoi quel quelle quand où pourquoi
    comment très plus as ai avez sur ce cette bonjour salut merci dis sais fais`,
  it: `il lo la gli le un una uno e o ma se di del della in nel a al alla per da con senza come è sono era essere sei non sì lui lei loro si
    suo sua tu ti te tuo tua tuoi io mio mia mi me chi che cosa quale quando dove perché molto più hai ho ha ciao grazie dimmi sai su fai`,
  pt: `o a os as um uma e ou mas se de do da em no na para por com sem como é são era ser sou és não sim ele ela eles lhe seu sua você te teu
    tua tu eu meu minha me quem que qual quando onde porquê porque muito mais tem tens tenho sobre olá obrigado obrigada diz sabe faz`,
}

const wordsOf = new Map(
  Object.entries(smallWords).map(
    ([language, words]) => [language as LanguageCode, new Set(words.split(/\s+/))] as const,
  ),
)

const all = Array.from(wordsOf)

const lettersOf = (text: string) => text.toLowerCase().match(/\p{L}+/gu) ?? []

const japanese = /[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Han}]/gu
const quoted = /“[^”]*”|"[^"]*"|«[^»]*»|„[^“”]*[“”]/g

/** About three signs are as long as a word. Names are written in Latin letters there, too. */
function isJapanese(text: string): boolean {
  if (text.search(japanese) < 0) return false
  const own = text.replace(quoted, ' ')
  const told = /\p{L}/u.test(own) ? own : text
  const words = told.match(/\p{Script=Latin}+/gu) ?? []
  const others = words.filter((word) => /^\p{Ll}/u.test(word) || isSmall(word.toLowerCase()))
  return (told.match(japanese)?.length ?? 0) > others.length * 3
}

/** A Spanish "le" stands before a verb and is never alone: "Le vieux port" is French. */
const tells = (language: LanguageCode, word: string, words: ReadonlySet<string>) =>
  words.has(word) && !(language === 'es' && /^les?$/.test(word))

const isSmall = (word: string) => [...wordsOf.values()].some((words) => words.has(word))

/** The language whose words a text has most of. Where several have as many, as in "Tu aimes", the next text decides. */
export function languageOf(...texts: readonly string[]): LanguageCode {
  let possible = all
  for (const text of texts) {
    if (isJapanese(text)) return 'ja'
    const letters = lettersOf(text)
    const counts = possible.map(
      ([language, words]) => letters.filter((word) => tells(language, word, words)).length,
    )
    const most = Math.max(...counts)
    possible = possible.filter((_, index) => counts[index] === most)
    if (possible.length === 1) break
  }
  return (possible.length > 1 && byNouns(possible, texts[0] ?? '')) || (possible[0]?.[0] ?? 'en')
}

/** The small words of "La plage" are Spanish and Italian, too. */
function byNouns(possible: typeof all, text: string): LanguageCode | undefined {
  if (text.length > longestTitle) return undefined
  const plain = plainText(text)
  const counts = possible.map(
    ([language]) => nouns.filter((words) => patternOf(words, [language]).test(plain)).length,
  )
  const most = Math.max(...counts)
  const isFrench = most === 0 && frenchNoun.test(text) && possible.some(([language]) => language === 'fr')
  return isFrench ? 'fr' : possible[counts.indexOf(most)]?.[0]
}
const longestTitle = 80
/** "La guerre" and "La voix", but "La muerte", "la notte" and "la voz". */
const frenchNoun =
  /(?<!\p{L})la (?!\p{L}*(?:ch|ll|orr|ev|(?<!po)rt|gr|av|nt|rn|dr|tt|[aou]c|on|er|ub)e(?!\p{L}))\p{L}+(?:e|[tx]|eur|son|ain)(?!\p{L})/iu
const nouns = [settings, landmarks, roles, animals, things, hours, weathers].flatMap((one) =>
  Object.values<string>(one),
)

/**
 * The words that tell what a text is about, cut so that "lamps" is "lamp", and without those of a name. Japanese,
 * which has no spaces, is read in pairs of signs.
 */
export function tellingWords(text: string, name = '', language = languageOf(text)): Set<string> {
  const inName: ReadonlySet<string> = name ? tellingWords(name, '', language) : new Set()
  // A German "war" says nothing, an English one does.
  const small = wordsOf.get(language)
  const words = lettersOf(text.normalize('NFC'))
    .filter((word) => !small?.has(word))
    .flatMap((word) =>
      /[\p{Script=Han}\p{Script=Katakana}\p{Script=Hiragana}]/u.test(word)
        ? pairsOf(word)
        : stem(word, language),
    )
  return new Set(words.filter((word) => /..|\p{Script=Han}/u.test(word) && !inName.has(word)))
}

const pairsOf = (word: string) =>
  word
    .split(/\p{Script=Hiragana}+/u)
    .flatMap((signs) =>
      signs.length < 2 ? signs : Array.from(signs.slice(1), (sign, before) => signs.charAt(before) + sign),
    )

/** English verbs whose past looks like another word. */
const irregular = new Map(
  `hundredth:hundred began:begin bought:buy brought:bring came:come drew:draw fell:fall felt:feel fought:fight found:find gave:give gone:go grew:grow
  held:hold kept:keep knew:know left:leave lit:light lost:lose made:make met:meet ran:run sang:sing sank:sink saw:see
  seen:see shown:show sold:sell spoke:speak stole:steal stolen:steal taken:take taught:teach thought:think took:take went:go won:win wrote:write`
    .split(/\s+/)
    .map((pair) => pair.split(':') as [string, string]),
)

/** What Spanish, Italian and Portuguese words end with says who does something, and how many there are. */
const romanceEnd = /(?<=...)[aeio]s?$/

const stem = (word: string, language: LanguageCode) =>
  (irregular.get(word) ?? word)
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .replace(/(?<=..)y$/, 'i')
    .replace(['es', 'it', 'pt'].includes(language) ? romanceEnd : /(?<=...)(?:ing|ed|es|s|e)$/, '')

/**
 * Finds texts that may share a word with those wanted, much quicker than their words are told. Whatever it passes over
 * shares none.
 */
export function mayShareWords(wanted: ReadonlySet<string>): (text: string) => boolean {
  const beginnings = [...wanted].flatMap((word) => {
    const pasts = [...irregular].filter(([, present]) => present.startsWith(word)).map(([past]) => past)
    return [word.slice(0, 4).replace(/(?<=..)i$/, ''), ...pasts]
  })
  if (beginnings.length === 0) return () => false
  const pattern = new RegExp(beginnings.join('|'), 'iu')
  return (text) =>
    pattern.test(/^[ -~“”’–—…\s]*$/.test(text) ? text : text.normalize('NFKD').replace(/\p{M}/gu, ''))
}

export const sharedWords = (some: ReadonlySet<string>, others: ReadonlySet<string>): string[] =>
  [...some].filter((word) => [...others].some((other) => isLike(word, other)))

/** "Lampen" and "lamplight" are about a lamp, but whoever thinks isn't thin, and a hundred isn't a "Hund". */
function isLike(one: string, other: string): boolean {
  const [short, long] = one.length < other.length ? [one, other] : [other, one]
  if (short === long) return true
  return (
    short.length > 3 &&
    long.startsWith(short) &&
    /^(?:en|n|s|es|e|i|in|innen|.{4,})$/.test(long.slice(short.length))
  )
}
