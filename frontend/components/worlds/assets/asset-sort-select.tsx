/*
 * Offers the sort orders of the asset list in a labelled select, in the order in which they are
 * defined.
 */
import { PlainSelect } from '@/frontend/components/ui/plain-select'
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
  // Shown as text and given to the select as its name. The text is hidden from assistive
  // technology, so it is not read twice.
  const label = copy('Sort')
  return (
    <>
      <span aria-hidden className="text-ui-13 text-ink-2">
        {label}
      </span>
      <PlainSelect
        aria-label={label}
        className="w-32"
        value={value}
        options={Object.entries(assetSorts).map(([sort, name]) => ({
          value: sort as AssetSort,
          label: copy(name),
        }))}
        onChange={onChange}
      />
    </>
  )
}
