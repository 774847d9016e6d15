import type { ReactNode } from 'react'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'
import { StudioSearchField } from './studio-search-field'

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
        <StudioSearchField
          query={search.value}
          onQueryChange={search.onChange}
          label={copy(search.placeholder)}
          className="w-full flex-none sm:w-56"
        />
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
