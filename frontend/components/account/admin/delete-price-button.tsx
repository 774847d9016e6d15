/*
 * Arms on the first press and deletes the catalog entry on the second, changing its label and
 * title in between. The outcome is reported in a toast, and the button is disabled while the
 * request runs.
 */
import { Trash2 } from 'lucide-react'
import { type MouseEvent, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useDeletePricingCatalogEntry } from '@/frontend/lib/account/admin/admin-pricing'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminPillButton } from './admin-pill-button'

/** Deletes with the second press: without its price, nobody can order from a model. */
export function DeletePriceButton({ catalogKey }: { catalogKey: string }) {
  const copy = useStudioCopy()
  const remove = useDeletePricingCatalogEntry()
  const [isArmed, setIsArmed] = useState(false)

  // The event's detail counts quick clicks in a row, so the second half of a double-click arrives
  // as 2 and is ignored. A press by keyboard comes as 0 and passes.
  async function press({ detail: clicks }: MouseEvent) {
    // A double-click confirms nothing.
    if (clicks > 1) return
    if (!isArmed) {
      setIsArmed(true)
      return
    }
    try {
      await remove.mutateAsync(catalogKey)
      toast.success(copy('Pricing entry deleted.'))
    } catch (error) {
      // Disarms after a failure, so that trying again takes two presses once more.
      setIsArmed(false)
      toast.error(copy(humanizeError(error, 'Unable to delete pricing entry.')))
    }
  }

  return (
    <AdminPillButton
      variant="danger"
      title={isArmed ? copy('Click again to confirm') : copy('Delete this pricing catalog entry')}
      disabled={remove.isPending}
      onClick={(event) => void press(event)}
    >
      <Trash2 aria-hidden />
      {isArmed ? copy('Confirm delete') : copy('Delete')}
    </AdminPillButton>
  )
}
