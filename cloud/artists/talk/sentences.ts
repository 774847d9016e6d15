/** German ordinals stand behind these words, most of which have endings: "ihre 2. Reise". */
const beforeOrdinal =
  'ab als am beim bis d das die dein dies ein eur ihr im ins jed kein mein oder sein seit und unser vom vorm zum zur'
    .split(' ')
    .map((word) => `[${word.charAt(0).toUpperCase()}${word.charAt(0)}]${word.slice(1)}`)
    .join('|')

/** "Am 3. März" and "2. Pim wartet" go on behind their points; "Heute sind es nur 40." doesn't. */
const counted = String.raw`(?<=^\s*|[^\p{L}\p{N}\s]\s*|(?<!\p{L})(?:${beforeOrdinal})(?:e[mnrs]?)?\s+)\d\d?`
const abbreviated = String.raw`(?<!\p{L}|\d)(?:Dr|Mrs?|Ms|St|Prof|Sra?|z|\p{Lu}|${counted})\.`
const newWords = String.raw`(?=\s+[^\s\p{Ll}])`

/**
 * Neither "Dr. Voss" nor "J. Smith" nor "z. B." nor "3. März" ends at its point. What somebody asks or calls out goes on
 * with who says it: “Who is there?” Tom asked.
 */
export const sentenceEnd = new RegExp(
  String.raw`(?<=\.[)*_]{0,6}|[!?…][)*_]{0,6}${newWords}|\.(?:["”’“«»]|\s»)[)*_]{0,6}${newWords})(?<!${abbreviated})\s+(?=\S)(?!»(?!\p{L}))|(?<=[。！？][」』]?)(?![」』])`,
  'u',
)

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
