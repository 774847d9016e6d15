/*
 * Works out from a wish, in any of several languages, what is to be done to a text that exists
 * already. changeIn picks one kind of change by trying the patterns in a fixed order, and editIn
 * adds the part of the text it applies to. Word lists are matched against plainText(wish), while
 * the patterns for replacing and removing read the wish as written, so that the names they capture
 * keep their spelling.
 */
import { findAll, findFirst, patternOf, plainText, type Vocabulary } from '../pictures/words/find-words'
import { type NamedPart, namesSeveral, partNamed, speaksOfSome } from './named-part'
import type { Mood } from './phrases/phrasebook'

/**
 * The words stand without accents or umlauts, as "kurzer" and "ausfuhrlich", because they are
 * looked up in plain text. A new entry has to be spelled the same way.
 */
const changes = {
  beyond:
    'translat|ubersetz|traduc|tradui|traduz|(?:past|present|future) tense|vergangenheit|prasens|prateritum|more formal|formeller|into (?:a )?dialog|as (?:a )?dialog||翻訳|訳して',
  shorter:
    'shorter|shorten|(?:make|keep) (?:it|this|that) (?:short|brief|concise)|more concise|concisely|condense|tighten|trim|summar|cut (?:it|this|that) (?:down|in half)|half as long|kurzer|kurze(?= (?:den|das|die|es|ihn|sie))|verkurz|kurz es|zusammenfass|fasse? |straff|mas cort|mas breve|acort|abrevia|resum|plus court|raccourci|piu cort|piu breve|accorci|riassum|mais curt|encurt||短く|要約|簡潔',
  longer:
    'longer|lengthen|expand|extend|elaborate|more detail|flesh out|add detail|langer|verlanger|ausfuhrlich|mehr detail|erweiter|mas larg|alarga|amplia|mas detall|plus long|allonge|developpe|plus de detail|piu lung|allunga|piu dettagl|mais long|alongue|amplie|mais detalh||長く|詳しく',
  correct:
    'grammar|spell|correct|proofread|typos?.|fix|grammatik|rechtschreib|korrigier|fehler|ortograf|gramatica|corrig|grammaire|orthograph|grammatica|corregg|corrij||校正|誤字',
  simpler:
    'shorter sentences|kurzere satze|simpl|plain|easier|clearer|einfacher|vereinfach|verstandlich|mas sencill|semplic|semplif||簡単|わかりやす',
  firstPerson:
    'first person|first-person|ich-form|ich-perspektive|ich-erzahl|primera persona|premiere personne|prima persona|primeira pessoa||一人称',
  list: 'bullet|as a list|stichpunkt|als liste|(?:en|como|in|em) list|elenco||箇条書き',
  continue:
    'continue|go on|keep going|what happens next|weiterschreib|schreibe? weiter|fortsetz|setze? .*fort|continua|sigue|poursui|prosegu||続けて|続き',
  better:
    'better|improve|rewrite|rephrase|reword|polish|vivid|poetic|descriptive|besser|umschreib|umformulier|formulier|lebendig|poetisch|schoner|mejor|reescrib|reformul|poetic|ameliore|vivant|miglior|riscriv|riformul|melhor|reescrev||改善|書き直|言い換え|詩的',
} satisfies Vocabulary<string>

const moods = {
  dark: 'dark|myster|geheimnisvoll|misterios|scar|creepy|eerie|spook|sinister|horror|grim|duster|unheimlich|grusel|oscur|siniestr|sombre|effray|inquiet|cup[oa]|inquietant|sombri|assustador||暗い|怖|不気味',
  sad: 'sad|melanchol|tragic|traurig|triste|tragi||悲し|切な',
  funny:
    'fun|humou?r|comic|silly|witty|lustig|witzig|komisch|divertid|gracios|drole|amusant|divertent|engracad||面白|笑える|滑稽',
  hopeful:
    'hope|happ|uplift|cheerful|optimis|hoffnung|frohlich|glucklich|esperan|feliz|alegre|espoir|joyeu|speran|felic|allegr||希望|明るい|幸せ',
  tense:
    '(?<!past )(?<!present )(?<!future )tens|suspense|thrill|dramatic|excit|spannend|dramatisch|tension|dramati|emocionant|suspens|drammatic||緊張|緊迫|ドラマ',
  romantic: 'romantic|love|tender|romantisch|zartlich|romantiqu|amor|amour|romantico||恋|ロマン',
} satisfies Vocabulary<Mood>

/**
 * The four kinds added here have no entry in changes; changeIn finds them by patterns of their
 * own.
 */
export type Change = keyof typeof changes | 'mood' | 'replace' | 'remove' | 'rhyme'

