/*
 * Offers the type and the order of an inbox list, either as a row of chips with a select or as one
 * button with a menu. Both forms get the same list of types, worked out once in InboxFilterBar.
 * They hold no state: a pick copies the caller's filters with one field changed and hands the
 * whole object to onFiltersChange.
 */
import { ListFilter } from 'lucide-react'
import { ChipButton } from '@/frontend/components/ui/chip'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { menuZIndex } from '@/frontend/components/ui/layers'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type InboxFilters,
  type InboxFilterType,
  INBOX_SORT_OPTIONS,
  INBOX_TYPE_FILTER_OPTIONS,
} from '@/frontend/lib/library/inbox/inbox-filters'
import { cn } from '@/frontend/lib/styling/cn'

interface InboxFilterBarProps {
  /**
   * Type and order travel together, so a change to one has to carry the other along.
   */
  filters: InboxFilters
  onFiltersChange: (filters: InboxFilters) => void
  /**
   * A type that is missing here counts as zero, both for hiding it and for the number shown.
   */
  counts: Partial<Record<InboxFilterType, number>>
  /**
   * On unless switched off. The entry for all types isn't hidden by it, whatever its count.
   */
  hideEmptyTypes?: boolean
  /** Only this type is offered. */
  lockedType?: InboxFilterType
  /** Its list then opens above the sheet around it. */
  inModal?: boolean
  /** One button with a menu, for narrow places. */
  compact?: boolean
  className?: string
}

/** Narrows the inbox to a type of media, and orders it. */
export function InboxFilterBar({ compact = false, hideEmptyTypes = true, ...bar }: InboxFilterBarProps) {
  // The remaining props go on to either form unchanged; the two taken out here only decide what is
  // drawn.
  const { counts, lockedType } = bar
  // With 3 images, no audio and no lock, the entries for all and for images stay while audio goes.
  // A locked type removes every other entry, the one for all included, and is itself still subject
  // to the hiding of empty types.
  const types = INBOX_TYPE_FILTER_OPTIONS.filter(
    ({ value }) =>
      (lockedType ? value === lockedType : true) &&
      (value === 'all' || !hideEmptyTypes || (counts[value] ?? 0) > 0),
  )
  return compact ? <FilterMenu {...bar} types={types} /> : <FilterRow {...bar} types={types} />
}

/**
 * What both forms take: the bar's props without the two already settled, plus the types left to
 * offer.
 */
type FilterFormProps = Omit<InboxFilterBarProps, 'compact' | 'hideEmptyTypes'> & {
  types: typeof INBOX_TYPE_FILTER_OPTIONS
}

/**
 * The wide form. Chips wrap when space runs out, and the select is pushed to the far end by its
 * left margin. The cast on the sort value relies on the select listing nothing but
 * INBOX_SORT_OPTIONS.
 */
function FilterRow({ filters, onFiltersChange, counts, types, inModal, className }: FilterFormProps) {
  const copy = useStudioCopy()
  return (
    <div className={cn('flex flex-wrap items-center gap-x-1 gap-y-2', className)}>
      {types.map(({ value, label, icon: Icon }) => (
        <ChipButton
          key={value}
          selected={value === filters.type}
          onClick={() => onFiltersChange({ ...filters, type: value })}
          label={
            <>
              <Icon aria-hidden className="size-3.5" />
              {copy(label)}
              <span className="font-normal text-ink-2 tabular-nums">{counts[value] ?? 0}</span>
            </>
          }
        />
      ))}
      <Select
        value={filters.sort}
        onValueChange={(sort) => onFiltersChange({ ...filters, sort: sort as InboxFilters['sort'] })}
      >
        <SelectTrigger aria-label={copy('Sort inbox')} className="ml-auto h-9 w-44">
          <SelectValue />
        </SelectTrigger>
        <SelectContent className={inModal ? menuZIndex.popover : undefined}>
          {INBOX_SORT_OPTIONS.map(({ value, label }) => (
            <SelectItem key={value} value={value}>
              {copy(label)}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </div>
  )
}

/**
 * The narrow form, with two radio groups in one menu. Each of them changes its own field of the
 * filters and keeps the other.
 */
function FilterMenu({ filters, onFiltersChange, counts, types, lockedType, className }: FilterFormProps) {
  const copy = useStudioCopy()
  // Looked up among all options rather than those offered, so the button can still name the chosen
  // type after its last item is gone and the menu hides it.
  const current = INBOX_TYPE_FILTER_OPTIONS.find(({ value }) => value === filters.type)
  // With a locked type there is nothing to choose, so the label, the types and the separator go
  // together and the menu only sorts.
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<StudioButton size="sm" className={className} />}>
        <ListFilter aria-hidden />
        {copy(current?.label ?? 'All')}
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="w-44">
        {!lockedType && (
          <>
            <DropdownMenuLabel>{copy('Media type')}</DropdownMenuLabel>
            <DropdownMenuRadioGroup
              value={filters.type}
              onValueChange={(type: InboxFilterType) => onFiltersChange({ ...filters, type })}
            >
              {types.map(({ value, label, icon: Icon }) => (
                <DropdownMenuRadioItem key={value} value={value}>
                  <Icon aria-hidden />
                  {copy(label)}
                  <span className="ml-auto text-ui-12 text-ink-2 tabular-nums">{counts[value] ?? 0}</span>
                </DropdownMenuRadioItem>
              ))}
            </DropdownMenuRadioGroup>
            <DropdownMenuSeparator />
          </>
        )}
        <DropdownMenuLabel>{copy('Sort')}</DropdownMenuLabel>
        <DropdownMenuRadioGroup
          value={filters.sort}
          onValueChange={(sort: InboxFilters['sort']) => onFiltersChange({ ...filters, sort })}
        >
          {INBOX_SORT_OPTIONS.map(({ value, label }) => (
            <DropdownMenuRadioItem key={value} value={value}>
              {copy(label)}
            </DropdownMenuRadioItem>
          ))}
        </DropdownMenuRadioGroup>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
