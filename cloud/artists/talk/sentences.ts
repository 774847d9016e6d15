/** Neither "Dr. Voss" nor "J. Smith" nor "3. März" ends at its point. */
export const sentenceEnd =
  /(?<=[.!?…]["”’)]?)(?<!(?<![\p{L}\d])(?:Dr|Mrs?|Ms|St|Prof|Sra?|\p{Lu}|\d\d?)\.)\s+|(?<=[。！？][」』]?)(?![」』])/u

/** The sentences of a text that a person wrote, by paragraph, without headings and marks of markdown. */
export function paragraphsOf(markdown: unknown): string[][] {
  if (typeof markdown !== 'string') return []
  return markdown
    .replace(/```[\s\S]*?```/g, '')
    .replace(/!\[[^\]]*\]\([^)]*\)/g, '')
    .replace(/\[([^\]]+)\]\([^)]*\)/g, '$1')
    .split('\n')
    .filter((line) => !/^\s*(#{1,6}\s|\||-{3,}|={3,})/.test(line))
    .map((line) =>
      line
        .replace(/^[\s>]*(?:[-*+]|\d+[.)])?\s+/, '')
        .replace(/[*_`~]+/g, '')
        .trim(),
    )
    .map((line) =>
      line
        .split(sentenceEnd)
        .filter(Boolean)
        .map((sentence) => (/[\p{L}\p{N}]$/u.test(sentence) ? `${sentence}.` : sentence)),
    )
    .filter((sentences) => sentences.length > 0)
}

export const sentencesOf = (markdown: unknown): string[] => paragraphsOf(markdown).flat()
