/*
 * Lets the user pick an order for assets from the entries of assetSorts, while the parent holds
 * the choice.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type AssetSort, assetSorts } from './assets'

export function AssetSortSelect({
  value,
  onChange,
}: {
  value: AssetSort
  onChange: (sort: AssetSort) => void
}) {
  const copy = useStudioCopy()
  const label = copy('Sort')
  // The visible label is hidden from screen readers because the trigger carries the same words.
  // The cast holds since the items are made from the keys of assetSorts.
  return (
    <>
      <span aria-hidden className="text-ui-13 text-ink-2">
        {label}
      </span>
      <Select value={value} onValueChange={(sort) => onChange(sort as AssetSort)}>
        <SelectTrigger aria-label={label} className="w-32">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {Object.entries(assetSorts).map(([sort, name]) => (
            <SelectItem key={sort} value={sort}>
              {copy(name)}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </>
  )
}
