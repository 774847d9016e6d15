/*
 * Builds the plain text that describes a chapter to a model, leaving out whatever is empty.
 */
import type { SceneContext } from '@/frontend/lib/scenes/scene'

interface WrittenChapter {
  universeName?: string
  title: string
  references: SceneContext
  text: string
}

/** What a model is told of the chapter that it writes. */
export function buildChapterWriterContext({ universeName, title, references, text }: WrittenChapter): string {
  return [
    `Universe: ${universeName || 'Unknown'}. `,
    `Chapter: "${title.trim() || 'Untitled Chapter'}". `,
    named('Characters', references.characters),
    named('Places', references.places),
    named('Props/items', references.items),
    text.trim() && `Current chapter script (refine or extend as appropriate):\n${text}\n\n`,
  ].join('')
}

/**
 * Two places, Harbour and Mill, give "Places: Harbour, Mill. " with the closing space that parts
 * it from the next piece. An empty list gives an empty string, which vanishes in the join.
 */
const named = (label: string, entities: readonly { name: string }[]) =>
  entities.length > 0 ? `${label}: ${entities.map(({ name }) => name).join(', ')}. ` : ''
