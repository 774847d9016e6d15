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
  title: string
  status: WriterSaveStatus
  onSaveAgain: () => void
  backHref: string
  hasDetails: boolean
  onToggleDetails: () => void
  /** Missing while the chapters stand beside the script. */
  onOpenChapters?: () => void
  /** Missing until the script has been read. */
  onWriteWithRavo?: () => void
  onFocus: () => void
}

export function ChapterScriptHeader({ title, status, backHref, ...tools }: ChapterScriptHeaderProps) {
  const copy = useStudioCopy()
  return (
    <WriterHeader
      back={{ href: backHref, label: copy('Back to book Script tab'), tooltip: copy('Back to Script') }}
      icon={<ScrollText aria-hidden />}
      title={title}
      status={<SaveStatus status={status} onRetry={tools.onSaveAgain} />}
    >
      {tools.onOpenChapters && (
        <StudioButton variant="ghost" onClick={tools.onOpenChapters}>
          <List aria-hidden /> {copy('Chapters')}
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
    </WriterHeader>
  )
}
