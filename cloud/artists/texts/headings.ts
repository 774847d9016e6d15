import { inSentences, joined } from './sentences'

/** "Use the headings “Pitch” and “Blurb”", or the labels of the rules above "Use these five as headings". */
export function headingsIn(rules: readonly string[]): string[] {
  const all = rules.join('\n')
  const named = /use the headings (.+?)(?:,? and return|\.)/i.exec(all)?.[1]
  if (named) return Array.from(named.matchAll(/“([^”]+)”/g), ([, heading = '']) => heading)
  if (!/\bas headings\b/i.test(all)) return []
  return rules.flatMap((rule) => /^([^:.]{3,40}): /.exec(rule)?.[1] ?? [])
}

/** Tells a text anew, a part of it under each heading. */
export function underHeadings(headings: readonly string[], text: string, more: () => string[]): string {
  const own = inSentences(text.replace(/\s+/g, ' '))
  const share = Math.ceil(own.length / headings.length)
  return headings
    .map((heading, index) => {
      const told = own.slice(index * share, (index + 1) * share)
      return `### ${heading}\n\n${joined([...told, ...more()])}`
    })
    .join('\n\n')
}
