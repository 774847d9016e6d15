/*
 * Puts together the header above a chapter's prose: the way back, the title, a status and the
 * tools. `ChapterWriterHeader` fills the slots of `WriterHeader`, and `ChapterTools` is mounted
 * only when `tools` is given. Every press goes to a callback of the parent, which also says
 * whether the details are open.
 */
import { BookOpenText, Focus, List, Sparkles } from 'lucide-react'
import type { ReactNode } from 'react'
import { DetailsSheetButton } from '@/frontend/components/entity-chrome/details-sheet-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WriterHeader, type WriterHeaderProps } from '@/frontend/components/writer-frame/writer-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ChapterWriterHeaderProps {
  title?: string
  /**
   * Already rendered by the caller, and placed in the header as it is.
   */
  status?: ReactNode
  /**
   * The caller decides only where the way back leads. Label and tooltip are set after the spread,
   * so they stay the same for every caller.
   */
  back: Pick<WriterHeaderProps['back'], 'href' | 'onClick'>
  /** Missing while there is no chapter to use them on. */
  tools?: ChapterToolsProps
}

export function ChapterWriterHeader({ title = '', status, back, tools }: ChapterWriterHeaderProps) {
  const copy = useStudioCopy()
  return (
    <WriterHeader
      back={{ ...back, label: copy('Back to book Write tab'), tooltip: copy('Back to Write') }}
      icon={<BookOpenText aria-hidden />}
      title={title}
      status={status}
    >
      {tools && <ChapterTools {...tools} />}
    </WriterHeader>
  )
}

interface ChapterToolsProps {
  /** Missing while the chapters stand beside the text. */
  onToggleChapters?: () => void
  /** Missing where nothing writes texts. */
  onWriteWithRavo?: () => void
  /** Not while a proposal waits. */
  canAskRavo: boolean
  hasDetails: boolean
  onToggleDetails: () => void
  onFocus: () => void
}

function ChapterTools(props: ChapterToolsProps) {
  const copy = useStudioCopy()
  // Two things govern the Ravo button: without `onWriteWithRavo` it is left out, and with it but
  // `canAskRavo` false it stays in place, disabled. The chapters button is simply there or not.
  return (
    <>
      {props.onToggleChapters && (
        <StudioButton variant="ghost" onClick={props.onToggleChapters} className="max-md:px-2.5">
          <List aria-hidden /> <span className="max-md:sr-only">{copy('Chapters')}</span>
        </StudioButton>
      )}
      {props.onWriteWithRavo && (
        <StudioButton disabled={!props.canAskRavo} onClick={props.onWriteWithRavo}>
          <Sparkles aria-hidden className="text-ravo" /> {copy('Write with Ravo')}
        </StudioButton>
      )}
      <DetailsSheetButton entityKind="chapter" open={props.hasDetails} onClick={props.onToggleDetails} />
      <Tooltip label={copy('Focus on the page (F)')}>
        <StudioButton variant="ghost" iconOnly aria-label={copy('Focus on the page')} onClick={props.onFocus}>
          <Focus aria-hidden />
        </StudioButton>
      </Tooltip>
    </>
  )
}
