/** What stands before a name, in all languages of the Studio. */
export const titleWords =
  `dr mr mrs ms captain doctor professor detective inspector sergeant colonel general major lieutenant commander agent judge
  master mistress miss madam lady lord sir saint st king queen prince princess emperor empress duke duchess count countess baron baroness
  father mother sister brother uncle aunt grandmother grandfather grandma grandpa granny old young little big great
  frau herr fräulein doktor kapitän kommissar kommissarin könig königin prinz prinzessin graf gräfin herzog herzogin
  schwester bruder tante onkel oma opa großmutter großvater mutter vater
  monsieur madame mademoiselle docteur capitaine commissaire roi reine comte comtesse père mère sœur frère oncle grand-mère grand-père
  señor señora señorita doña doctora capitán rey reina conde condesa padre madre hermana hermano tía tío abuela abuelo
  signor signora signorina dottore dottoressa capitano commissario re regina conte contessa suor zia zio nonna nonno
  senhor senhora dona doutor doutora capitão rei rainha irmã irmão tia tio avó avô`.split(/\s+/)

const titles = new RegExp(String.raw`^(?:\p{L}+\.|${titleWords.join('|')}) `, 'iu')
const nickname = / *["“‘'(](\p{L}[\p{L} -]*)["”’')] */u

/** As "Frau Ohm", who isn't called "Frau". */
export const hasTitle = (name: string): boolean => titles.test(name)

/**
 * What a story calls somebody: "Dr. Henrik Voss" is also Henrik, Voss and Dr. Voss, and 'Ysolde "Izzy" Lorn' is Izzy.
 * "The Keeper" is no "The". Longer names stand first.
 */
export function namesOf(name: string): string[] {
  const whole = name.trim()
  if (/^the /i.test(whole)) return [whole, whole.replace(/^T/, 't')]
  const nick = nickname.exec(whole)?.[1]
  const official = whole.replace(nickname, ' ').trim()
  const untitled = official.replace(titles, '')
  const title = official.slice(0, official.length - untitled.length)
  // "King of Thieves" is called nothing else.
  if (title && /^\p{Ll}/u.test(untitled)) return [whole]
  const [given = '', ...others] = untitled.split(/\s+/)
  const family = others.at(-1) ?? ''
  return [
    whole,
    official,
    untitled,
    ...(title && family ? [title + family, family] : []),
    ...(nick ? [`${nick} ${family}`.trim(), nick] : []),
    given,
  ].filter((part) => part.length > 1)
}
