/*
 * Chooses one of two editors for the same text and connects it to the writer that holds it. Edits
 * go to `write` as they are made, and leaving either field calls `flush`.
 */
import { SceneScriptEditor } from '@/frontend/components/panel-scripts/scene-script-editor'
import { ChapterProseField } from '@/frontend/components/writing/chapter-prose-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterScriptWriter } from './use-chapter-script-writer'

/** Where the script of a chapter is written: panel by panel, or as prose. */
export function ChapterScriptEditor({
  writer,
  minHeight,
}: {
  writer: ChapterScriptWriter
  minHeight: number
}) {
  const copy = useStudioCopy()
  const { text, write, flush, isComic } = writer
  // `void` because the blur handler waits for nothing.
  const save = () => void flush()
  // `hasPanels` alone picks the editor. `isComic` only decides whether the writer hears of panels
  // that are removed or inserted.
  if (writer.hasPanels) {
    return (
      <SceneScriptEditor
        value={text}
        onChange={write}
        onBlur={save}
        minHeight={minHeight}
        onPanelRemoved={isComic ? writer.onPanelRemoved : undefined}
        onPanelsInserted={isComic ? writer.onPanelsInserted : undefined}
      />
    )
  }
  return (
    <ChapterProseField
      aria-label={copy('Chapter text')}
      placeholder={`${copy('Begin the chapter here.')}\n\n${copy('Write in paragraphs; a blank line starts a new one.')}`}
      value={text}
      onValueChange={write}
      onBlur={save}
      className="grow"
    />
  )
}
