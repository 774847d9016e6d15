/*
 * Writes counts with their nouns and counts the words of a text. `formatCount` makes English
 * plurals by adding an s, while the others let a translator fill in the number.
 */
import { englishTranslator, type StudioCopy } from './translator'

const grouped = new Intl.NumberFormat('en-US')

/** `1 chapter`, `1,200 chapters`. */
export function formatCount(count: number, noun: string): string {
  return `${grouped.format(count)} ${count === 1 ? noun : `${noun}s`}`
}

export function formatWordCount(count: number, copy: StudioCopy = englishTranslator): string {
  return copy(count === 1 ? '{0} word' : '{0} words', count)
}

export function formatPageCount(count: number, copy: StudioCopy = englishTranslator): string {
  return copy(count === 1 ? '{0} page' : '{0} pages', count)
}

export function formatChapterCount(count: number, copy: StudioCopy = englishTranslator): string {
  return copy(count === 1 ? '{0} chapter' : '{0} chapters', count)
}

/** The cut-to marker of scripts. */
const cutMarker = /\[cut\]/gi
/**
 * 'well-known' is one word, and a lone dash is none.
 */
const words = /[\p{L}\p{N}][\p{L}\p{N}’'-]*/gu

export function countWords(text: string | null | undefined): number {
  // Without this, each marker would count as the word 'cut'.
  return text?.replace(cutMarker, ' ').match(words)?.length ?? 0
}
