import { isSmallWord } from './languages'

/** Where a word stands in a text. */
export interface Place {
  at: number
  end: number
  /** Where the one before it ended: what stands earlier speaks of that. */
  after: number
}

/** What stands before words that are known: "the ", "l'" */
export const definite =
  /(?<![a-z])(?:the|that|der|die|das|den|dem|des|le|la|les|el|los|las|il|lo|gli|i|o|os|as) $|(?<![a-z])l'$/

/** Where the words begin that belong to the one at a place: "the >old grey< house". */
export function phraseBefore(text: string, at: number): number {
  const japanese = /[^のとでにをがはもや、。\s]*(?:の)?$/.exec(text.slice(Math.max(0, at - 8), at))
  if (/[^\x20-\x7e\n]$/.test(text.slice(0, at)) && japanese) return at - japanese[0].length
  let from = at
  for (let words = 0; words < 5; words++) {
    const [whole = '', word = ''] = /(?<![a-z0-9'#-])([a-z0-9'#-]+) +$/.exec(text.slice(0, from)) ?? []
    if (!word || isSmallWord(word)) break
    from -= whole.length
  }
  return from
}
