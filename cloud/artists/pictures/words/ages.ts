/** Two to nineteen, in all languages that the rules read. One is an article as well. */
const small = [
  'two|zwei|deux|dos|due|dois|二',
  'three|drei|trois|tres|tre|三',
  'four|vier|quatre|cuatro|quattro|quatro|四',
  'five|funf|cinq|cinco|cinque|五',
  'six|sechs|seis|sei|六',
  'seven|sieben|sept|siete|sette|sete|七',
  'eight|acht|huit|ocho|otto|oito|八',
  'nine|neun|neuf|nueve|nove|九',
  'ten|zehn|dix|diez|dieci|dez|十',
  'eleven|elf|onze|once|undici|十一',
  'twelve|zwolf|douze|doce|dodici|doze|十二',
  'thirteen|dreizehn|treize|trece|tredici|treze|十三',
  'fourteen|vierzehn|quatorze|catorce|quattordici|catorze|十四',
  'fifteen|funfzehn|quinze|quince|quindici|十五',
  'sixteen|sechzehn|seize|dieciseis|sedici|dezesseis|十六',
  'seventeen|siebzehn|dix-sept|diecisiete|diciassette|dezessete|十七',
  'eighteen|achtzehn|dix-huit|dieciocho|diciotto|dezoito|十八',
  'nineteen|neunzehn|dix-neuf|diecinueve|diciannove|dezenove|十九',
]

/** Ninety to twenty: "quatre-vingt" holds a "vingt". What follows or precedes them makes nobody look older. */
const tens = [
  'ninety|neunzig|quatre-vingt-dix|novent|九十',
  'eighty|achtzig|quatre-vingt|ochent|ottant|oitent|八十',
  'seventy|siebzig|soixante-dix|setent|settant|七十',
  'sixty|sechzig|soixante|sesent|sessant|sessent|六十',
  'fifty|funfzig|cinquant|cincuent|cinquent|五十',
  'forty|vierzig|quarant|cuarent|quarent|四十',
  'thirty|dreissig|trent|treint|trint|三十',
  'twenty|zwanzig|vingt|veint|vent|vint|二十',
]

/** "Fünfundzwanzig". */
const compound = '(?:[a-z]+und)?'

export const numberWords = [...small, `${compound}(?:${tens.join('|')})[a-z-]*`].join('|')

/** Digits or a plain word as years, as far as they can be seen. */
export function yearsOf(written: string): number | undefined {
  if (/^\d+$/.test(written)) return Number(written)
  const index = small.findIndex((words) => words.split('|').includes(written))
  if (index >= 0) return index + 2
  const ten = tens.findIndex((words) => new RegExp(`^${compound}(?:${words})`).test(written))
  return ten < 0 ? undefined : 90 - ten * 10
}

const age = new RegExp(
  [
    "(?<![a-z\\d])(?<years>\\d{1,3}|[a-z-]+?)(?:[ -]years?[ -]olds?|[ -]?y/?o|[ -]?jahrige?[mnrs]?|[ -]jahre[ -]alte?[mnrs]?|[ -]a(?:ns|nos|nni)|'anni)(?![a-z])",
    '(?<alone>\\d{1,3}|[一二三四五六七八九十]+)(?:歳|才|代)',
    '(?<![a-z\\d])(?:\\d+|[a-z]+)[ -](?:(?:month|week|day)s?[ -]old|(?:monate|wochen|tage) alt[a-z]*)(?![a-z])',
  ].join('|'),
  'g',
)

/** "A 30-year-old sailor" is neither thirty sailors nor an old one: here he is "a 30years sailor". */
export const withAges = (plain: string): string =>
  plain.replace(age, (said: string, ...found: unknown[]) => {
    const { years, alone } = found.at(-1) as Record<string, string | undefined>
    const written = years ?? alone
    const number = written === undefined ? 0 : yearsOf(written)
    return number === undefined ? said : `${number}years`
  })
