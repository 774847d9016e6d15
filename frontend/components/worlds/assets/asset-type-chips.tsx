/*
 * Draws a row of chips that narrow the assets to one type, with "All" in front. The parent holds
 * the selection and the counts.
 */
import { Shapes } from 'lucide-react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { ChipButton } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { type AssetFilter, assetTypeNames, assetTypes } from './assets'

/** Each says how many assets there are, whatever else the list is narrowed to. */
export function AssetTypeChips({
  value,
  counts,
  isCounted,
  onChange,
}: {
  value: AssetFilter['type']
  /**
   * Needs a number for "all" as well as for each type.
   */
  counts: Record<AssetFilter['type'], number>
  /** Until all have arrived, the numbers only keep their place. */
  isCounted: boolean
  /**
   * Also called for the chip that is already selected, with the same type; a second click does not
   * clear it.
   */
  onChange: (type: AssetFilter['type']) => void
}) {
  const copy = useStudioCopy()
  // Only the selected chip carries an icon. Numbers that are not final are made invisible rather
  // than removed, so they still take up room, though a later number with more digits can widen its
  // chip.
  return (
    <div role="group" aria-label={copy('Type')} className="flex flex-wrap items-center gap-1">
      {(['all', ...assetTypeNames] as const).map((type) => (
        <ChipButton
          key={type}
          selected={type === value}
          onClick={() => onChange(type)}
          label={
            <>
              {type === value &&
                (type === 'all' ? (
                  <Shapes aria-hidden className="size-3.5" />
                ) : (
                  <EntityTypeIcon type={type} className="size-3.5" />
                ))}
              {copy(type === 'all' ? 'All' : assetTypes[type].plural)}
              <span className={cn('font-mono text-ui-11 font-normal text-ink-2', !isCounted && 'invisible')}>
                {counts[type]}
              </span>
            </>
          }
        />
      ))}
    </div>
  )
}
