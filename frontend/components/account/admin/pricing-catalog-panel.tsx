/*
 * Brings together the search, the selection, the bulk changes and the table of model prices. The
 * search words drive the query, and its entries bound the selection, which is shared by the table,
 * the counter and the bulk panel. A bulk change goes either to the selected keys or to whatever
 * the filter matches, including rows beyond the page. Syncing with Fal is a request of its own,
 * started by the button in the header.
 */
import { useState } from 'react'
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { toast } from '@/frontend/components/ui/toast'
import { formatAdminCount } from '@/frontend/lib/account/admin/admin-formats'
import {
  type BulkPricingValue,
  useAdminPricingCatalog,
  useBulkUpdatePricingCatalog,
  useSyncFalPricing,
} from '@/frontend/lib/account/admin/admin-pricing'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminPillButton } from './admin-pill-button'
import { PricingBulkPanel } from './pricing-bulk-panel'
import { PricingTable } from './pricing-table'

/** What every AI model costs. Whatever is ordered next is charged by it. */
export function PricingCatalogPanel() {
  const copy = useStudioCopy()
  const [words, setWords] = useState('')
  const [isBulkOpen, setIsBulkOpen] = useState(false)
  // Holds catalog keys, not entries, so a selected row shows fresh values after a refetch.
  const [selection, setSelection] = useState<readonly string[]>([])
  const query = useAdminPricingCatalog({ query: words, pageSize: 100 })
  const bulk = useBulkUpdatePricingCatalog()

  const entries = query.data?.entries ?? []
  // May exceed the rows loaded, since a page holds at most 100. With 240 matches the counter reads
  // 100 visible and 240 matching; without a total from the answer, the loaded rows count as all.
  const total = query.data?.total_count ?? entries.length
  // Nobody changes a price that they don't see.
  const selected = selection.filter((key) => entries.some(({ catalog_key }) => catalog_key === key))
  // Corrects the state during render, so keys that left the results don't return when the filter
  // is widened. With three selected and one filtered away, two are stored, and on the next pass
  // the lengths agree and it stops. While there is no data, entries is empty and the selection
  // goes too.
  if (selected.length < selection.length) setSelection(selected)

  async function change(value: BulkPricingValue, isForSelected: boolean) {
    // The panel disables its buttons for an empty selection already; this check keeps an empty
    // list of keys from being sent by another route.
    if (isForSelected && selected.length === 0) {
      toast.error(copy('Select at least one pricing row.'))
      return
    }
    const filter = words.trim()
    // Exactly one kind of target is sent: keys, or apply_to_filtered. A blank filter adds no
    // query, so the change is then meant for all rows. The const keeps the type at the literal
    // true instead of widening it to boolean.
    const target = isForSelected
      ? { catalog_keys: selected }
      : { apply_to_filtered: true as const, ...(filter && { query: filter }) }
    try {
      const { updated, skipped } = await bulk.mutateAsync({ ...target, ...value })
      // Skipped rows are mentioned only when there are some: 12 updated and 3 skipped add " (3
      // skipped)", and 0 skipped adds nothing.
      const aside = skipped > 0 ? ` (${formatAdminCount(skipped)} skipped)` : ''
      toast.success(`Updated ${formatAdminCount(updated)} pricing rows${aside}.`)
      // Only after a success, so a failed change can be tried again on the same rows. A change to
      // the whole scope leaves the selection as it is.
      if (isForSelected) setSelection([])
    } catch (error) {
      toast.error(copy(humanizeError(error, 'Unable to bulk update pricing.')))
    }
  }

  return (
    <Card>
      <div className="flex flex-wrap items-start justify-between gap-x-6 gap-y-3 pr-5">
        <CardHeader className="max-w-3xl">
          <CardTitle>{copy('AI model pricing')}</CardTitle>
          <CardDescription>
            {copy(
              'Provider unit price is synced from Fal when Source is Fal auto. Unit override changes the billable unit rate without freezing sync. Base rate is a separate formula component for composite modes. Markup applies during billing.',
            )}
          </CardDescription>
        </CardHeader>
        <SyncButton />
      </div>
      <CardContent className="flex flex-col gap-4">
        <div className="flex flex-wrap items-center gap-3">
          <StudioSearchField
            className="max-w-sm min-w-56"
            label={copy('Filter by provider, model, notes...')}
            query={words}
            onQueryChange={setWords}
          />
          {!query.isLoadingError && (
            <p className="text-ui-12 text-ink-2 tabular-nums">
              {selected.length > 0
                ? copy('{0} selected', selected.length)
                : copy('{0} visible', entries.length)}
              {total > entries.length && ` · ${copy('{0} matching filter', total)}`}
            </p>
          )}
          {selected.length > 0 && (
            <AdminPillButton variant="secondary" disabled={bulk.isPending} onClick={() => setSelection([])}>
              {copy('Clear selection')}
            </AdminPillButton>
          )}
          <AdminPillButton
            variant="secondary"
            className="ml-auto"
            aria-expanded={isBulkOpen}
            onClick={() => setIsBulkOpen(!isBulkOpen)}
          >
            {isBulkOpen ? copy('Close bulk edit') : copy('Bulk edit')}
          </AdminPillButton>
        </div>
        {isBulkOpen && (
          <PricingBulkPanel
            isFiltered={words.trim() !== ''}
            hasSelection={selected.length > 0}
            // Whoever changes all that a filter finds has seen what it finds.
            isBusy={bulk.isPending || !query.data || query.isPlaceholderData}
            onChange={(value, isForSelected) => void change(value, isForSelected)}
          />
        )}
        <PricingTable query={query} entries={entries} selected={selected} onSelect={setSelection} />
      </CardContent>
    </Card>
  )
}

/**
 * Keeps the state of its own request, so starting or finishing a sync doesn't by itself render the
 * whole panel again. The button is disabled meanwhile, which prevents a second start.
 */
function SyncButton() {
  const copy = useStudioCopy()
  const sync = useSyncFalPricing()
  // Uses mutate with callbacks instead of awaiting mutateAsync, so a failure goes to onError and
  // leaves no rejected promise to catch. React Query skips these callbacks if the button is
  // unmounted before the answer.
  const start = () =>
    sync.mutate(undefined, {
      onSuccess: ({ upserted }) =>
        toast.success(copy('Synced {0} Fal pricing rows.', formatAdminCount(upserted))),
      onError: (error) => toast.error(copy(humanizeError(error, 'Unable to sync Fal pricing.'))),
    })
  return (
    <AdminPillButton variant="secondary" className="mt-5 ml-5" disabled={sync.isPending} onClick={start}>
      {sync.isPending ? copy('Syncing...') : copy('Sync Fal prices')}
    </AdminPillButton>
  )
}
