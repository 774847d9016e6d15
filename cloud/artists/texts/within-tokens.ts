import { inSentences } from './sentences'

/** As many whole sentences as fit. A token is counted as four letters, as it is charged. */
export function withinTokens(text: string, maxTokens = Infinity): string {
  const start = text.slice(0, maxTokens * 4)
  if (start === text) return text
  const broken = inSentences(start).at(-1) ?? ''
  return start.trimEnd().slice(0, -broken.length).trimEnd() || start.replace(/\s+\S*$/, '')
}
