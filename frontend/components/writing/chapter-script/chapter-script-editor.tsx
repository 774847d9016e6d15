/*
 * Offers a panel editor or one prose field, whichever the writer's `hasPanels` asks for. Both
 * write through the same writer and flush it on blur. Typing can turn prose into panels, which
 * replaces the field under the caret, so the caret's place is carried over.
 */
import { useState } from 'react'
import { SceneScriptEditor } from '@/frontend/components/writing/panel-scripts/scene-script-editor'
import { ChapterProseField } from '@/frontend/components/writing/texts/chapter-prose-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type ScriptPlace, typeInNote } from '@/frontend/lib/writing/texts/panel-edits'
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
  // Kept here because the prose field is gone once the panel editor appears. It stays undefined
  // for a chapter that opens with panels.
  const [caret, setCaret] = useState<ScriptPlace>()
  const save = () => void flush()
  if (writer.hasPanels) {
    return (
      <SceneScriptEditor
        value={text}
        onChange={write}
        onBlur={save}
        minHeight={minHeight}
        startsAt={caret}
        onPanelRemoved={isComic ? writer.onPanelRemoved : undefined}
        onPanelsInserted={isComic ? writer.onPanelsInserted : undefined}
      />
    )
  }
  return (
    <ChapterProseField
      aria-label={copy('Chapter text')}
      subject="this chapter"
      placeholder={`${copy('Begin the chapter here.')}\n\n${copy('Write in paragraphs; a blank line starts a new one.')}`}
      value={text}
      onValueChange={(next) => {
        // With its first header, the text is written panel by panel.
        setCaret(typeInNote({ note: text, panels: [] }, next).caret)
        // Runs in the same event as setting the caret, so the panel editor already has its
        // starting place when it first appears.
        write(next)
      }}
      onBlur={save}
      className="grow"
    />
  )
}
