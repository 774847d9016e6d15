interface BraceScan {
  /** Where an unescaped quote opens or closes a text. */
  quotesCount?: 'everywhere' | 'within braces'
  /** Ends the scan before a character outside of all braces. */
  stopsBefore?: (character: string, at: number) => boolean
  /** Whether a brace that closes the last open one ends the scan. */
  stopsAfter?: (at: number) => boolean
}

/** Where the object that begins at `start` ends, or nothing when it never does. */
export function endOfObject(text: string, start: number): number | undefined {
  const end = scanBraces(text, start, {})
  return end.isClosed ? end.at : undefined
}

/** Walks through nested braces. Those within quoted texts don't count. */
export function scanBraces(
  text: string,
  start: number,
  { quotesCount = 'everywhere', stopsBefore, stopsAfter = () => true }: BraceScan,
): { at: number; isClosed: boolean } {
  let depth = 0
  let isQuoted = false
  for (let at = start; at < text.length; at++) {
    const character = text[at] ?? ''
    if (character === '\\') at++
    else if (character === '"') isQuoted = (depth > 0 || quotesCount === 'everywhere') && !isQuoted
    else if (isQuoted) continue
    else if (character === '{') depth++
    else if (character === '}' && depth > 0) {
      depth--
      if (depth === 0 && stopsAfter(at)) return { at: at + 1, isClosed: true }
    } else if (depth === 0 && stopsBefore?.(character, at)) return { at, isClosed: false }
  }
  return { at: text.length, isClosed: false }
}
