/*
 * Puts a picker's status, favourites and tags into one dropdown menu. The menu is controlled: what
 * is ticked comes from the filters prop, and a choice sends back a copy with one field changed.
 * Status is a radio group, so one value holds at a time, while tags are checkboxes and can be
 * combined. Clearing hands over DEFAULT_MEDIA_FILTERS as a whole instead of resetting field by
 * field.
 */
import { ListFilter } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  DEFAULT_MEDIA_FILTERS,
  MEDIA_STATUS_FILTER_OPTIONS,
  type MediaFilters,
} from '@/frontend/lib/media/media-filters'
import { toggled } from '@/frontend/lib/values/toggled'

interface MediaFilterMenuProps {
  filters: MediaFilters
  onFiltersChange: (filters: MediaFilters) => void
  /**
   * The tags on offer; the chosen ones are in filters.tags. An empty list leaves out the tag
   * section with its separator.
   */
  tags: readonly string[]
}

/** All filters of a picker behind one button, which tells how many are set. */
export function MediaFilterMenu({ filters, onFiltersChange, tags }: MediaFilterMenuProps) {
  const copy = useStudioCopy()
  const { status, favoritesOnly, tags: chosen } = filters
  // A status of 'all' counts as no filter, and each chosen tag counts by itself. With 'approved',
  // favourites and two tags this is 1 + 1 + 2, so the button reads "Filters · 4". The same number
  // decides whether the entry that clears them is there, so at zero both disappear.
  const active = (status === 'all' ? 0 : 1) + (favoritesOnly ? 1 : 0) + chosen.length
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<StudioButton size="sm" />}>
        <ListFilter aria-hidden />
        {copy('Filters')}
        {active > 0 && ` · ${active}`}
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="w-48">
        <DropdownMenuLabel>{copy('Status')}</DropdownMenuLabel>
        <DropdownMenuRadioGroup
          value={status}
          onValueChange={(value: typeof status) => onFiltersChange({ ...filters, status: value })}
        >
          {MEDIA_STATUS_FILTER_OPTIONS.map(({ value, label }) => (
            <DropdownMenuRadioItem key={value} value={value}>
              {copy(label)}
            </DropdownMenuRadioItem>
          ))}
        </DropdownMenuRadioGroup>
        <DropdownMenuSeparator />
        <DropdownMenuCheckboxItem
          checked={favoritesOnly}
          onCheckedChange={(checked) => onFiltersChange({ ...filters, favoritesOnly: checked })}
        >
          {copy('Favorites')}
        </DropdownMenuCheckboxItem>
        {tags.length > 0 && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuLabel>{copy('Tags')}</DropdownMenuLabel>
            {tags.map((tag) => (
              <DropdownMenuCheckboxItem
                key={tag}
                checked={chosen.includes(tag)}
                onCheckedChange={() => onFiltersChange({ ...filters, tags: toggled(chosen, tag) })}
              >
                <span className="truncate">{tag}</span>
              </DropdownMenuCheckboxItem>
            ))}
          </>
        )}
        {active > 0 && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuItem onClick={() => onFiltersChange(DEFAULT_MEDIA_FILTERS)}>
              {copy('Clear filters')}
            </DropdownMenuItem>
          </>
        )}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
