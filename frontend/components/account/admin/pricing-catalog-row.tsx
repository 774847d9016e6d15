/*
 * Draws one price as a table row and, when open, a second row below it with the editor. Selection
 * and opening are controlled by the parent. What was typed is held here and handed to the editor,
 * so closing and reopening it shows the same unsaved text for as long as this row stays mounted.
 */
import { useId, useState } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { PriceFields } from '@/frontend/lib/account/admin/price-fields'
import { formatCatalogUsd, spacedWords } from '@/frontend/lib/account/admin/price-groups'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { cn } from '@/frontend/lib/styling/cn'
import { PriceEditor } from './price-editor'

interface PricingCatalogRowProps {
  entry: PricingCatalogEntry
  isSelected: boolean
  /**
   * Receives the new state of the checkbox, not a request to toggle, so the parent can set it
   * directly.
   */
  onSelect: (isSelected: boolean) => void
  isOpen: boolean
  onToggle: () => void
}

/**
 * Returns two sibling rows in a fragment, because a table body takes rows and no wrapper. The
 * editor's cell spans 7 columns to match the cells above; a column added there has to be counted
 * here as well.
 */
export function PricingCatalogRow({ entry, isSelected, onSelect, isOpen, onToggle }: PricingCatalogRowProps) {
  const copy = useStudioCopy()
  // It outlives the editor, which may be closed for a look at another price.
  const [typed, setTyped] = useState<Partial<PriceFields>>({})
  // An override counts as set unless it is null or undefined. One of 0 is therefore shown in place
  // of the provider's price, with the badge; a test for truthiness would hide it.
  const { catalog_key: key, unit_price_override_usd: override, unit_price_usd: unitPrice } = entry
  // Ties the Edit button to the key shown in its row, since the buttons of all rows read alike to
  // a screen reader.
  const nameId = useId()
  const cell = 'px-3 py-2.5 tabular-nums'
  return (
    <>
      <tr>
        <td className={cell}>
          <CheckboxInput
            aria-label={copy('Select {0}', key)}
            checked={isSelected}
            onChange={(event) => onSelect(event.target.checked)}
          />
        </td>
        <td className={cell}>
          <p id={nameId} className="font-medium wrap-anywhere">
            {key}
          </p>
          <p className="text-ui-12 text-ink-2">
            {spacedWords(entry.price_mode) || 'No mode'} · {entry.unit || copy('No unit')}
          </p>
        </td>
        <td className={cell}>{entry.sync_mode === 'manual' ? copy('Manual') : 'Fal auto'}</td>
        {/* The editor shows it, too. */}
        <td className={cn(cell, 'max-md:hidden')}>{formatCatalogUsd(unitPrice)}</td>
        <td className={cell}>
          <span className="inline-flex items-center gap-2">
            {formatCatalogUsd(override ?? unitPrice)}
            {override !== null && override !== undefined && (
              <Badge variant="secondary">{copy('override')}</Badge>
            )}
          </span>
        </td>
        <td className={cell}>{entry.markup_multiplier}×</td>
        <td className={cell}>
          <StudioButton size="sm" aria-expanded={isOpen} aria-describedby={nameId} onClick={onToggle}>
            {isOpen ? copy('Close') : copy('Edit')}
          </StudioButton>
        </td>
      </tr>
      {isOpen && (
        <tr>
          <td colSpan={7} className="px-3 pt-1 pb-5">
            <PriceEditor entry={entry} typed={typed} onType={setTyped} />
          </td>
        </tr>
      )}
    </>
  )
}
