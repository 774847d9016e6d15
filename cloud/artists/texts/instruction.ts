import type { LanguageCode } from '@/frontend/lib/language/languages'
import { sentencesOf } from '../talk/sentences'
import { amountOf, type Unit, withoutAmounts } from './amounts'
import { withoutAudience } from './audience'
import { capital } from './capital'
import { isOnlyEdit } from './edits'
import { instructionWords } from './instruction-words'
import { partNamed } from './named-part'
import { isOtherTask, isOtherText, isQuestion } from './other-work'
import { asStory, canBeSeen } from './wished-deeds'

/** What a person wants to read, without the words by which they ask for it. */
export interface Wish {
  /** As it stands behind "about": "the harbour in winter". */
  topic?: string
  /** What happens or is so, in whole sentences. */
  events: string[]
  /** Two people shall talk. */
  isTalk: boolean
  /** It is to be put into the text as well. */
  isAddition: boolean
  /** They ask for a text, and don't only tell what is in it. */
  isRequest: boolean
  /** They want something else than a story, or what belongs to one. */
  isBeyond: boolean
  language: LanguageCode
}

const additions =
  /(?<!\p{L})(?:add|mention|include|erwähne?|ergänze?|füge?|menciona|añade|agrega|incluye|mentionne|ajoute|menziona|aggiungi|includi|mencione|adicione|acrescente|inclua)(?!\p{L})|加えて/iu

