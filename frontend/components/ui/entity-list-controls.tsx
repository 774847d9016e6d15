import { Search } from 'lucide-react'
import type { ReactNode } from 'react'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Input } from './input'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

interface Choice<Value> {
  value: Value
  onChange: (value: Value) => void
}

export interface EntityListControlsProps {
  search?: Choice<string> & { placeholder: string }
  /** Its value is a universe's id, or "all". */
  universeFilter?: Choice<string> & { options: readonly { id: string; name: string }[] }
  filters?: ReactNode
  /** Stand at the end of the row. */
  trailingControls?: ReactNode
}

/** What narrows a list down. */
export function EntityListControls({
  search,
  universeFilter,
  filters,
  trailingControls,
}: EntityListControlsProps) {
  const copy = useStudioCopy()
  if (!search && !universeFilter && !filters && !trailingControls) return null
  return (
    <div
      data-onboarding-target={onboardingTargets.listControls}
      className="flex flex-wrap items-center gap-2"
    >
      {search && (
        <label className="relative w-full sm:w-56">
          <span className="sr-only">{copy(search.placeholder)}</span>
          <Search
            aria-hidden
            className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
          />
          <Input
            type="search"
            placeholder={copy(search.placeholder)}
            value={search.value}
            onChange={(event) => search.onChange(event.target.value)}
            className="pl-9 [&::-webkit-search-cancel-button]:grayscale"
          />
        </label>
      )}
      {universeFilter && (
        <Select value={universeFilter.value} onValueChange={universeFilter.onChange}>
          <SelectTrigger aria-label={copy('Filter by Universe')} className="sm:w-44">
            <SelectValue placeholder={copy('Filter by Universe')} />
          </SelectTrigger>
          <SelectContent collisionPadding={16}>
            <SelectItem value="all">{copy('All Universes')}</SelectItem>
            {universeFilter.options.map(({ id, name }) => (
              <SelectItem key={id} value={id}>
                {name}
              </SelectItem>
            ))}
          </SelectContent>
        </Select>
      )}
      {filters}
      {trailingControls && <div className="ml-auto flex items-center gap-2">{trailingControls}</div>}
    </div>
  )
}
