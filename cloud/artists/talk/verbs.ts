/** What people do in stories, where the word with an "s" behind it isn't mostly a thing: "forgets", not "ships". */
const doing = new Set(
  `admire admit adore agree appear argue arrive ask avoid bake become beg begin believe belong betray blame borrow bring build bury buy carry cast
  catch cheat choose clean climb collect come complain cook count cry dance decide defend deliver deny depend deserve despise destroy die dig disappear
  discover dislike draw dream drink earn eat enjoy escape expect explain fail fall fear feed feel fight find fix follow forget forgive gamble get give go
  grow guard hate have hear help hide hold hope hunt ignore insist invent invite jump keep kill know laugh lead learn leave lie like listen live look lose
  love make marry mean meet mend miss mistrust mix need obey offer open own paint pay play pray prefer pretend promise protect prove pull push read refuse
  regret remember repair rescue return rule run save say search see seek seem sell send serve sew sing sit sleep smile smoke smuggle solve speak spend
  stand stare start stay steal stop study suffer swear swim take talk teach tell think throw trade train translate travel trust try turn understand use
  visit wait wake walk wander want warn wash watch wear weep win wish wonder work worry write`.split(/\s+/),
)

const irregular: Record<string, string> = {
  is: 'am',
  has: 'have',
  does: 'do',
  goes: 'go',
  was: 'was',
  are: 'am',
  were: 'was',
  "isn't": 'am not',
  "aren't": 'am not',
  "weren't": "wasn't",
  "hasn't": "haven't",
  "doesn't": "don't",
}

/** "Washes" as I say it of myself: "wash". */
export function plainVerb(verb: string): string {
  const known = irregular[verb.replace('’', "'")]
  if (known) return verb.includes('’') ? known.replace("'", '’') : known
  if (verb.endsWith('ies') && verb.length > 4) return `${verb.slice(0, -3)}y`
  return verb.replace(/(?<=sh|ch|ss|x|zz)es$|(?<=[^su])s$/, '')
}

/** "Forgets", as said of somebody else. */
export const isDoneByOthers = (word: string): boolean =>
  word in irregular || (word.endsWith('s') && doing.has(plainVerb(word)))

/** "Forget", as in a wish: "Forget the war". */
export const isDoing = (word: string): boolean => doing.has(word) || word === 'be' || word === 'do'

/** "Watches", as told of somebody else. */
export function verbOfOthers(verb: string): string {
  if (verb === 'have') return 'has'
  if (/[^aeiou]y$/.test(verb)) return `${verb.slice(0, -1)}ies`
  return `${verb}${/(?:sh|ch|ss|x|zz|o)$/.test(verb) ? 'es' : 's'}`
}
