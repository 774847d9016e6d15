import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { Scene } from '@/frontend/lib/records/scene'

/** What new scenes are stored under, in every language. */
export const untitledScene = text('Untitled Scene')

/** What a scene is called. Until somebody names it, that is said in the language of whoever looks at it. */
export function sceneTitle({ title }: Pick<Scene, 'title'>, copy: StudioCopy): string {
  const name = title.trim() || untitledScene
  return name === untitledScene ? copy(untitledScene) : name
}
