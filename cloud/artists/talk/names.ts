const titles =
  /^(?:\p{L}+\.|captain|doctor|professor|detective|inspector|sergeant|colonel|general|commander|master|mistress|miss|madam|lady|lord|sir|king|queen|prince|princess|father|mother|sister|brother|uncle|aunt|saint|old|young|little) /iu
const nickname = / *["“‘'(](\p{L}[\p{L} -]*)["”’')] */u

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
  const [given = '', ...others] = untitled.split(/\s+/)
  const family = others.at(-1) ?? ''
  const title = official.slice(0, official.length - untitled.length)
  return [
    whole,
    official,
    untitled,
    ...(title && family ? [title + family, family] : []),
    ...(nick ? [`${nick} ${family}`.trim(), nick] : []),
    given,
  ].filter((part) => part.length > 1)
}
