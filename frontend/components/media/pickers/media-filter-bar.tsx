/*
 * Draws the controls that narrow a picker's media, either as one row with a menu or as rows of
 * chips. No filter state is kept here: each control builds a new filters object from the one it
 * was given and hands it to onFiltersChange, so a chip changes only once the caller passes the new
 * filters back in. MediaFilterBar cuts the tag list short and picks the form, and both forms show
 * the same counts.
 */
import { Star } from 'lucide-react'
import { FilterChip } from '@/frontend/components/ui/chip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { MEDIA_STATUS_FILTER_OPTIONS, type MediaFilters } from '@/frontend/lib/media/media-filters'
import { cn } from '@/frontend/lib/styling/cn'
import { toggled } from '@/frontend/lib/values/toggled'
import { MediaFilterMenu } from './media-filter-menu'

interface MediaFilterBarProps {
  filters: MediaFilters
  onFiltersChange: (filters: MediaFilters) => void
  /** How many items pass, and how many there are. */
  resultCount: number
  /**
   * Zero hides the counts altogether.
   */
  totalCount: number
  /** The most used first. */
  availableTags?: readonly string[]
  className?: string
  /** One row with a menu, as in a sheet's toolbar. */
  compact?: boolean
}

const none: string[] = []

/** Narrows a picker's media by review status, favourites and tags. */
export function MediaFilterBar({ availableTags = none, compact = true, ...bar }: MediaFilterBarProps) {
  // Keeps the first ten tags, which are the most used as long as the caller sorts them that way.
  // The slice is a copy, so the caller's list stays as it was.
  const form = { ...bar, tags: availableTags.slice(0, 10) }
  return compact ? <FilterRow {...form} /> : <FilterChips {...form} />
}

type FilterFormProps = Omit<MediaFilterBarProps, 'availableTags' | 'compact'> & { tags: readonly string[] }

/**
 * What remains in the rest after the named props are taken out is the two counts, which go
 * straight to Counts.
 */
function FilterRow({ filters, onFiltersChange, tags, className, ...counts }: FilterFormProps) {
  const copy = useStudioCopy()
  // The chip switches between 'approved' and 'all'. If the menu has set another status, the chip
  // is off, and a click replaces that status with 'approved'.
  const isApproved = filters.status === 'approved'
  return (
    <div className={cn('flex flex-wrap items-center gap-2', className)}>
      <FilterChip
        label={copy('Approved')}
        active={isApproved}
        onClick={() => onFiltersChange({ ...filters, status: isApproved ? 'all' : 'approved' })}
      />
      <MediaFilterMenu filters={filters} onFiltersChange={onFiltersChange} tags={tags} />
      <Counts {...counts} />
    </div>
  )
}

function FilterChips({ filters, onFiltersChange, tags, className, ...counts }: FilterFormProps) {
  const copy = useStudioCopy()
  // The chosen tags are renamed because `tags` already stands for those on offer. Status is a
  // single value, so a chip replaces it, while a tag chip adds or removes its own tag and leaves
  // the others.
  const { status, favoritesOnly, tags: chosen } = filters
  return (
    <div className={cn('flex flex-col gap-2', className)}>
      <div className="flex flex-wrap items-center gap-1">
        <RowLabel>{copy('Filter')}</RowLabel>
        {MEDIA_STATUS_FILTER_OPTIONS.map(({ value, label }) => (
          <FilterChip
            key={value}
            active={value === status}
            onClick={() => onFiltersChange({ ...filters, status: value })}
            label={copy(label)}
          />
        ))}
        <span aria-hidden className="mx-1 h-4 w-px bg-hairline" />
        <FilterChip
          active={favoritesOnly}
          onClick={() => onFiltersChange({ ...filters, favoritesOnly: !favoritesOnly })}
          icon={<Star aria-hidden className={cn('size-3.5', favoritesOnly && 'fill-current')} />}
          label={copy('Favorites')}
        />
        <span className="ml-auto">
          <Counts {...counts} />
        </span>
      </div>
      {tags.length > 0 && (
        <div className="flex flex-wrap items-center gap-1">
          <RowLabel>{copy('Tags')}</RowLabel>
          {tags.map((tag) => (
            <FilterChip
              key={tag}
              active={chosen.includes(tag)}
              onClick={() => onFiltersChange({ ...filters, tags: toggled(chosen, tag) })}
              label={`#${tag}`}
            />
          ))}
          {chosen.length > 0 && (
            <StudioButton variant="ghost" size="sm" onClick={() => onFiltersChange({ ...filters, tags: [] })}>
              {copy('clear')}
            </StudioButton>
          )}
        </div>
      )}
    </div>
  )
}

function RowLabel({ children }: { children: string }) {
  return <span className="mr-1 text-ui-12 text-ink-2">{children}</span>
}

function Counts({ resultCount, totalCount }: { resultCount: number; totalCount: number }) {
  const copy = useStudioCopy()
  // Without any media there is nothing to count. Filters that let nothing through still show a
  // count, such as "0 of 12".
  if (totalCount === 0) return null
  return (
    <span aria-live="polite" className="text-ui-12 text-ink-2 tabular-nums">
      {copy('{0} of {1}', resultCount, totalCount)}
    </span>
  )
}