export interface Edit {
  change: Change
  /**
   * Set only where change is 'mood'.
   */
  mood?: Mood
  /** What is replaced or removed, as the wish names it. */
  from?: string
  /**
   * Set only where change is 'replace'; a removal has just "from".
   */
  to?: string
  /** All of the text, unless the wish names a part. */
  part?: NamedPart | 'unclear'
}

/**
 * Quotes around either side are left out of what is captured: 'Replace "Ines" with "Tove".' gives
 * Ines and Tove. The new wording must reach to the end of the wish, apart from a closing mark.
 */
const replaced =
  /(?:replace|rename|change|call|ersetze?|nenne?|ändere?|reemplaza|cambia|remplace|renomme|change|sostituisci|cambia|substitua|troque|mude) ["“„«']?(.+?)["”“»']? (?:with|to|by|into|durch|in|zu|um in|por|con|par|en) ["“„«']?([^"”“»']+?)["”“»']?[.!]?$/iu
/**
 * A bare pronoun names nothing to remove, so "Delete it." doesn't match. "Delete everything about
 * the storm" captures "the storm".
 */
const removed =
  /(?:remove|delete|cut|drop|lösche?|entferne?|streiche?|elimina|borra|quita|supprime|enlève|togli|rimuovi|remova|apague|tire) (?!(?:it|this|that|them|es|das)[.!]?$)(?:everything about |all about |alles über )?["“„«']?(.+?)["”“»']?[.!]?$/iu

const verses = patternOf(
  '(?:rewrite|turn|make|as|into)[a-z ]* (?:haiku|poem|rhyme|song|limerick|sonnet|verse)|rhyme|als gedicht|reim|en verso|en vers|in versi|em verso||俳句に|詩に',
)

/** What a wish would have changed in a text that is there already. */
export function editIn(wish: string): Edit | undefined {
  const edit = changeIn(wish)
  if (!edit) return undefined
  const part = partNamed(wish)
  // A named part is unclear if the wish names several. Without one, only changes in ofAll can be
  // unclear, when the wish speaks of some of the text; other changes then simply have no part.
  const isUnclear = part ? namesSeveral(wish) : ofAll.has(edit.change) && speaksOfSome(wish)
  return { ...edit, part: isUnclear ? 'unclear' : part }
}

/** Corrected is what the wish names: "Fix the spelling". */
const ofAll = new Set<Change>(['shorter', 'longer', 'simpler', 'better', 'mood', 'list'])

function changeIn(wish: string): Edit | undefined {
  const [, from, to] = replaced.exec(wish) ?? []
  if (from && to) return { change: 'replace', from, to }
  const plain = plainText(wish)
  // Verse is tested before the word lists, since "Rewrite as a poem" would otherwise count as
  // 'better'.
  if (verses.test(plain)) return { change: 'rhyme' }
  // "Rewrite this in first person" says with its last words what it means.
  const found = findAll<keyof typeof changes>(changes, plain).map(({ meaning }) => meaning)
  // 'better' gives way to any more exact change and counts only when nothing else was found.
  const change = found.find((one) => one !== 'better') ?? found[0]
  const [, gone] = removed.exec(wish) ?? []
  // A change from the lists goes before a removal: "Cut it in half" also fits the removal pattern,
  // with "it in half" as the thing to remove, but means 'shorter'.
  if (gone && !change) return { change: 'remove', from: gone }
  const mood = moodIn(wish)
  // A mood replaces no change but 'better', so a wish for something shorter and sadder stays
  // 'shorter'. A mood word without a word from makes gives no edit at all, even if 'better' was
  // found.
  if (mood && (!change || change === 'better'))
    return makes.test(plain) ? { change: 'mood', mood } : undefined
  return change && { change }
}

/** "Go on." is nothing but an order, and "The storm goes on." none. */
export function isOnlyEdit(sentence: string): boolean {
  // A closing "please" or "bitte" and the end marks are dropped first, so "Go on, please." is
  // compared as "go on". One match must then cover everything that is left.
  const said = plainText(sentence).replace(/(?:,? (?:please|bitte))?[.!?]*$/, '')
  return findAll<string>(changes, said).some(({ at, end }) => at === 0 && end === said.length)
}

export const moodIn = (wish: string): Mood | undefined => findFirst<Mood>(moods, plainText(wish))

/** "Make it sadder", "More humour". What only tells of love changes nothing. */
const makes = patternOf(
  'make|more|[a-z]+er.|mach|mehr|haz|mas.|rends|plus|rendi|fallo|piu.|faca|deixe|mais|rewrite|tone||もっと|して',
)
