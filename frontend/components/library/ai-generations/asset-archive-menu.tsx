/*
 * A button with a menu of two export scopes, all assets or the filtered ones. It only reports the
 * choice through onStart and shows the busy state it is given; the export itself is left to the
 * parent.
 */
import { ChevronDown, Download } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaExportRequest } from '@/frontend/lib/making/generations/ai-generation'

interface AssetArchiveMenuProps {
  /**
   * Disables the trigger and puts a spinner in place of its download icon, so no further export
   * can be chosen here.
   */
  isBusy: boolean
  /**
   * Receives the scope alone. The filter values aren't passed, so the handler has to know them
   * itself.
   */
  onStart: (scope: MediaExportRequest['scope']) => void
}

export function AssetArchiveMenu({ isBusy, onStart }: AssetArchiveMenuProps) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<StudioButton />} disabled={isBusy}>
        {isBusy ? <Spinner size="sm" /> : <Download aria-hidden />}
        {copy('Assets ZIP')}
        <ChevronDown aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem onClick={() => onStart('all')}>{copy('Download all assets')}</DropdownMenuItem>
        <DropdownMenuItem onClick={() => onStart('ai_generation_filter')}>
          {copy('Download filtered assets')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
