import type { LanguageCode } from '@/frontend/lib/language/languages'
import { findFirst, patternOf, plainText } from '../pictures/words/find-words'
import { hours, weathers } from '../pictures/words/light'
import { landmarks, settings } from '../pictures/words/settings'
import { animals, roles } from '../pictures/words/subjects'
import { instructionWords } from './instruction-words'

const politely = Object.values(instructionWords)
  .map((words) => words.politely)
  .join('|')

/** Work with words that tells no story. What is only done to a text that stands there already is an edit. */
const tasks = new RegExp(
  `^(?:(?:${politely}),? )*(?:translate|calculate|compute|solve|convert|summari[sz]e|proofread|recommend|remind me|übersetze?|berechne|löse|fasse? .* zusammen|empfiehl|erinnere? mich|tradui[st]|traduisez|calcule[rz]?|résous|résume[rz]?|recommande[rz]?|rappelle-moi|traduc[ei]|traduza?|calcula|resuelve|resolva|resum[ae]|recomienda|recomende|recuérdame|calcola|risolvi|riassumi|consigliami|ricordami|help me with|hilf mir (?:bei|mit)|aide-moi|ayúdame|plan my|(?:book|order|buy|play)(?= (?:me|us|an?|some) )|(?:(?:tell|show|teach) me |explain )?how to|(?:sag|zeig) mir,? wie man|(?:dis|montre)-moi comment|(?:dime|enséñame) cómo|(?:dimmi|mostrami) come|me (?:diga|ensine) como)[ :]|(?:翻訳|計算|要約)して|訳して`,
  'iu',
)

