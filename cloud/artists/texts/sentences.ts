import { sentenceEnd } from '../talk/sentences'

/** The sentences of a line, with their marks of markdown. */
export const inSentences = (line: string): string[] => line.trim().split(sentenceEnd).filter(Boolean)

/** Japanese puts no blanks between sentences. */
export const joined = (sentences: readonly string[]): string =>
  sentences
    .filter(Boolean)
    .reduce((text, next) => (text ? text + (/[。！？」]$/.test(text) ? '' : ' ') + next : next), '')
