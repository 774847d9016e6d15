/*
 * Builds the prompt text about a scene from its universe, title, cast and script, leaving out
 * empty cast lists and a blank script.
 */
import type { SceneContext } from './scene'

interface SceneInWriting {
  universeName?: string
  title: string
  context: SceneContext
  script: string
}

/** What the assistant is told of a scene that it writes. */
export function sceneWritingContext({ universeName, title, context, script }: SceneInWriting): string {
  const named = [
    ['Characters', context.characters],
    ['Places', context.places],
    ['Props/items', context.items],
  ] as const
  const cast = named.map(([label, entities]) =>
    entities.length > 0 ? `${label}: ${entities.map(({ name }) => name).join(', ')}. ` : '',
  )
  // A blank script trims to '', which adds nothing below; any other goes in untrimmed, with its
  // own line breaks.
  const written = script.trim() && `Current scene script (refine or extend as appropriate):\n${script}\n\n`
  return `Universe: ${universeName || 'Unknown'}. Scene: "${title}". ${cast.join('')}${written}`
}
