/*
 * Exports the filtered history as a PDF on a click. It reads the generations and purchases that
 * the filters allow, merges them into rows and hands these to an exporter that is imported on
 * demand. The steps run in order, and a failure in any of them ends in a toast instead of a
 * partial document.
 */
import { FileText } from 'lucide-react'
import { useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { CreditPurchase } from '@/frontend/lib/account/credit-purchases'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  creditPurchases,
  filtersIncludePurchases,
  type HistoryFilters,
  historyRows,
} from '@/frontend/lib/library/generation-history/history-rows'
import { readWholeHistory } from '@/frontend/lib/library/generation-history/read-whole-history'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

interface DownloadPdfButtonProps {
  filters: HistoryFilters
  /** Those of the chosen time. Fails where they can't be read: without them the totals would be wrong. */
  readPurchases: () => Promise<CreditPurchase[]>
  /**
   * Joined with the button's own exporting state, so either one blocks a click.
   */
  disabled: boolean
}

/** Saves all that the filters let through, not only the page on the screen. */
export function DownloadPdfButton({ filters, readPurchases, disabled }: DownloadPdfButtonProps) {
  const copy = useStudioCopy()
  const { data: session } = useDesktopSession()
  const [isExporting, setExporting] = useState(false)

  const exportPdf = async () => {
    setExporting(true)
    try {
      // With the filter on purchases alone no generation can match, so the history isn't read at
      // all.
      const generations = filters.typeFilter === creditPurchases ? [] : await readWholeHistory(filters)
      // Read only where the filters include purchases. A rejection here goes to the catch below,
      // before any row is built.
      const purchases = filtersIncludePurchases(filters) ? await readPurchases() : []
      const rows = historyRows(generations, purchases)
      // Nothing to export is no error: a neutral toast appears, and the PDF code isn't loaded.
      if (rows.length === 0) {
        toast(copy('Nothing to export for the selected filters.'))
        return
      }
      const { exportGenerationsPdf } =
        await import('@/frontend/lib/library/generation-history/export-generations-pdf')
      // The session may not be there yet, in which case the user is undefined.
      await exportGenerationsPdf({ rows, filters, user: session?.user })
    } catch (failure) {
      console.error('Failed to export PDF:', failure)
      toast.error(copy(humanizeError(failure, text('Failed to export PDF'))))
    } finally {
      // Runs after success, failure and the early return alike, so the button can't stay stuck on
      // 'Preparing…'.
      setExporting(false)
    }
  }
  return (
    <Tooltip label={copy('Download full filtered history as PDF')}>
      <StudioButton disabled={disabled || isExporting} onClick={() => void exportPdf()}>
        {isExporting ? <Spinner size="xs" /> : <FileText aria-hidden />}
        {copy(isExporting ? 'Preparing…' : 'Download PDF')}
      </StudioButton>
    </Tooltip>
  )
}
