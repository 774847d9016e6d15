/*
 * Draws the header of a script page: the way back, the title, the save status and the tools.
 * Status and tools are left out when they aren't given, so the same header also serves a page
 * without a readable chapter.
 */
import { ScrollText } from 'lucide-react'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { SaveStatus } from '@/frontend/components/writing/writer-frame/save-status'
import { FrameHeader } from '@/frontend/components/writing/writer-frame/writer-frame'
import { WriterTools, type WriterToolsProps } from '@/frontend/components/writing/writer-frame/writer-tools'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WriterSaveStatus } from '@/frontend/lib/writing/scripts/script-status'

interface ChapterScriptHeaderProps {
  title: string
  /** Missing where there is no text that could be safe or not. */
  status?: WriterSaveStatus
  /**
   * Becomes the retry of the save status, so without a status there is nothing to call it from.
   */
  onSaveAgain?: () => void
  backHref: string
  /** Missing while there is no chapter to use them on. */
  tools?: Omit<WriterToolsProps, 'entityKind' | 'focusOn'>
}

/**
 * `onSaveAgain` and `tools` stay in `props`; the kind and the focus name of the tools are fixed
 * here.
 */
export function ChapterScriptHeader({ title, status, backHref, ...props }: ChapterScriptHeaderProps) {
  const copy = useStudioCopy()
  return (
    <FrameHeader>
      <WorkspaceHeader
        back={{ href: backHref, label: copy('Back to book Script tab'), tooltip: copy('Back to Script') }}
        icon={<ScrollText aria-hidden />}
        title={title}
        status={status && <SaveStatus status={status} onRetry={props.onSaveAgain} />}
      >
        {props.tools && <WriterTools entityKind="chapter" focusOn="script" {...props.tools} />}
      </WorkspaceHeader>
    </FrameHeader>
  )
}
