/*
 * Offers the PDF export in a menu. While an export runs, the spinner also replaces the icon of the
 * menu button, so it is seen with the menu closed, and the entry is disabled so that no second
 * export starts from here.
 */
import { Ellipsis, FileDown } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ReaderActionsMenuProps {
  /**
   * Without pages the entry is still listed, but it can't be chosen.
   */
  hasPages: boolean
  isExporting: boolean
  onExport: () => void
}

export function ReaderActionsMenu({ hasPages, isExporting, onExport }: ReaderActionsMenuProps) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<StudioButton size="sm" variant="ghost" iconOnly aria-label={copy('More reader actions')} />}
      >
        {isExporting ? <Spinner size="sm" /> : <Ellipsis aria-hidden />}
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem disabled={!hasPages || isExporting} onClick={onExport}>
          {isExporting ? <Spinner size="sm" /> : <FileDown aria-hidden />}
          {copy('Export PDF')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