/** Sentences about the form of an answer. */
const aboutForm =
  /^(?:(?:make|keep) (?:it|this|them)|use |avoid |don['’]t (?:use|write|mention)|do not |return |reply |answer |no (?:dialogue|headings?|text|more)|only |mach|halte|verwende|keine (?:dialoge|namen|überschriften)|hazlo|usa |evita |sin di|fais-|garde|utilise|évite|fallo|tienilo|senza di|faça|mantenha|evite|sem di)/iu

export function readWish(wish: string, language: LanguageCode): Wish {
  const read: Wish = {
    events: [],
    isTalk: false,
    isAddition: false,
    isRequest: false,
    isBeyond: false,
    language,
  }
  let asksOnly = false
  for (const sentence of sentencesOf(wish)) {
    const isOther = isOtherTask(sentence)
    const asked = isOther
      ? undefined
      : askedFor(withoutAudience(sentence).replace(tone, ''), language, !wish.includes(sentence))
    if (asked) {
      read.isRequest = true
      read.language = asked.language
      read.isTalk ||= asked.isTalk
      read.isAddition ||= additions.test(sentence)
      read.isBeyond ||= asked.isBeyond ?? false
      if (asked.event) read.events.push(asked.event)
      else read.topic ??= asked.topic
    } else if (isOther) {
      read.isBeyond = true
    } else if (isQuestion(sentence)) {
      read.isRequest = true
      read.events.push(...answerTo(sentence))
      asksOnly = true
    } else if (gift.test(sentence)) {
      Object.assign(read, { isRequest: true, isAddition: true, topic: gift.exec(sentence)?.[1] })
    } else if (!isAboutForm(sentence) && !isOrder(sentence)) {
      // "Four panels: Tove climbs" leaves its colon.
      read.events.push(
        capital(withoutAmounts(asStory(sentence)).replace(/^[\s:,;–-]+/, '')).replace(/ should be /, ' is '),
      )
    }
  }
  // "Tove comes home. Who is at the door?" tells enough.
  read.isBeyond ||= asksOnly && !read.isTalk && !read.topic && read.events.length === 0
  return read
}

/** "The harbour, melancholic tone" tells of the harbour. */
const tone =
  /, (?:(?:in an? |im |mit )?\p{L}+ (?:tone|ton)|(?:(?:sur|d[’']|con|em|in|de) ?)?(?:un |um )?(?:ton|tono|tom) \p{L}+)(?=[.!]?$)/iu

/** "Give Tove a secret." */
const gift =
  /^(?:give|gib|dale|donne|dai|dê) (?:an? |the |der |dem |den |el |la |le |à |a |al )?\S+(?: \p{Lu}\S+)? ((?:an?|some|eine?[nr]?|un[ae]?|uma?) [^.!]+)/iu

/** Whether a script can tell what a wish adds. "Some tension" can't be filmed, and "Give Ines a lamp" changes her. */
export const addsMoment = (wish: string, { isAddition, topic }: Wish): boolean =>
  isAddition && topic !== undefined && !gift.test(wish) && partNamed(wish)?.place !== 0 && canBeSeen(topic)

/** Whatever else is told to be done is no part of a story: "Make her older." */
const isOrder = (sentence: string) =>
  orders.test(sentence) ||
  isOnlyEdit(sentence) ||
  comparisons.test(sentence) ||
  remarks.test(sentence) ||
  /(?<!\p{L})(?:soll|sollte|debería|debe|devrait|doit|dovrebbe|deve|deveria|should (?!be))(?!\p{L})/u.test(
    sentence,
  )
const orders =
  /^(?:please |bitte )?(?:make|turn|give|let|put|change|set|use|keep|rewrite|rephrase|remove|delete|move|try|do|be|have|fix|improve|check|don['’]t|mache?|lass|setze?|ändere?|verwandle|gib|schreibe?|haz|pon|cambia|convierte|dale|fais|mets|rends|change|transforme|fai|metti|rendi|cambia|trasforma|faça|ponha|mude|transforme|deixe) /iu

/** "Too long.", "I like it", "Looks great", "No bells", and 台詞を減らして */
const remarks =
  /^(?:(?:it['’]?s|this is|das ist|es ist|c['’]est|es|è|é) )?(?:too|zu|trop|demasiado|troppo) \p{L}+[.!]?$|^i (?:(?:don['’]t|do not|really) )?(?:like|love|dislike|hate) (?:the|this|that|it|how)(?!\p{L})|^(?:(?:it|this|that|all) )?(?:looks|sounds|feels|reads) (?:good|great|nice|fine|better|bad|wrong)(?!\p{L})|^(?:perfect|great|good|nice|wonderful|thanks?(?: you)?)[.!]*$|^(?:no|keine?|pas de|sin|senza|sem) \p{L}+[.!]?$|て(?:ください|下さい|ほしい|欲しい)?[。！.!]?$/iu

/** "Less talk." */
const comparisons =
  /^(?:(?:much|a (?:bit|little)|viel|etwas|un peu|un poco|um pouco) )?(?:less|more|fewer|weniger|mehr|moins|plus|menos|más|meno|più|mais) (?:\S+ )?[^\s.!]+[.!]?$/iu

/** "What if Tove sleeps?" becomes a story in which she does. Other questions are none. */
function answerTo(sentence: string): string[] {
  const [, what = ''] = /^what (?:if|happens (?:if|when)|would happen if) (.+)\?$/i.exec(sentence) ?? []
  return what ? [`${capital(what)}.`] : []
}

const countable: readonly Unit[] = ['panel', 'sentence', 'paragraph', 'word', 'name']

/** "Six panels, please." */
const isAboutForm = (sentence: string) =>
  aboutForm.test(sentence) ||
  (sentence.split(/\s+/).length < 7 && countable.some((unit) => amountOf(sentence, unit) !== undefined))

interface Asked {
  language: LanguageCode
  topic?: string
  event?: string
  isTalk: boolean
  isBeyond?: boolean
}

const latin = Object.keys(instructionWords) as Exclude<LanguageCode, 'ja'>[]

/** "Décris le port" is too short to know its language by, but not to understand it. */
function askedFor(sentence: string, language: LanguageCode, isOpen: boolean): Asked | undefined {
  if (language === 'ja') return askedInJapanese(sentence)
  for (const possible of new Set([language, ...latin])) {
    const asked = askedIn(possible, sentence, isOpen)
    if (asked) return asked
  }
  return undefined
}

/** @param isOpen Without a full stop, "A letter to Anna" asks for one. */
function askedIn(
  language: Exclude<LanguageCode, 'ja'>,
  sentence: string,
  isOpen: boolean,
): Asked | undefined {
  const { politely, ask, small, texts, talks, about, happens } = instructionWords[language]
  const form = `(?:(?:${small}|\\d+) )*(?:${talks}|${texts})(?!\\p{L})(?: (?:${small})(?!\\p{L}))*`
  const joint = `(?: (?:more|something|mehr|etwas|más|algo|plus|più|qualcosa|mais))?[:,]? ?(?:(?:${happens})|${about})(?!\\p{L})`
  const pattern = new RegExp(
    `^(?<request>(?:(?:${politely}),? )*(?:(?<ask>${ask})(?!\\p{L})(?<form> ${form})?${isOpen ? `|${form}(?=${joint}|$)` : ''}))(?<joint>${joint})?[: ]*(?<rest>.*)$`,
    'iu',
  )
  const whole = sentence.replace(/[.!?]+$/, '')
  const found = pattern.exec(whole)?.groups
  if (!found) {
    const topic = countedTopic(whole, about)
    return topic ? { language, topic, isTalk: false } : undefined
  }
  const asked = (found.rest ?? '').replace(/,? (?:please|bitte|por favor|per favore|hinzu)$/i, '')
  const wanted = countedTopic(asked, about) ?? withoutAmounts(asked).trim()
  const rest = wanted.replace(new RegExp(`^:\\s*(?:(?:${about}) )?`, 'iu'), '')
  const isTalk = new RegExp(`(?<!\\p{L})(?:${talks})(?!\\p{L})`, 'iu').test(found.request ?? '')
  if (!rest || itself.test(rest)) return { language, isTalk }
  // "Write four panels: Tove climbs", but not "Write four panels: the sea"
  if (rest !== wanted && /^\p{Lu}/u.test(rest)) return { language, isTalk, event: `${rest}.` }
  const isEvent = new RegExp(`(?:^|[:, ])(?:${happens})$`, 'iu').test(found.joint ?? '')
  if (!isEvent) {
    const isBeyond = !found.form && !found.joint && isOtherText(found.ask ?? '', rest, language)
    return { language, isTalk, topic: rest, isBeyond }
  }
  return { language, isTalk, event: `${capital(language === 'de' ? verbSecond(rest) : rest)}.` }
}

/** The sea of "50 words about the sea", and the harbour of "Deux phrases de plus sur le port". */
function countedTopic(asked: string, about: string): string | undefined {
  const uncounted = withoutAmounts(asked).trim()
  if (asked.trim().endsWith(uncounted) && uncounted !== asked.trim()) {
    return new RegExp(`^(?:(?:${further}) )?(?:${about}) (.+)$`, 'iu').exec(uncounted)?.[1]
  }
  return undefined
}
export const further = 'more|mehr|de plus|en plus|más|in più|a mais'

/** "Continue this", "Add a paragraph at the end" */
const itself =
  /^(?:(?:(?:at|until|to) the|am|bis zum|à la|jusqu['’]à la|al|hasta el|alla|fino alla|até o|no) (?:end|ende|schluss|fin|final|fine|fim)|this|it|that|here|(?:the |this )?(?:text|story|scene|chapter)|das|dies|es|hier|esto|ça|cela|questo|isto|isso)$/iu

const separable =
  /^(?!antwort|einig|angel|absolv|auster)(an|auf|aus|ein|ab|zu|mit|nach|vor|weg|zurück|los|fest|hin|heim|weiter|weg|zusammen|vorbei)(\p{Ll}{3,}t)$/u

/** "Tove einen Brief findet", as a sentence of its own: "Tove findet einen Brief". */
export function verbSecond(clause: string): string {
  const [, subject = '', middle = '', verb = ''] =
    /^((?:(?:der|die|das|ein|eine) )?\p{L}+(?: \p{Lu}\p{L}+)*(?: und (?:(?:der|die|das|ein|eine) )?\p{Lu}\p{L}+)*) (.*?) ?(\p{Ll}+)$/u.exec(
      clause,
    ) ?? []
  if (!subject) return clause
  // "Anzündet" parts: "zündet … an".
  const [, before = '', own = verb] = separable.exec(verb) ?? []
  return [subject, own, middle, before].filter(Boolean).join(' ')
}

const japaneseRequest =
  /^(.*?)(?:についての|についての短い|に関する|について|の|を)?(?:短い|長い|新しい)?(説明|描写|文章|物語|話|場面|シーン|章|設定|紹介|詩|名前|タイトル|会話|対話|やりとり)?(?:を|、)?(?:書いて|作って|考えて|描写して|説明して|教えて|続けて|加えて|お願い)(?:ください|下さい|ほしい|欲しい|します)?[。！.]?$/u

function askedInJapanese(sentence: string): Asked | undefined {
  const [, topic = '', form = ''] = japaneseRequest.exec(sentence) ?? []
  if (!topic && !form) return undefined
  const about = topic.replace(/(?:について|に関する|を|の)$/u, '')
  return {
    language: 'ja',
    topic: about || undefined,
    isTalk: /会話|対話|やりとり/.test(form),
    // "Xについて書いて" asks for a text about X, "Xを書いて" for X itself.
    isBeyond:
      !form &&
      isOtherText(
        /を(書いて|作って|考えて)/.exec(sentence)?.[1] ?? '',
        about.split(/[のにへ]/).at(-1) ?? '',
        'ja',
      ),
  }
}
