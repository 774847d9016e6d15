/*
 * Sorts what somebody types in a talk by lists of words in several languages: questions one can
 * put to anybody, courtesies, requests, and wishes to hear more or to get a number. The lists are
 * compared with what plainText makes of a text, which is why they are written without accents,
 * while question marks, digits and Japanese numerals are looked for in the text as it was typed.
 * Nothing is kept between calls, so the tests can be asked in any order.
 */
import { findAll, findFirst, patternOf, plainText, type Vocabulary } from '../pictures/words/find-words'

/**
 * A long list is wrapped for reading, and the break goes together with the indentation behind it,
 * which would otherwise belong to the next word. A list must therefore break beside a "|", or two
 * words grow into one.
 */
const oneLine = (words: string) => words.replace(/\n\s*/g, '')
/**
 * Object.fromEntries forgets which keys went in. The cast brings them back, and the types below
 * are made from them.
 */
const inLines = <Words extends Vocabulary<string>>(vocabulary: Words): Words =>
  Object.fromEntries(Object.entries(vocabulary).map(([meaning, words]) => [meaning, oneLine(words)])) as Words

/** What people ask anybody, whatever their story tells. */
const questions = inLines({
  name: `who are you|your name|introduce yourself|about yourself|wer bist du|wer sind sie|dein name|hei(?:ss|ß)t du|erzahl(?:e)? (?:mir )?(?:et)?was von dir|
    quien eres|te llamas|tu nombre|qui es-tu|tu es qui|qui etes|t'appelles|ton nom|chi sei|ti chiami|tuo nome|quem e voce|quem es|seu nome||あなたは誰|誰ですか|名前|自己紹介`,
  mood: `how are you|how do you feel|how do you do|wie geht|wie fuhlst|como estas|que tal|comment vas|comment allez|ca va|come stai|come va|
    como vai|como esta||元気|気分`,
  wish: `what do you want|what would you like|what do you hope|what drives you|your (?:wish|goal|dream)|do you dream|was willst du|was wunschst|was treibt dich|
    dein (?:wunsch|ziel|traum)|que quieres|tu sueno|que veux-tu|tu veux quoi|ton reve|(?:cosa|che) vuoi|cosa sogni|o que (?:voce )?quer|seu sonho||望み|夢|したいこと|欲しい`,
  fear: `afraid|scare|fear|frighten|angst|furchte|miedo|temes|peur|crains|paura|temi.|medo||怖|恐れ`,
  work: `(?:what do you do|was machst du|que haces|que fais-tu|cosa fai|o que voce faz)[^a-z]*$|do for a living|what (?:is|s) your (?:job|work|trade|profession)|what do you work|your (?:job|profession)|was arbeitest|dein beruf|was machst du beruflich|
    en que trabajas|tu trabajo|ton travail|ton metier|che lavoro|tuo lavoro|seu trabalho||仕事|職業`,
  age: `how old are you|your age|wie alt bist|cuantos anos tienes|quel age as|quanti anni hai|quantos anos voce||何歳|おいくつ`,
  looks: `(?:do|would) you look|describe yourself|your looks|siehst du aus|dein aussehen|como eres|tu aspecto|a quoi (?:tu )?ressembles|tu ressembles|che aspetto|come sei fatt|sua aparencia|como voce e.||
    どんな見た目|外見|どんな姿`,
  home: `where do you (?:live|come from|work)|where are you from|your home|wo wohnst|wo lebst|woher kommst|donde vives|de donde eres|ou habites|ou vis-tu|tu habites|d'ou viens|dove vivi|dove abiti|
    di dove sei|onde (?:voce )?mora|de onde voce||どこに住|どこから来|出身`,
} satisfies Vocabulary<string>)

/**
 * Follows from the keys above, so a new list there is a new kind of question here, without a
 * second place to change.
 */
export type CommonQuestion = keyof typeof questions

/**
 * One question may ask several things: "Who are you, and how old are you?" holds words of both
 * name and age. It is empty where no list fits.
 */
export function commonQuestionsIn(question: string): CommonQuestion[] {
  // Some lists look at the end too: "What do you do?" asks for work, as nothing but marks follows,
  // and "What do you do at night?" doesn't.
  return findAll<CommonQuestion>(questions, plainText(question)).map(({ meaning }) => meaning)
}

/** Words of the sentences that answer such a question, where the question shares none with them. */
const answers = {
  looks: patternOf(
    'hair|eyes|tall.|thin.|slim|beard|freckle|scar.|haare?.|augen|bart.|narbe|pelo|ojos|barba|cheveux|yeux|barbe|capelli|occhi|cabelo|olhos||髪|目の|背が',
  ),
  home: patternOf(
    'live.|lives.|born|grew up|lebt|lebe.|wohnt|wohne.|geboren|vive.|vivo|naci|habite|vit.|nee?.|abita|abito|nat[oa].|mora.|moro.|nasci||住|生まれ',
  ),
}