/** "What is the capital of France". "What a lamp remembers" is a subject, and so is "What is left of the mill". */
const questions =
  /^[^:“”"«»„「]*[?？]$|^(?:(?:[Ww]hat|[Ww]ho|[Ww]here|[Ww]hen|[Ww]hy|[Ww]hich|[Hh]ow)(?:['’]s|(?: \p{Ll}+)? (?:is|are|was|were|do|does|did|can|could|should|would|will|has|have)) (?:the|an?|my|your|his|her|their|this|that|it|you|he|she|we|they|there|\p{Lu}\p{L}*)|(?:[Ww]as|[Ww]er|[Ww]o|[Ww]ann|[Ww]arum|[Ww]ie) (?:ist|sind|war|waren|heißt|hat|haben|kann) (?:der|die|das|eine?|\p{Lu}\p{L}*)|[Qq]uel(?:le)?s? (?:est|sont)|[Cc]uál(?:es)? (?:es|son)|[Qq]ual (?:è|é)|[Qq]uali sono) /u

const writing =
  /^(?:write|draft|compose|schreib|verfass|entwirf|écri|rédige|escrib|escríb|redact|scriv|redigi|escrev|redij|書いて)/iu
const making =
  /^(?:create|generate|give|make|come|suggest|develop|erstell|mach|gib|crée|donne|propose|crea|dame|haz|sugier|dammi|proponi|cri[ae]|me dê|dê|sugira|作って|考えて)/iu

/** Texts that people also ask for as for a character: "Create an invoice". */
const papers = patternOf(
  'budget|haushaltsplan|presupuesto|preventivo|orcamento|invoice|rechnung|factur|fattura|fatura|recipe|rezept|recette|receta|ricetta|receita|e-?mail|courriel|essay|resume.|lebenslauf|curriculum|cover letter|spreadsheet|newsletter|press release|business plan|(?:shopping|to-?do) list|einkaufsliste|presentation|prasentation|python|javascript|sql.||予算|請求書|レシピ|メール|履歴書',
)

/** What happens may be asked for like a text: "Write a fight between the two". */
const moments = patternOf(
  [
    'villain|bosewicht|hero|held|schurke|mechant|villano|eroe|cattivo|antagonist|protagonist|character|figur|twist|cliffhanger|rumou?r|gerucht|secret|geheimnis|segret|segredo',
    'fight|kampf|combat|pelea|lotta|luta|chase|[a-z]*jagd|poursuite|persecu|inseguiment|persegui|battle|schlacht|bataill|batall|battagli|batalh|duel|quarrel|argument|ambush|uberfall|robbery|heist|theft|robo.|furto|roubo|murder|mord.|meurtre|asesinato|omicidio|assassinat',
    'kiss|kuss|baiser|beso|bacio|beijo|wedding|hochzeit|mariage|boda|matrimonio|casamento|funeral|beerdigung|reunion|wiedersehen|retrouvailles|meeting|encounter|begegnung|rencontre|encuentro|incontro|encontro|farewell|abschied|adieu|arrival|ankunft|arrivee|llegada|arrivo|chegada',
    'escape|flucht|fuite|evasion|huida|fuga.|rescue|rettung|sauvetage|rescate|salvataggio|resgate|betrayal|verrat|trahison|traicion|tradimento|traicao|confess|gestandnis|aveu|confes|discovery|entdeckung|decouverte|descubrimiento|scoperta|descoberta',
    'dream|traum|reve.|sueno|sogno|sonho|memory|erinnerung|souvenir|recuerdo|ricordo|lembranca|journey|reise|voyage|viaje|viaggio|viagem||戦い|追跡|決闘|結婚式|葬式|夢|記憶|別れ|秘密|旅|出会い|再会|逃走|脱出|救出|裏切り|告白|発見|殺人',
  ].join('|'),
)

const telling =
  /^(?:tell|give|show|erzähl|gib|sag|zeig|raconte|donne|dis|cuenta|cuéntame|dame|dime|racconta|dammi|dimmi|conte|me dê|dê)/iu

/** What people ask somebody who knows the day, or is funny: "Tell a joke", "Give me the weather". */
const small = patternOf(
  'jokes?.|puns?.|riddles?.|weather|forecast|news(?! ?(?:report|article|paper))|time.|date.|advice|witz|ratsel|wetter|nachrichten|uhrzeit|datum|blagues?.|devinettes?.|meteo|actualites|heure.|chistes?.|adivinanzas?.|clima.|noticias|hora.|barzellett|indovinell|notizie|piadas?.|adivinhas?.|previsao',
)

const ofNobody =
  /^(?:(?:me|us|mir|uns|moi|nous) )?(?:my|our|some|eine?[nr]?|mein\p{L}*|unser\p{L}*|une?|mon|ma|mes|notre|des|un[oa]?|un['’]|mi|mio|mia|uma?|meu|minha) ?(.+)/iu
const ofNobodyInEnglish = /^(?:(?:me|us) )?(?:an?|my|our|some) (.+)/i

export const isQuestion = (sentence: string): boolean => questions.test(sentence)
export const isOtherTask = (sentence: string): boolean => tasks.test(sentence)

/**
 * Whether somebody wants a kind of text that no world tells: "Draft a contract". Whoever and whatever a picture could show
 * is a subject.
 * @param verb By which it is asked for.
 */
export function isOtherText(verb: string, object: string, language: LanguageCode): boolean {
  const [what = ''] = object.split(
    / (?:to|for|about|from|with|between|that|which|who|where|as|an de[mnr]|für|über|von|mit|zwischen|als|pour|sur|avec|entre|comme|para|sobre|con|como|per|su|come|com|del?|di|do|à) |, /u,
  )
  const said = plainText(what)
  if (telling.test(verb) && small.test(said)) return true
  if (papers.test(said)) return writing.test(verb) || making.test(verb)
  const article = { en: ofNobodyInEnglish, ja: /./u }[language as string] ?? ofNobody
  if (!writing.test(verb) || !article.test(what)) return false
  const { talks, texts } = instructionWords[language === 'ja' ? 'en' : language]
  const isKnown = new RegExp(`(?<!\\p{L})(?:${talks}|${texts})(?!\\p{L})`, 'iu').test(what)
  const seen = { ...roles, ...animals, ...settings, ...landmarks, ...hours, ...weathers }
  return !isKnown && !moments.test(said) && !findFirst<string>(seen, said)
}
