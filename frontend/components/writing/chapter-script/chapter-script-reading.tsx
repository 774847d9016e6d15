import { SceneScriptView } from '@/frontend/components/writing/panel-scripts/scene-script-view'
import { proseClass } from '@/frontend/components/writing/texts/prose-class'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The script of a book that is no comic, to be read. */
export function ChapterScriptReading({ text, hasPanels }: { text: string; hasPanels: boolean }) {
  const copy = useStudioCopy()
  if (hasPanels) {
    return (
      <SceneScriptView
        value={text}
        emptyMessage={copy('No panel beats yet. Click Edit script to start writing.')}
      />
    )
  }
  if (!text.trim()) {
    return (
      <p className="text-ui-15 text-ink-2 italic">
        {copy('No chapter text yet. Choose Edit script to start writing.')}
      </p>
    )
  }
  return (
    <div className={proseClass}>
      {text
        .trim()
        .split(/\n\s*\n/)
        .map((paragraph, index) => (
          // oxlint-disable-next-line react/no-array-index-key -- a paragraph of a read text is its place
          <p key={index} className="mb-[1em] whitespace-pre-line">
            {paragraph}
          </p>
        ))}
    </div>
  )
}
