/** What stands before a German ordinal. */
const beforeOrdinal =
  'am ab bis seit und oder im vom zum zur der die das den dem des jeder jedes jeden jedem mein meinem meinen meiner dein deinem deinen deiner sein seinem seinen seiner ihr ihrem ihren ihrer unser'
    .split(' ')
    .map((word) => `[${word.charAt(0).toUpperCase()}${word.charAt(0)}]${word.slice(1)}`)
    .join('|')

/** "Am 3. März" and "2. Pim wartet" go on behind their points; "Heute sind es nur 40." doesn't. */
const counted = String.raw`(?<=^\s*|[^\p{L}\p{N}\s]\s*|(?<!\p{L})(?:${beforeOrdinal})\s+)\d\d?`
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
