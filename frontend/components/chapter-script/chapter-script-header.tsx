/*
 * Puts together the header above a chapter's script: the way back, the title, the save status and
 * the tools. `ChapterScriptHeader` fills the slots of `WriterHeader` and mounts `ScriptTools` only
 * when `tools` is given. No state is kept here; what is open and what a press does both come from
 * the parent.
 */
import { Focus, List, ScrollText, Sparkles } from 'lucide-react'
import { hasStudioFor } from '@/frontend/components/ai-generate/studios'
import { DetailsSheetButton } from '@/frontend/components/entity-chrome/details-sheet-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { SaveStatus } from '@/frontend/components/writer-frame/save-status'
import { WriterHeader } from '@/frontend/components/writer-frame/writer-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WriterSaveStatus } from '@/frontend/lib/scripts/script-status'

interface ChapterScriptHeaderProps {
  title?: string
  /** Missing where there is no text that could be safe or not. */
  status?: WriterSaveStatus
  /**
   * Reaches the screen only through `SaveStatus`, as its retry, so it does nothing while `status`
   * is missing.
   */
  onSaveAgain?: () => void
  backHref: string
  /** Missing while there is no chapter to use them on. */
  tools?: ScriptToolsProps
}

export function ChapterScriptHeader({ title = '', status, backHref, ...props }: ChapterScriptHeaderProps) {
  const copy = useStudioCopy()
  return (
    <WriterHeader
      back={{ href: backHref, label: copy('Back to book Script tab'), tooltip: copy('Back to Script') }}
      icon={<ScrollText aria-hidden />}
      title={title}
      status={status && <SaveStatus status={status} onRetry={props.onSaveAgain} />}
    >
      {props.tools && <ScriptTools {...props.tools} />}
    </WriterHeader>
  )
}

interface ScriptToolsProps {
  /**
   * Tells the details button whether the sheet is open now; the parent has to change it when
   * `onToggleDetails` is called.
   */
  hasDetails: boolean
  onToggleDetails: () => void
  /** Missing while the chapters stand beside the script. */
  onOpenChapters?: () => void
  /** Missing until the script has been read. */
  onWriteWithRavo?: () => void
  onFocus: () => void
}

function ScriptTools(tools: ScriptToolsProps) {
  const copy = useStudioCopy()
  // The two optional callbacks work differently. Without `onOpenChapters` its button is left out;
  // without `onWriteWithRavo` the button keeps its place but is disabled, and only `hasStudioFor`
  // can remove it. On narrow screens the word beside the list icon is hidden from sight alone, so
  // the button keeps its name for screen readers.
  return (
    <>
      {tools.onOpenChapters && (
        <StudioButton variant="ghost" onClick={tools.onOpenChapters} className="max-md:px-2.5">
          <List aria-hidden /> <span className="max-md:sr-only">{copy('Chapters')}</span>
        </StudioButton>
      )}
      {hasStudioFor('description') && (
        <StudioButton disabled={!tools.onWriteWithRavo} onClick={tools.onWriteWithRavo}>
          <Sparkles aria-hidden className="text-ravo" /> {copy('Write with Ravo')}
        </StudioButton>
      )}
      <DetailsSheetButton entityKind="chapter" open={tools.hasDetails} onClick={tools.onToggleDetails} />
      <Tooltip label={copy('Focus on the script (F)')}>
        <StudioButton
          variant="ghost"
          iconOnly
          aria-label={copy('Focus on the script')}
          onClick={tools.onFocus}
        >
          <Focus aria-hidden />
        </StudioButton>
      </Tooltip>
    </>
  )
}
