/*
 * Lists the places a medium can go to and lets a person narrow them by type and by search. The
 * search text and type are kept here, while the destinations, their loading state and the current
 * choice belong to the caller. Each render filters by type first, then hands the remainder to the
 * search, and a click passes the destination object back through onChoose. The list of types is
 * exported so that a caller can cut it down before passing it in.
 */
import { Search } from 'lucide-react'
import { useState } from 'react'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { ChoiceList } from '@/frontend/components/media/pickers/choice-list'
import { EntityChoiceButton } from '@/frontend/components/media/pickers/entity-choice-button'
import {
  type EntityTypeChoice,
  EntityTypeFilter,
} from '@/frontend/components/media/pickers/entity-type-filter'
import { findOwners } from '@/frontend/components/media/pickers/picker-groups'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'

/** In the order in which they are listed. */
export const destinationTypes = (
  ['universe', 'movie', 'book', 'character', 'place', 'item', 'scene'] as const
).map((value) => ({ value, label: entityTypeLabel(value) }))

/**
 * The picker is controlled as far as the choice goes: it reports a click and waits for chosen to
 * change.
 */
interface MediaDestinationPickerProps {
  destinations: readonly MediaDestination[]
  /** The types to choose from. */
  types: typeof destinationTypes
  /**
   * State of the read behind destinations. While it loads, the count is left out of the heading,
   * since it would be wrong until the read is done.
   */
  query: Reading
  /**
   * Compared by identity with the rows, so it has to be an object out of destinations. An equal
   * copy would leave no row marked.
   */
  chosen: MediaDestination | undefined
  onChoose: (destination: MediaDestination) => void
}

/** Finds one of all places in a universe that can hold media. */
export function MediaDestinationPicker(picker: MediaDestinationPickerProps) {
  const { destinations, types, query } = picker
  const copy = useStudioCopy()
  // Neither the search nor the type touches the choice, so a chosen place stays chosen when the
  // filters hide its row.
  const [search, setSearch] = useState('')
  const [type, setType] = useState<EntityTypeChoice>('all')
  // The value 'all' lets every type through. The search also receives the translated type names,
  // so it works with the words a person sees on screen. With 12 destinations of which 3 are books,
  // choosing the book type leaves the search those 3.
  const shown = findOwners(
    destinations.filter((destination) => type === 'all' || destination.type === type),
    search,
    (type) => copy(entityTypeLabel(type)),
  )
  // The list counts as empty while loading, even if some destinations are already there. The empty
  // message depends on the unfiltered list: no destinations at all is told apart from a search
  // that matches none.
  return (
    <section className="flex max-h-[40vh] shrink-0 flex-col border-hairline max-md:border-b md:max-h-none md:w-85 md:border-r">
      <div className="flex gap-2 p-4 pb-3">
        <StudioSearchField
          query={search}
          onQueryChange={setSearch}
          label={copy('Search entities')}
          placeholder={copy('Search entities…')}
        />
        <EntityTypeFilter
          options={[{ value: 'all', label: text('All types') }, ...types]}
          value={type}
          onChange={setType}
        />
      </div>
      <h3 className="px-5 pb-2 text-ui-12 font-medium tracking-normal text-ink-2">
        {copy('Destinations')}
        {!query.isLoading && ` · ${shown.length}`}
      </h3>
      <ReadList
        query={query}
        isEmpty={query.isLoading || shown.length === 0}
        waiting={copy('Loading entities…')}
        incomplete={copy('Some destinations couldn’t be loaded.')}
        empty={
          <EmptyStateMessage
            icon={<Search aria-hidden />}
            title={copy(
              destinations.length === 0
                ? 'No available destinations in this universe.'
                : 'No matching destinations.',
            )}
          />
        }
      >
        <ChoiceList
          items={shown}
          renderRow={(destination) => (
            <EntityChoiceButton
              entity={destination}
              active={destination === picker.chosen}
              onSelect={() => picker.onChoose(destination)}
            />
          )}
        />
      </ReadList>
    </section>
  )
}
