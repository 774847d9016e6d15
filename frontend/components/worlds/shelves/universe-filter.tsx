/*
 * Offers the universes and "all" in a select that keeps no choice of its own: `useListFilters`
 * holds it, and `useShelf` filters by it.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface UniverseFilterProps {
  /** A universe's id, or "all". */
  value: string
  /**
   * Also gets "all", the very word that `useShelf` compares with, so it can't change here alone.
   */
  onChange: (universe: string) => void
  /**
   * The id is what gets chosen, so two universes of the same name stay apart.
   */
  options: readonly { id: string; name: string }[]
}

/** Narrows a list across all universes down to one of them. */
export function UniverseFilter({ value, onChange, options }: UniverseFilterProps) {
  const copy = useStudioCopy()
  return (
    <Select value={value} onValueChange={onChange}>
      <SelectTrigger aria-label={copy('Filter by Universe')} className="sm:w-44">
        <SelectValue placeholder={copy('Filter by Universe')} />
      </SelectTrigger>
      <SelectContent collisionPadding={16}>
        <SelectItem value="all">{copy('All Universes')}</SelectItem>
        {options.map(({ id, name }) => (
          <SelectItem key={id} value={id}>
            {name}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
