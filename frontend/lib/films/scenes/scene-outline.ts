import { formatWordCount } from '@/frontend/lib/language/counts'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { Scene } from '@/frontend/lib/records/scene'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'

/** What is written of a scene, as it stands now. The scene itself holds only a text from before it had a script. */
export function sceneScriptText({ content }: Pick<Scene, 'content'>, script: ScriptBundle | null = null) {
  const written = script?.draft ?? script?.current_revision ?? script?.approved_revision
  return written?.content ?? content ?? ''
}

/** How far the writing of a scene has come. */
export function sceneScriptStatus(scriptText: string, script: ScriptBundle | null): string {
  const { draft, current_revision: current, approved_revision: approved } = script ?? {}
  if (draft) return text('Draft saved')
  if (current) {
    const isApproved = current.status === 'approved' || current.id === approved?.id
    return isApproved ? text('Approved') : text('Version saved')
  }
  return scriptText.trim() ? text('In progress') : text('Not started')
}

export const scriptWordCount = (scriptText: string) => scriptText.split(/\s+/).filter(Boolean).length

/** How long the script of a scene is, and how much of its world appears there. */
export function sceneStats(
  { context }: Pick<Scene, 'context'>,
  scriptText: string,
  copy: StudioCopy = englishTranslator,
): string[] {
  const beats = parsePanelScript(scriptText).length
  const words = scriptWordCount(scriptText)
  const references = context.characters.length + context.places.length + context.items.length
  return [
    beats > 0 && copy(beats === 1 ? '{0} beat' : '{0} beats', beats),
    beats === 0 && words > 0 && formatWordCount(words, copy),
    references > 0 && copy(references === 1 ? '{0} reference' : '{0} references', references),
  ].filter((stat) => stat !== false)
}

interface WrittenScene {
  status: string
  /** Whether it has any text. */
  started: boolean
}

/** The scene to go on with: one that was begun and isn't approved, else one that nobody has begun. */
export function nextSceneToWrite<Row extends WrittenScene>(rows: readonly Row[]): Row | undefined {
  return (
    rows.find(({ started, status }) => started && status !== 'Approved') ??
    rows.find(({ started }) => !started) ??
    rows[0]
  )
}
