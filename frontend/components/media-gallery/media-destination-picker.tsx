/*
 * Lets a person narrow a list of destinations by text and by type and choose one. The search text
 * and the type are local state; the destinations, the loading and error state and the chosen one
 * come from the parent, which is told of a choice through onChoose. The visible rows are worked
 * out anew on each render, and the count, the empty message and the list use that same result.
 */
import { ChevronDown, LayoutGrid, Search } from 'lucide-react'
import { useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-chrome/entity-type-icon'
import { ChoiceButton } from '@/frontend/components/media-pickers/choice-button'
import { ChoiceList } from '@/frontend/components/media-pickers/choice-list'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { Input } from '@/frontend/components/ui/input'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaDestination } from '@/frontend/lib/media/use-media-destinations'

type DestinationType = MediaDestination['type']

/** In English, and in the order in which they are listed. */
export const destinationTypes: { value: DestinationType; label: string }[] = [
  { value: 'universe', label: text('Universe') },
  { value: 'movie', label: text('Movie') },
  { value: 'book', label: text('Book') },
  { value: 'character', label: text('Character') },
  { value: 'place', label: text('Place') },
  { value: 'item', label: text('Item') },
  { value: 'scene', label: text('Scene') },
]

/**
 * A type without an entry comes back as it is: 'movie' gives 'Movie', while an unlisted 'prop'
 * would give 'prop'.
 */
export const destinationLabel = (type: string) =>
  destinationTypes.find(({ value }) => value === type)?.label ?? type

interface MediaDestinationPickerProps {
  /**
   * When this is empty, the message says that the universe has no destinations; when only the
   * filter leaves nothing, it says that none match.
   */
  destinations: readonly MediaDestination[]
  /** The types to choose from. */
  types: typeof destinationTypes
  /**
   * While true, the count, the error, the empty message and the list are held back, and a spinner
   * stands below the heading.
   */
  isLoading: boolean
  /**
   * Null stands for no error. A failure doesn't hide the list, so destinations that are already
   * there can still be chosen.
   */
  error: unknown
  onRetry: () => void
  /**
   * Compared by identity with the rows, so it has to be an object from destinations; an equal copy
   * wouldn't be marked.
   */
  chosen: MediaDestination | undefined
  onChoose: (destination: MediaDestination) => void
}

/** Finds one of all places in a universe that can hold media. */
export function MediaDestinationPicker(picker: MediaDestinationPickerProps) {
  const { destinations, types, isLoading, error } = picker
  const copy = useStudioCopy()
  const [search, setSearch] = useState('')
  // The value 'all' belongs to the filter alone and switches the type test off.
  const [type, setType] = useState<DestinationType | 'all'>('all')
  // Blank input becomes an empty string, which is part of any name, so it filters nothing out.
  const wanted = search.trim().toLowerCase()
  // Both tests must pass, but the text may match either the name or the raw type. Typing 'Char'
  // becomes 'char' and finds each character whatever its name; with the type set to 'place' it
  // finds just the places with 'char' in their name.
  const shown = destinations.filter(
    (destination) =>
      (type === 'all' || destination.type === type) &&
      (destination.name.toLowerCase().includes(wanted) || destination.type.includes(wanted)),
  )
  return (
    <section className="flex max-h-[40vh] shrink-0 flex-col border-hairline max-md:border-b md:max-h-none md:w-85 md:border-r">
      <div className="flex gap-2 p-4 pb-3">
        <div className="relative min-w-0 flex-1">
          <Search
            aria-hidden
            className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
          />
          <Input
            type="search"
            aria-label={copy('Search entities')}
            placeholder={copy('Search entities…')}
            value={search}
            onChange={(event) => setSearch(event.target.value)}
            className="pl-9"
          />
        </div>
        <TypeFilter types={types} type={type} onChange={setType} />
      </div>
      <h3 className="px-5 pb-2 text-ui-12 font-medium tracking-normal text-ink-2">
        {copy('Destinations')}
        {!isLoading && ` · ${shown.length}`}
      </h3>
      {isLoading && <LabeledSpinner size="sm" text={copy('Loading entities…')} className="px-5 py-4" />}
      {!isLoading && error !== null && (
        <ErrorStateBlock reason={copy(humanizeError(error))} onRetry={picker.onRetry} />
      )}
      {!isLoading && !error && shown.length === 0 && (
        <EmptyStateMessage
          icon={<Search aria-hidden />}
          title={copy(
            destinations.length === 0
              ? 'No available destinations in this universe.'
              : 'No matching destinations.',
          )}
        />
      )}
      {!isLoading && (
        <ChoiceList
          items={shown}
          renderRow={(destination) => (
            <ChoiceButton
              name={destination.name}
              media={destination.media}
              line={
                <>
                  <EntityTypeIcon type={destination.type} className="size-3.5" />
                  {copy(destinationLabel(destination.type))}
                </>
              }
              active={destination === picker.chosen}
              onSelect={() => picker.onChoose(destination)}
            />
          )}
        />
      )}
    </section>
  )
}

/**
 * Offers the given types with 'All types' in front and shows the current choice on the trigger.
 * Labels go through copy only when they are drawn.
 */
function TypeFilter({
  types,
  type,
  onChange,
}: {
  types: typeof destinationTypes
  type: DestinationType | 'all'
  onChange: (type: DestinationType | 'all') => void
}) {
  const copy = useStudioCopy()
  // The const assertion keeps 'all' a literal type, so that the option values fit what onChange
  // accepts.
  const options = [{ value: 'all' as const, label: text('All types') }, ...types]
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<StudioButton aria-label={copy('Filter entity type')} className="h-10 max-w-36 px-3" />}
      >
        <TypeIcon type={type} />
        <span className="truncate">
          {copy(options.find(({ value }) => value === type)?.label ?? text('All types'))}
        </span>
        <ChevronDown aria-hidden className="size-3.5" />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuRadioGroup value={type} onValueChange={onChange}>
          {options.map(({ value, label }) => (
            <DropdownMenuRadioItem key={value} value={value}>
              <TypeIcon type={value} />
              {copy(label)}
            </DropdownMenuRadioItem>
          ))}
        </DropdownMenuRadioGroup>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/**
 * The value 'all' is no entity type, so it gets its own icon here, for the trigger and the menu
 * rows alike.
 */
function TypeIcon({ type }: { type: string }) {
  return type === 'all' ? <LayoutGrid aria-hidden /> : <EntityTypeIcon type={type} />
}
