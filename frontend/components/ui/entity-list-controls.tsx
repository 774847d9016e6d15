import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { StudioSearchField } from './studio-search-field'

export interface EntityListControlsProps {
  search?: { value: string; onChange: (query: string) => void; placeholder: string }
  /** A `UniverseFilter`, given by the pages that have one: the Studio's first page loads no select. */
  universeFilter?: ReactNode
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
      {universeFilter}
      {filters}
      {trailingControls && <div className="ml-auto flex items-center gap-2">{trailingControls}</div>}
    </div>
  )
}
