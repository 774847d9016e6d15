/** How letters are usually read: as in English, and as in most other languages of Europe. The first row that fits counts. */
const sounds: readonly (readonly [RegExp, english: string, other?: string])[] = [
  [/^'s/, 'Z'],
  [/^'/, ''],
  [/^tion/, 'SH AH N'],
  [/^(?:sch|sh)/, 'SH'],
  [/^(?:tch|ch)/, 'CH', 'K'],
  [/^igh/, 'AY'],
  [/^th/, 'TH', 'T'],
  [/^ph/, 'F'],
  [/^wh/, 'W'],
  [/^(?:ck|kk)/, 'K'],
  [/^qu/, 'K W'],
  [/^ng$/, 'NG'],
  [/^(?:ee|ea|ie)/, 'IY'],
  [/^oo/, 'UW', 'OW'],
  [/^ou/, 'AW', 'UW'],
  [/^ow/, 'OW', 'AW'],
  [/^oa/, 'OW'],
  [/^(?:ai|ay)/, 'EY', 'AY'],
  [/^ei/, 'EY', 'AY'],
  [/^ey/, 'IY', 'EY'],
  [/^(?:oi|oy)/, 'OY'],
  [/^(?:au|aw)/, 'AO', 'AW'],
  [/^(?:er|ir|ur)(?![aeiou])/, 'ER'],
  [/^ar(?![aeiou])/, 'AA R'],
  [/^or(?![aeiou])/, 'AO R'],
  [/^al(?=[dkt])/, 'AO L', 'AA L'],
  [/^a$/, 'AH'],
  [/^e$/, '', 'AH'],
  [/^o$/, 'OW'],
  [/^y$/, 'IY'],
  [/^a(?=[^aeiouy]e$)/, 'EY', 'AA'],
  [/^e(?=[^aeiouy]e$)/, 'IY', 'EY'],
  [/^i(?=[^aeiouy]e$)/, 'AY', 'IY'],
  [/^o(?=[^aeiouy]e$)/, 'OW'],
  [/^u(?=[^aeiouy]e$)/, 'UW'],
  [/^a/, 'AE', 'AA'],
  [/^e/, 'EH'],
  [/^i/, 'IH', 'IY'],
  [/^o/, 'AA', 'OW'],
  [/^u/, 'AH', 'UW'],
  [/^y(?=[aeiou])/, 'Y'],
  [/^y/, 'IH', 'IY'],
  [/^c(?=[eiy])/, 'S'],
  [/^g(?=[eiy])/, 'JH', 'G'],
  [/^x/, 'K S'],
  [/^j/, 'JH', 'Y'],
  [/^(?:c|k)/, 'K'],
  [/^h(?=[aeiouy])/, 'HH'],
  [/^h/, ''],
  [/^([bdfglmnprstvwz])\1?/, '$1'],
]

/** How a word sounds that no dictionary knows, in the one or two ways in which its letters may be read. */
function soundsOf(word: string): string[] {
  const read = (column: 1 | 2) => {
    const heard: string[] = []
    for (let rest = word; rest;) {
      const row = sounds.find(([letters]) => letters.test(rest))
      const [found = rest.charAt(0), letter = ''] = row?.[0].exec(rest) ?? []
      heard.push((row?.[column] ?? row?.[1] ?? '').replace('$1', () => letter.toUpperCase()))
      rest = rest.slice(found.length)
    }
    return heard.filter(Boolean).join(' ')
  }
  return [...new Set([read(1), read(2)])].filter(Boolean)
}

/** Many say it with the tongue further in front than the dictionary knows. */
const alsoSaid = ['who(2) HH IH UW']

/** The lines of a recogniser's dictionary for these words. `known` is a large one. */
export function dictionaryOf(words: ReadonlyMap<string, unknown>, known: string): string {
  const lines: string[] = []
  const found = new Set<string>()
  for (const line of known.split('\n')) {
    const word = /^[^\s(]+/.exec(line)?.[0] ?? ''
    if (!words.has(word)) continue
    found.add(word)
    lines.push(line.trim())
  }
  for (const word of words.keys()) {
    if (found.has(word) || word.startsWith('<')) continue
    for (const [index, heard] of soundsOf(word).entries()) {
      lines.push(`${word}${index > 0 ? `(${index + 1})` : ''} ${heard}`)
    }
  }
  const others = alsoSaid.filter((line) => words.has(line.replace(/\(.*/, '')))
  return `${[...lines, ...others].join('\n')}\n`
}
