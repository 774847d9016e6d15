import { Focus, List, Sparkles } from 'lucide-react'
import { DetailsSheetButton } from '@/frontend/components/entity-marks/details-sheet-button'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

export interface WriterToolsProps {
  /** The kind of record that is written. */
  entityKind: string
  /** Missing while the chapters stand beside the text. */
  onOpenChapters?: () => void
  /** Missing as long as a new text would take the place of one that isn't read yet or waits for a decision. */
  onWriteWithRavo?: () => void
  hasDetails: boolean
  onToggleDetails: () => void
  /** What alone stays on the screen. */
  focusOn: keyof typeof focusTexts
  onFocus: () => void
}

const focusTexts = {
  script: { label: text('Focus on the script'), tooltip: text('Focus on the script (F)') },
  page: { label: text('Focus on the page'), tooltip: text('Focus on the page (F)') },
  lore: { label: text('Focus on the lore'), tooltip: text('Focus on the lore (F)') },
}

/** What every writer's header offers. */
export function WriterTools(props: WriterToolsProps) {
  const copy = useStudioCopy()
  const { label, tooltip } = focusTexts[props.focusOn]
  return (
    <>
      {props.onOpenChapters && (
        <StudioButton variant="ghost" onClick={props.onOpenChapters} className="max-md:px-2.5">
          <List aria-hidden /> <span className="max-md:sr-only">{copy('Chapters')}</span>
        </StudioButton>
      )}
      {hasStudioFor('description') && (
        <StudioButton disabled={!props.onWriteWithRavo} onClick={props.onWriteWithRavo}>
          <Sparkles aria-hidden className="text-ravo" /> {copy('Write with Ravo')}
        </StudioButton>
      )}
      <DetailsSheetButton
        entityKind={props.entityKind}
        open={props.hasDetails}
        onClick={props.onToggleDetails}
      />
      <Tooltip label={copy(tooltip)}>
        <StudioButton variant="ghost" iconOnly aria-label={copy(label)} onClick={props.onFocus}>
          <Focus aria-hidden />
        </StudioButton>
      </Tooltip>
    </>
  )
}
