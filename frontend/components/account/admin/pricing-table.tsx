/*
 * Draws the price catalog as a table with one body per provider, where rows can be ticked and
 * opened. The ticked keys belong to the caller: the header box and the rows both work out a whole
 * new selection and hand it up through onSelect, and the table changes once that comes back as a
 * prop. Which row is open is kept here, since nothing outside needs it. ReadList stands around the
 * table and is told through isEmpty when the filter leaves no entries.
 */
import type { ReactNode } from 'react'
import { useState } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { ReadList } from '@/frontend/components/ui/read-list'
import { priceGroups } from '@/frontend/lib/account/admin/price-groups'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { cn } from '@/frontend/lib/styling/cn'
import { PricingCatalogRow } from './pricing-catalog-row'

interface PricingTableProps {
  query: Reading
  entries: readonly PricingCatalogEntry[]
  selected: readonly string[]
  /**
   * Gets the complete new selection, not the one key that changed, so the caller can store it as
   * it is.
   */
  onSelect: (keys: readonly string[]) => void
}

export function PricingTable({ query, entries, selected, onSelect }: PricingTableProps) {
  const copy = useStudioCopy()
  // Holds a single key, so opening a row closes the one that was open, even in another provider's
  // group. Toggling the open row sets it back to undefined.
  const [openKey, setOpenKey] = useState<string>()
  // Ticking the header box selects exactly these keys. Its own tick compares counts alone, so
  // selected has to hold keys of the shown entries, each once: 3 of 3 ticks it, 2 of 3 doesn't.
  // The check for more than 0 keeps it unticked when both counts are 0.
  const keys = entries.map(({ catalog_key }) => catalog_key)
  return (
    <ReadList
      query={query}
      isEmpty={entries.length === 0}
      empty={copy('No pricing entries match this filter.')}
    >
      <div className="-mx-5 overflow-x-auto px-5">
        <table className="w-full border-collapse text-left text-ui-13">
          <thead className="border-b border-hairline text-ui-12 text-ink-2">
            <tr>
              <HeaderCell>
                <CheckboxInput
                  aria-label={copy('Select all visible pricing rows')}
                  checked={keys.length > 0 && keys.length === selected.length}
                  onChange={(event) => onSelect(event.target.checked ? keys : [])}
                />
              </HeaderCell>
              <HeaderCell>{copy('Model')}</HeaderCell>
              <HeaderCell>{copy('Source')}</HeaderCell>
              <HeaderCell className="max-md:hidden">{copy('Provider rate')}</HeaderCell>
              <HeaderCell>{copy('Unit rate')}</HeaderCell>
              <HeaderCell>{copy('Markup')}</HeaderCell>
              <HeaderCell>{copy('Details')}</HeaderCell>
            </tr>
          </thead>
          {priceGroups(entries).map(({ provider, label, entries: group }) => (
            <tbody key={provider} className="divide-y divide-hairline border-b border-hairline">
              <tr>
                <th scope="rowgroup" colSpan={7} className="px-3 pt-5 pb-2 text-ui-13 font-semibold">
                  {label} <span className="ml-1 font-normal text-ink-2">{group.length}</span>
                </th>
              </tr>
              {group.map((entry) => {
                // Both branches build a new array and leave the readonly prop untouched: with a
                // and b selected, unticking a hands over just b.
                const key = entry.catalog_key
                return (
                  <PricingCatalogRow
                    key={key}
                    entry={entry}
                    isSelected={selected.includes(key)}
                    onSelect={(isSelected) =>
                      onSelect(isSelected ? [...selected, key] : selected.filter((other) => other !== key))
                    }
                    isOpen={key === openKey}
                    onToggle={() => setOpenKey(key === openKey ? undefined : key)}
                  />
                )
              })}
            </tbody>
          ))}
        </table>
      </div>
    </ReadList>
  )
}

const HeaderCell = ({ className, children }: { className?: string; children: ReactNode }) => (
  <th scope="col" className={cn('px-3 py-2 font-medium', className)}>
    {children}
  </th>
)
