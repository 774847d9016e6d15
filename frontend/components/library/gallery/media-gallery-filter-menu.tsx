/*
 * Offers a gallery's status, archive, role, tag and sort choices in one dropdown menu. It keeps no
 * filter state: the current filters come in, and each choice sends a complete new filters object
 * to onFiltersChange. The trigger sums up the result, with the status or "Archived" as its text
 * and a dot for narrowing that the text doesn't tell. Status and archive exclude each other, and
 * both handlers keep it that way.
 */
import { SlidersHorizontal } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  GALLERY_ROLE_OPTIONS,
  GALLERY_SORT_OPTIONS,
  GALLERY_STATUS_OPTIONS,
  type MediaGalleryFilters,
} from '@/frontend/lib/media/gallery-filters'

/**
 * The caller owns the filters and must pass the changed object back in, or the menu goes on
 * showing the old choice.
 */
interface MediaGalleryFilterMenuProps {
  filters: MediaGalleryFilters
  onFiltersChange: (filters: MediaGalleryFilters) => void
  /**
   * When false, the menu renders nothing, trigger included; the filters themselves stay as they
   * are.
   */
  visible?: boolean
  /**
   * The first ten get a checkbox, in the order given. With none, the whole tag section and its
   * separator are left out.
   */
  availableTags?: readonly string[]
  className?: string
}

/** Narrows and orders what a gallery shows. */
export function MediaGalleryFilterMenu({
  filters,
  onFiltersChange,
  visible = true,
  availableTags = [],
  className,
}: MediaGalleryFilterMenuProps) {
  // Has to stay above the early return below, since a hook may not be skipped on some renders.
  const copy = useStudioCopy()
  if (!visible) return null
  const { status, role, favoritesOnly, showArchived, sort, tags } = filters
  // Lays the changes over the current filters, so a handler names just the fields it touches. The
  // incoming object isn't mutated, which lets the caller notice a change by identity.
  const change = (changes: Partial<MediaGalleryFilters>) => onFiltersChange({ ...filters, ...changes })
  // A status that has no option falls back to "All", so the trigger is never without a text.
  const statusLabel = GALLERY_STATUS_OPTIONS.find(({ value }) => value === status)?.label ?? text('All')
  // Status and archive are missing here on purpose, as the trigger's text already tells them.
  // Favorites with the newest first light the dot; a status alone doesn't.
  const hidesMore = role !== 'all' || favoritesOnly || tags.length > 0 || sort !== 'newest'

  // While the archive is shown, the status group gets null so that no radio item is marked.
  // Ticking the archive resets the status to 'all', and picking a status turns the archive off
  // again. Tags add up: unticking the first of two sends a new array with just the second.
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<StudioButton className={className} />}>
        <SlidersHorizontal aria-hidden />
        {copy(showArchived ? text('Archived') : statusLabel)}
        {hidesMore && <span aria-hidden className="size-1.5 rounded-full bg-ink" />}
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="max-h-[min(70vh,34rem,var(--available-height))] min-w-52">
        <DropdownMenuLabel>{copy('Show')}</DropdownMenuLabel>
        <DropdownMenuRadioGroup
          value={showArchived ? null : status}
          onValueChange={(value: typeof status) => change({ status: value, showArchived: false })}
        >
          <Choices options={GALLERY_STATUS_OPTIONS} />
        </DropdownMenuRadioGroup>
        <DropdownMenuSeparator />
        <DropdownMenuCheckboxItem
          checked={favoritesOnly}
          onCheckedChange={(checked) => change({ favoritesOnly: checked })}
        >
          {copy('Favorites only')}
        </DropdownMenuCheckboxItem>
        <DropdownMenuCheckboxItem
          checked={showArchived}
          onCheckedChange={(checked) => change({ showArchived: checked, status: 'all' })}
        >
          {copy('Archived only')}
        </DropdownMenuCheckboxItem>
        <DropdownMenuSeparator />
        <DropdownMenuLabel>{copy('Role')}</DropdownMenuLabel>
        <DropdownMenuRadioGroup value={role} onValueChange={(value: typeof role) => change({ role: value })}>
          <Choices options={GALLERY_ROLE_OPTIONS} />
        </DropdownMenuRadioGroup>
        {availableTags.length > 0 && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuLabel>{copy('Tags')}</DropdownMenuLabel>
            {availableTags.slice(0, 10).map((tag) => (
              <DropdownMenuCheckboxItem
                key={tag}
                checked={tags.includes(tag)}
                onCheckedChange={(checked) =>
                  change({ tags: checked ? [...tags, tag] : tags.filter((chosen) => chosen !== tag) })
                }
              >
                <span className="truncate">{tag}</span>
              </DropdownMenuCheckboxItem>
            ))}
          </>
        )}
        <DropdownMenuSeparator />
        <DropdownMenuLabel>{copy('Sort')}</DropdownMenuLabel>
        <DropdownMenuRadioGroup value={sort} onValueChange={(value: typeof sort) => change({ sort: value })}>
          <Choices options={GALLERY_SORT_OPTIONS} />
        </DropdownMenuRadioGroup>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/**
 * Draws the radio items of one group and translates their labels. It has to stand inside a radio
 * group, which holds the chosen value. Each value doubles as the key, so it must be unique among
 * its options.
 */
function Choices({ options }: { options: readonly { value: string; label: string }[] }) {
  const copy = useStudioCopy()
  return options.map(({ value, label }) => (
    <DropdownMenuRadioItem key={value} value={value}>
      {copy(label)}
    </DropdownMenuRadioItem>
  ))
}