/**
 * Looks and home alone have such words, and the type keeps other questions out. "She was born by
 * the sea" answers home through "born", though it shares no word with "Where do you live?"
 */
export const answersQuestion = (asked: keyof typeof answers, text: string) =>
  answers[asked].test(plainText(text))

/** What is said out of courtesy, and isn't about anything. */
const courtesies = inLines({
  farewell: `goodbye|good bye|bye|farewell|see you|good night|tschuss|auf wiedersehen|bis bald|bis morgen|gute nacht|adios|hasta|buenas noches|au revoir|a bientot|
    bonne nuit|arrivederci|a presto|buonanotte|tchau|ate logo|ate mais|boa noite||さようなら|またね|おやすみ`,
  thanks: `thank|dank|gracias|merci|grazie|obrigad||ありがとう`,
  greeting: `hello|hi.|hey|good (?:morning|evening|afternoon|day)|hallo|guten|servus|moin|hola|buen[oa]s|bonjour|bonsoir|salut|ciao|buon|ola.|oi.|bom dia|boa tarde||
    こんにちは|こんばんは|おはよう`,
} satisfies Vocabulary<string>)

/**
 * Gives one courtesy at most.
 */
export function courtesyIn(text: string): keyof typeof courtesies | undefined {
  // With a question mark, also the wide Japanese one, it counts as a question even if it opens
  // politely: "Hello, who are you?" is no greeting here.
  return /[?？]/.test(text) ? undefined : findFirst<keyof typeof courtesies>(courtesies, plainText(text))
}

/**
 * These ask without being questions, as "Tell me about the harbour" does, and so need neither a
 * mark nor a question word.
 */
const requests = patternOf(
  `tell|talk about|explain|describe|erzahl|sag|beschreib|erklar|cuenta|dime|habla|raconte|parle|dis-moi|racconta|parla|dimmi|conta|fala|diga||教えて|話して`,
)

/** Many leave the question mark out. */
const questionWords =
  /^(?:who|what|when|where|why|how|which|do|does|did|are|is|can|could|would|have|has|wer|was|wann|wo|warum|wie|welche[rs]?|hast|bist|magst|kannst|quien|que|cuando|donde|por que|como|cual|qui|quand|ou|pourquoi|comment|quel(?:le)?|as-tu|es-tu|chi|cosa|dove|perche|quale|hai|sei|quem|quando|onde|qual)(?:['’]s|['’]re)? /

export const isAsking = (text: string) =>
  /[?？]/.test(text) || questionWords.test(plainText(text)) || requests.test(plainText(text))

/**
 * "More" and its like count just at the end, with nothing but marks behind: "Tell me some more!"
 * wants more, "more people came" doesn't. Phrases such as "go on" have no such condition.
 */
const more = patternOf(
  oneLine(`(?:more|mehr|mas|plus|piu|mais)[^a-z]*$|go on|and then|tell me more|continue|keep going|what else|anything else|(?:what )?happen(?:s|ed) next|weiter|und dann|erzahl mehr|noch mehr|sigue|continua|y luego|que mas|
    et apres|et ensuite|vas-y|encore|vai avanti|e poi|ancora|e depois|mais alguma||続けて|それから|もっと`),
)

export const wantsMore = (text: string) => more.test(plainText(text))

const quantities = patternOf(
  `how (?:many|much|long|old|far)|wie ?(?:viel|lange|alt|weit)|cuant|combien|quant[iao]||いくつ|何(?:人|本|年|歳|個)`,
)
/**
 * Tells that there is a number, not which one, so the words need no values here.
 */
const numbers = patternOf(
  oneLine(`one.|two|three|four|five|six|seven|eight|nine|ten.|eleven|twel|twent|thirt|fort[iy]|fift|hundred|thousand|dozen|zwei|drei|vier|funf|sechs|sieben|acht.|neun|zehn|zwolf|hundert|
    tausend|dos.|tres.|cuatro|cinco|seis|siete|ocho|nueve|diez|cien|deux|trois|quatre|cinq|sept.|huit|neuf|dix.|cent.|due.|tre.|quattro|cinque|sei.|sette|otto|nove|dieci`),
)

export const wantsNumber = (question: string) => quantities.test(plainText(question))
/**
 * Where wantsNumber holds for the question, nearest doubles the weight of a memory for which this
 * holds. A memory that shares no word with the question stays at zero all the same. One Japanese
 * numeral anywhere in the text is enough.
 */
export const isNumber = (text: string) =>
  /\d|[一二三四五六七八九十百千]/.test(text) || numbers.test(plainText(text))
