/*
 * Offers the formatting and history commands of the text editor around it, and counts the lore at
 * its end. The buttons call the editor's own handlers and keep no state here, so the toolbar works
 * only where the editor's contexts are provided. LoreStats reads the content by itself, which
 * spares the toolbar from depending on the text.
 */
import { Bold, Heading3, List, type LucideIcon, Redo2, Undo2 } from 'lucide-react'
import { useMemo } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import {
  useTextEditorHistory,
  useTextEditorActions,
  useTextEditorContent,
} from '@/frontend/components/writing/text-editor/editor-context'
import { useSettledText } from '@/frontend/components/writing/texts/use-settled-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { loreTextStats } from './lore-text'

/** Stands above the lore, inside its editor. */
export function LoreEditorToolbar() {
  const copy = useStudioCopy()
  const { handleBoldToggle, handleListToggle, handleTitleToggle } = useTextEditorActions()
  const { undo, redo, canUndo, canRedo } = useTextEditorHistory()
  return (
    <div
      role="toolbar"
      aria-label={copy('Lore')}
      className="sticky top-(--lore-top) z-10 mb-4 flex flex-wrap items-center gap-x-1 border-b border-hairline bg-page py-1.5 *:first:-ml-2.5"
    >
      <ToolButton icon={Bold} label={copy('Bold')} onClick={handleBoldToggle} />
      <ToolButton icon={List} label={copy('List')} onClick={handleListToggle} />
      <ToolButton icon={Heading3} label={copy('Heading in the text')} onClick={handleTitleToggle} />
      <ToolButton icon={Undo2} label={copy('Undo')} disabled={!canUndo} onClick={undo} />
      <ToolButton icon={Redo2} label={copy('Redo')} disabled={!canRedo} onClick={redo} />
      <LoreStats />
    </div>
  )
}

/**
 * Everything but icon and label is passed straight on to StudioButton.
 */
interface ToolButtonProps {
  icon: LucideIcon
  label: string
  disabled?: boolean
  onClick: () => void
}

/**
 * On narrow screens the label is hidden from sight alone: it still names the button for screen
 * readers, while the icon is hidden from them.
 */
function ToolButton({ icon: Icon, label, ...button }: ToolButtonProps) {
  return (
    <StudioButton
      variant="ghost"
      size="sm"
      className="px-2.5"
      // The caret stays where it is.
      onMouseDown={(event) => event.preventDefault()}
      {...button}
    >
      <Icon aria-hidden className="size-3.5" />
      <span className="max-md:sr-only">{label}</span>
    </StudioButton>
  )
}

/**
 * Counts the settled text and not the content of the moment, and only when that text has changed.
 */
function LoreStats() {
  const copy = useStudioCopy()
  const settled = useSettledText(useTextEditorContent().content)
  const { words, characters, lines } = useMemo(() => {
    // Paragraphs are parted by an empty line that nobody sees.
    const seen = settled.replaceAll('\n\n', '\n')
    // The order matters: lines must come after the spread to replace the count taken from the raw
    // text. "One\n\nTwo" gives 2 words and 8 characters, both from the raw text, but 2 lines where
    // the raw text would give 3.
    return { ...loreTextStats(settled), lines: loreTextStats(seen).lines }
  }, [settled])
  const stats = [
    copy(words === 1 ? '{0} word' : '{0} words', words),
    copy(characters === 1 ? '{0} char' : '{0} chars', characters),
    copy(lines === 1 ? '{0} line' : '{0} lines', lines),
  ]
  return <span className="ml-auto text-ui-11 text-ink-2 tabular-nums">{stats.join(' · ')}</span>
}
