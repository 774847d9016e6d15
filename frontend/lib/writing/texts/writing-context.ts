/*
 * Builds one string from the universe, the title, the references and the text so far. Parts with
 * nothing to tell become empty strings, so each part ends with its own separator and the join adds
 * none.
 */
import type { SceneContext } from '@/frontend/lib/records/scene'

export interface WrittenWork {
  kind: 'scene' | 'chapter'
  universeName?: string
  title: string
  references: SceneContext
  text: string
}

/** What a model is told of the scene or chapter that it writes. */
export function writingContext({ kind, universeName, title, references, text }: WrittenWork): string {
  return [
    `Universe: ${universeName || 'Unknown'}. `,
    `${kind === 'scene' ? 'Scene' : 'Chapter'}: "${title}". `,
    named('Characters', references.characters),
    named('Places', references.places),
    named('Props/items', references.items),
    text.trim() && `Current ${kind} script (refine or extend as appropriate):\n${text}\n\n`,
  ].join('')
}

/**
 * Two places called Mill and Quay give "Places: Mill, Quay. ", and an empty list gives nothing.
 */
const named = (label: string, entities: readonly { name: string }[]) =>
  entities.length > 0 ? `${label}: ${entities.map(({ name }) => name).join(', ')}. ` : ''
