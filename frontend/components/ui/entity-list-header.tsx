/*
 * Draws the head of a list page: a way back when the address yields one, the icon and title with a
 * count, a refresh button, and the action that makes a new record. Props drive all of it except
 * the back link, which reads the search parameters itself. The create action is exported too, so
 * that an empty list can offer the same one as the head.
 */
import { ChevronLeft, type LucideIcon, Plus, RefreshCw } from 'lucide-react'
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveBackTo } from '@/frontend/lib/navigation/back-links'
import { Link, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { type EntityActionTone, entityActionButtonClasses } from './action-cluster'
import { StudioButton, studioButtonVariants } from './studio-button'
import { Tooltip } from './tooltip'

export interface EntityListHeaderProps {
  title: string
  /** One of the listed things, as in "character". */
  itemNoun: string
  icon: LucideIcon
  iconClass?: string
  /** How many are left after the page's own filters. */
  filteredCount: number
  isLoading: boolean
  /** Whether the list is read again while it stays on the page. */
  isRefreshing?: boolean
  /**
   * The list page also hands this to `ReadList` as `refetch`, so it has to work after a failed
   * read as well as after a good one.
   */
  onRefresh: () => void
  createHref?: string
  createLabel?: string
  createTone?: EntityActionTone
  /** In place of the link to `createHref`. */
  createSlot?: ReactNode
}

/**
 * `isRefreshing` falls back to `isLoading` and must stand after it, since a default can read only
 * parameters bound before it. While it is true, the refresh button spins and is disabled, so that
 * clicks can't start another read. A count of 0 isn't drawn: an empty list shows its title alone.
 */
export function EntityListHeader({
  title,
  itemNoun,
  icon: Icon,
  iconClass = 'text-ink-2',
  filteredCount,
  isLoading,
  isRefreshing = isLoading,
  onRefresh,
  createHref,
  createLabel,
  createTone,
  createSlot,
}: EntityListHeaderProps) {
  const copy = useStudioCopy()
  return (
    <header data-onboarding-target={onboardingTargets.pageHeader} className="flex items-center gap-2">
      <BackLink />
      <h1 className="flex min-w-0 grow items-center gap-2.5 text-ui-18 sm:text-ui-24">
        <Icon aria-hidden className={cn('size-5 shrink-0', iconClass)} />
        <span className="truncate">{copy(title)}</span>
        {filteredCount > 0 && (
          <span className="text-ui-15 font-normal text-ink-2 tabular-nums">{filteredCount}</span>
        )}
      </h1>
      <Tooltip label={copy('Refresh')} disabled={isRefreshing}>
        <StudioButton
          variant="ghost"
          iconOnly
          aria-label={copy('Refresh')}
          disabled={isRefreshing}
          onClick={onRefresh}
        >
          <RefreshCw aria-hidden className={cn(isRefreshing && 'motion-safe:animate-spin')} />
        </StudioButton>
      </Tooltip>
      <CreateAction {...{ createHref, createLabel, createTone, createSlot, itemNoun }} />
    </header>
  )
}

/**
 * Picked from the header's props, so that the list page can spread its whole `header` object into
 * `CreateAction` without the types drifting apart.
 */
type CreateActionProps = Pick<
  EntityListHeaderProps,
  'createHref' | 'createLabel' | 'createTone' | 'createSlot' | 'itemNoun'
>

/** How the first thing of a list is made, and every other one. */
export function CreateAction({
  itemNoun,
  createHref,
  createLabel = `Create ${itemNoun}`,
  createTone,
  createSlot,
}: CreateActionProps) {
  const copy = useStudioCopy()
  // A `createSlot` wins over `createHref`; with neither, nothing is drawn. For the noun
  // "character" the link reads "New character" and its tooltip "Create character", before
  // translation. A given `createLabel` changes the tooltip only.
  if (createSlot || !createHref) return createSlot
  return (
    <Tooltip label={copy(createLabel)}>
      <Link href={createHref} className={entityActionButtonClasses(createTone)}>
        <Plus aria-hidden />
        {copy(`New ${itemNoun}`)}
      </Link>
    </Tooltip>
  )
}

/** Leads back to the page from which the person came, where the address names it. */
function BackLink() {
  const copy = useStudioCopy()
  const backTo = resolveBackTo(useSearchParams(), '')
  if (!backTo) return null
  // Only the tooltip tells home from other pages. The hidden text names the link for screen
  // readers, from which the icon is hidden.
  return (
    <Tooltip label={copy(backTo === '/studio' ? 'Back to home' : 'Back')}>
      <Link
        href={backTo}
        className={studioButtonVariants({ variant: 'ghost', size: 'sm', iconOnly: true, className: '-ml-2' })}
      >
        <ChevronLeft aria-hidden />
        <span className="sr-only">{copy('Back')}</span>
      </Link>
    </Tooltip>
  )
}
