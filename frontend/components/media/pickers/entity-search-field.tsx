/*
 * Lets someone search entities and choose several of them, with the choice shown as removable
 * chips. Search text and choice belong to the caller and come in as props; only whether the list
 * is open is kept here. Typing goes out through onSearch and comes back as a new matching list,
 * while pressing a row sends the whole new choice through onChoose. The field and the chips are
 * separate components that meet only in the caller's state.
 */
import { Combobox } from '@base-ui/react/combobox'
import { ChevronDown, Search, X } from 'lucide-react'
import { useRef, useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { Input } from '@/frontend/components/ui/input'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { popupLevel, popupPortalClass, popupSurfaceClass } from '@/frontend/components/ui/popup-surface'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { EntityOptions, type OptionScroll } from './entity-options'
import type { PickerOwner } from './picker-groups'
import type { EntitySearch } from './use-entity-search'

/**
 * Clearing everything belongs to the chips, so the field doesn't take it.
 */
interface EntitySearchFieldProps extends Omit<EntitySearch, 'onClear'> {
  /**
   * Shown as it is, like the placeholder, so both have to be translated by the caller.
   */
  label: string
  placeholder: string
  className?: string
}

/** Finds pictures, clips or sounds by their entities. Its list keeps those that are chosen beside what is typed. */
export function EntitySearchField({
  search,
  onSearch,
  matching,
  chosen,
  onChoose,
  label,
  placeholder,
  className,
}: EntitySearchFieldProps) {
  const copy = useStudioCopy()
  // Held here rather than by the combobox, so that some of its requests to open or close can be
  // refused.
  const [isOpen, setOpen] = useState(false)
  // Filled only while the list is mounted, hence the optional call where it is used.
  const options = useRef<OptionScroll>(null)
  // Spaces alone count as nothing typed. With "mira" in the field, focus opens the list and the
  // field gives up its mark for initial focus; with two spaces it keeps the mark and focus opens
  // nothing.
  const isTyped = search.trim() !== ''
  // The matches are passed both as items and as filteredItems, so the combobox shows them as they
  // are and doesn't filter a second time. Entities are compared by id, because a chosen one and
  // its row may be different objects for the same entity. The choice is copied since the prop is
  // readonly.
  return (
    <Combobox.Root
      multiple
      items={matching}
      filteredItems={matching}
      itemToStringLabel={({ name }: PickerOwner) => name}
      isItemEqualToValue={(one: PickerOwner, other: PickerOwner) => one.id === other.id}
      value={[...chosen]}
      onValueChange={(owners, { reason }) => {
        // Escape would empty the choice when the list is closed.
        if (reason === 'item-press') onChoose(owners)
      }}
      inputValue={search}
      onInputValueChange={(typed, { reason }) => {
        // A choice would empty the field, which goes on narrowing what is shown.
        if (reason === 'input-change') onSearch(typed)
      }}
      open={isOpen}
      onOpenChange={(next, { reason }) => {
        // Pressing a row never changes whether the list is open, so several entities can be chosen
        // one after the other.
        if (reason !== 'item-press') setOpen(next)
      }}
      openOnInputClick={false}
      virtualized
      onItemHighlighted={(_owner, { reason, index }) => {
        // From one end of the list, the arrow keys go on at the other, which isn't in the page.
        const isEnd = index === 0 || index === matching.length - 1
        // With 1000 matches only indexes 0 and 999 get here, and only by keyboard; a pointer can
        // highlight just what is already in view. The scroll waits for a microtask, so it runs
        // after the code that reported the highlight has finished.
        if (reason === 'keyboard' && isEnd) queueMicrotask(() => options.current?.showOption(index))
      }}
    >
      <div className={cn('relative min-w-0', className)}>
        <Search
          aria-hidden
          className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
        />
        <Combobox.Input
          render={<Input className="h-9 pr-10 pl-9" />}
          // Its list would open with it, over what was found last time.
          data-initial-focus={isTyped ? undefined : ''}
          aria-label={label}
          placeholder={placeholder}
          onFocus={() => isTyped && setOpen(true)}
        />
        <Combobox.Trigger
          aria-label={copy('Toggle filter options')}
          className="absolute top-1 right-1 grid size-7 place-items-center rounded-full text-ink-2 transition-colors hover:bg-ink/8 hover:text-ink"
        >
          <ChevronDown
            aria-hidden
            className={cn(
              'size-4 transition-transform motion-reduce:transition-none',
              isOpen && 'rotate-180',
            )}
          />
        </Combobox.Trigger>
      </div>
      <Combobox.Portal className={popupPortalClass}>
        <Combobox.Positioner ref={popupLevel} align="start" sideOffset={4} collisionPadding={8}>
          <Combobox.Popup
            className={cn(
              'w-(--anchor-width) min-w-64 rounded-surface p-1',
              overlayZIndex.browserPopover,
              popupSurfaceClass,
            )}
          >
            <Combobox.Empty className="px-3 text-ui-13 text-ink-2 not-empty:py-2">
              {copy('No matching entities')}
            </Combobox.Empty>
            <Combobox.List>
              <EntityOptions ref={options} owners={matching} />
            </Combobox.List>
          </Combobox.Popup>
        </Combobox.Positioner>
      </Combobox.Portal>
    </Combobox.Root>
  )
}

/** The chosen entities under the field. */
export function ChosenEntities({
  chosen,
  onChoose,
  onClear,
}: Pick<EntitySearch, 'chosen' | 'onChoose' | 'onClear'>) {
  const copy = useStudioCopy()
  // Without a choice there is neither a row nor a button to clear it, so the layout keeps no empty
  // gap.
  if (chosen.length === 0) return null
  // Removing one chip sends the remaining choice as a whole: with a, b and c chosen, the button on
  // b calls onChoose with a and c. The filter goes by id and makes a new array, leaving the
  // caller's untouched.
  return (
    <div className="flex flex-wrap items-center gap-1.5">
      {chosen.map((owner) => (
        <span
          key={owner.id}
          className="inline-flex h-7 max-w-60 items-center gap-1.5 rounded-full bg-ink/8 pl-2.5 text-ui-12 font-medium"
        >
          <EntityTypeIcon type={owner.type} className="size-3.5 shrink-0 text-ink-2" />
          <span className="truncate">{owner.name}</span>
          <button
            type="button"
            aria-label={copy('Remove {0} filter', owner.name)}
            onClick={() => onChoose(chosen.filter(({ id }) => id !== owner.id))}
            className="grid size-7 shrink-0 place-items-center rounded-full text-ink-2 transition-colors hover:bg-ink/8 hover:text-ink"
          >
            <X aria-hidden className="size-3" />
          </button>
        </span>
      ))}
      <StudioButton variant="ghost" size="sm" onClick={onClear}>
        {copy('Clear filters')}
      </StudioButton>
    </div>
  )
}
