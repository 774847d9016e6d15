const questions =
  /^(?:who|whom|whose|what|where|when|why|how|which|is|are|was|were|did|does|do|has|have|can|could|would|will)\b/
const mostWordsInName = 8

/** What was heard, as somebody would have typed it. `written` tells how names and whole questions are written. */
export function writtenSentence(words: string, written: ReadonlyMap<string, string>): string {
  const heard = words.replace(/^(?:(?:hey|hi|hello|okay) )?ravo (?=.)/, '')
  const whole = written.get(heard)
  if (whole?.includes(' ') && questions.test(heard)) return whole
  const named = withNames(heard.split(' '), written)
    .replace(newName, (_, call: string, name: string) => call + name.replace(/(?<=^|\s)\p{Ll}/gu, upper))
    .replace(/(\b(?:called|named) [^,]+?) (?=an? )/, '$1, ')
  const sentence = named.replace(/^\p{Ll}/u, upper)
  if (/[.!?…]$/.test(sentence)) return sentence
  return sentence + (questions.test(heard) ? '?' : '.')
}

const upper = (letter: string) => letter.toUpperCase()

/** What somebody new is called, up to where more is told of them. */
const newName =
  /(\b(?:called|named|rename .+? to|call (?:this|him|her|it)) )(.+?)(?=$| (?:and|who|which|that|with|in|from|an?) )/u

function withNames(words: string[], written: ReadonlyMap<string, string>): string {
  const parts: string[] = []
  for (let at = 0; at < words.length;) {
    let length = Math.min(mostWordsInName, words.length - at)
    while (length > 1 && !written.has(words.slice(at, at + length).join(' '))) length--
    const said = words.slice(at, at + length).join(' ')
    parts.push(written.get(said) ?? (said === 'i' ? 'I' : said))
    at += length
  }
  return parts.join(' ')
}
