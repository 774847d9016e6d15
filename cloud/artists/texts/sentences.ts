/** Neither "Dr. Voss" nor "J. Smith" nor "z. B." ends at its point. */
const end =
  /(?<=[.!?…]["”’»)*_]{0,6})(?<!(?<![\p{L}\d])(?:Dr|Mrs?|Ms|St|Prof|Sra?|z|\p{Lu}|\d\d?)\.)\s+|(?<=[。！？][」』]?)(?![」』])/u

/** The sentences of a line, with their marks of markdown. */
export const inSentences = (line: string): string[] => line.trim().split(end).filter(Boolean)

/** Japanese puts no blanks between sentences. */
export const joined = (sentences: readonly string[]): string =>
  sentences
    .filter(Boolean)
    .reduce((text, next) => (text ? text + (/[。！？」]$/.test(text) ? '' : ' ') + next : next), '')
