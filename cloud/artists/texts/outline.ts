/*
 * Fills in a request made of headings and points, and answers in Markdown. Each point is answered
 * by its label: people, places and items become lists that begin with the known records and are
 * filled up with new names, and other labels get a custom. Lines are dealt like cards, so that
 * they don't repeat too soon.
 */
import type { Random } from '../random'
import { capital } from './capital'
import { customs, powers, purposes, roles } from './hooks'
import type { KnownRecord, KnownWorld } from './known-world'
import { newNames, type NameOrder } from './names'
import { inSentences } from './sentences'

interface OutlineOrder extends Omit<NameOrder, 'count' | 'kind'> {
  world: KnownWorld
}

/** Answers a list of headings with points, as requests for whole worlds give it: "• Label: [what to say]". */
export function outline(request: string, order: OutlineOrder): string | undefined {
  const sections = request.match(/^[A-Z][A-Z &,'’/-]+:\n(?:[•-] .+\n?)+/gm)
  if (!sections) return undefined
  const { world, random } = order
  // One deal serves the whole answer, so no custom comes back before all were used.
  const custom = deal(random, customs)
  const entries = (
    kind: 'character' | 'place' | 'item',
    known: readonly KnownRecord[],
    count: number,
    lines: readonly string[],
  ) => {
    const line = deal(random, lines)
    // Five characters with three known make two new ones. With seven known none are made, and all
    // seven are listed.
    const made = newNames({ ...order, kind, count: Math.max(0, count - known.length) })
    const all = [
      ...known.map(({ name, story }) => ({
        name,
        told: inSentences(story.replace(/\s+/g, ' '))[0] ?? line(),
      })),
      ...made.map((name) => ({ name, told: line() })),
    ]
    return `\n${all.map(({ name, told }) => `  - **${name}:** ${told}`).join('\n')}`
  }
  const answer = (label: string): string => {
    if (/character/i.test(label)) return entries('character', world.people, 5, roles)
    if (/important place|locations/i.test(label)) return entries('place', world.places, 8, purposes)
    if (/item|artefact|artifact/i.test(label)) return entries('item', world.items, 6, powers)
    return ` ${custom()}`
  }
  return sections
    .map((section) => {
      const [heading = '', ...points] = section.trim().split('\n')
      // Keeps what stands before the colon or bracket: "• Key Characters: [names]" gives "Key
      // Characters".
      const labels = points.map((point) => /^[•-] ([^:[]+)/.exec(point)?.[1]?.trim() ?? '')
      return [
        `### ${capital(heading.replace(':', '').toLowerCase())}`,
        ...labels.map((label) => `- **${label}:**${answer(label)}`),
      ].join('\n')
    })
    .join('\n\n')
}

/** Lines one after the other in a new order, none of them twice before all were used. */
function deal(random: Random, lines: readonly string[]): () => string {
  // Lives on between calls, and is filled again once empty. Without any lines the result is an
  // empty string.
  let left: string[] = []
  return () => {
    if (left.length === 0) left = [...lines]
    return left.splice(Math.floor(random() * left.length), 1)[0] ?? ''
  }
}
