/*
 * Lets the user search the characters, items or places of a universe and pick one for a picture. A
 * table supplies the icon, texts and picture shape for each kind, and the rest works alike for all
 * three. The list is filtered here by name, and a click hands the caller a choice made from the
 * entity, then closes the sheet. Whether the sheet is open is the caller's state; the search text
 * is kept here.
 */
import { MapPin, Package, Users } from 'lucide-react'
import { useState } from 'react'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { Badge } from '@/frontend/components/ui/badge'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { ReadList } from '@/frontend/components/ui/read-list'
import { SearchSheet } from '@/frontend/components/ui/search-sheet'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { EntityRecords } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import { useStudioEntityList } from '@/frontend/lib/worlds/entities/use-studio-entity'
import { type EntityPickerChoice, entityPickerThumbnailUrl, toEntityPickerChoice } from './entity-pictures'

/**
 * These names are also the keys of the sheets table and of EntityRecords, so a new kind needs an
 * entry in both.
 */
export type PickedKind = 'character' | 'item' | 'place'

/**
 * Two texts cover an empty list: noMatch when a search finds nothing, none when there was nothing
 * to search. The frame sets the shape of the picture, square for characters and wide for the
 * others.
 */
const sheets = {
  character: {
    Icon: Users,
    title: text('Choose a character'),
    description: text(
      'Choose a character from this universe. Its name and available reference image will be added to the subject.',
    ),
    searchPlaceholder: text('Search characters…'),
    searchLabel: text('Search characters'),
    noMatch: text('No characters match your search.'),
    none: text('No characters in this universe yet.'),
    frame: 'aspect-square',
  },
  item: {
    Icon: Package,
    title: text('Choose an item'),
    description: text(
      'Choose an item from this universe. Its name and available reference image will be added to the subject.',
    ),
    searchPlaceholder: text('Search items…'),
    searchLabel: text('Search items'),
    noMatch: text('No items match your search.'),
    none: text('No items in this universe yet.'),
    frame: 'aspect-video',
  },
  place: {
    Icon: MapPin,
    title: text('Choose a place'),
    description: text(
      'Choose a place from this universe. Its name describes the background, and its reference image is used when available.',
    ),
    searchPlaceholder: text('Search places…'),
    searchLabel: text('Search places'),
    noMatch: text('No places match your search.'),
    none: text('No places in this universe yet.'),
    frame: 'aspect-video',
  },
}

/**
 * The caller owns the open state and has to set it to false in onClose.
 */
interface EntityPickerProps {
  kind: PickedKind
  universeId?: string
  open: boolean
  /**
   * Compared by exact name and not by id, so entities that share a name are all marked, and so is
   * one whose name was typed by hand.
   */
  selectedName?: string
  onClose: () => void
  /**
   * Called before onClose, with the converted choice and not with the record itself.
   */
  onSelect: (choice: EntityPickerChoice) => void
}

/** Chooses who or what a picture shows from the universe around it. */
export function EntityPickerModal({
  kind,
  universeId,
  open,
  selectedName,
  onClose,
  onSelect,
}: EntityPickerProps) {
  const copy = useStudioCopy()
  const [query, setQuery] = useState('')
  // The hook is also given the open state, along with the kind and the universe.
  const entities = useStudioEntityList(kind, universeId, open)
  const { Icon, title, description, searchPlaceholder, searchLabel, noMatch, none } = sheets[kind]

  // Trimmed and lower-cased, so " Riv" finds "Old River".
  const wanted = query.trim().toLowerCase()
  // An empty search keeps all entities, since every string includes "". Until data arrives the
  // list is empty, and ReadList gets the query itself besides the isEmpty flag.
  const matching = (entities.data ?? []).filter(({ name }) => name.toLowerCase().includes(wanted))
  // The component can stay mounted while the sheet is closed, so the search is cleared here.
  // Otherwise the next opening would start with the old filter.
  const close = () => {
    setQuery('')
    onClose()
  }
  return (
    <SearchSheet
      isOpen={open}
      onClose={close}
      icon={<Icon aria-hidden />}
      title={copy(title)}
      description={copy(description)}
      query={query}
      onQueryChange={setQuery}
      searchLabel={copy(searchLabel)}
      searchPlaceholder={copy(searchPlaceholder)}
    >
      <ReadList
        query={entities}
        isEmpty={matching.length === 0}
        failed={copy('Couldn’t load list')}
        empty={copy(wanted ? noMatch : none)}
      >
        <ul className="grid grid-cols-[repeat(auto-fill,minmax(10rem,1fr))] gap-3">
          {matching.map((entity) => (
            <li key={entity.id}>
              <EntityCard
                kind={kind}
                entity={entity}
                isSelected={entity.name === selectedName}
                onClick={() => {
                  // Selecting doesn't close the sheet by itself; the close that follows clears the
                  // search and tells the caller.
                  onSelect(toEntityPickerChoice(entity))
                  close()
                }}
              />
            </li>
          ))}
        </ul>
      </ReadList>
    </SearchSheet>
  )
}

/**
 * A card is a toggle button whose pressed state tells assistive technology what the badge shows to
 * the eye. The thumbnail has an empty alt text because the name stands right below it.
 */
function EntityCard({
  kind,
  entity,
  isSelected,
  onClick,
}: {
  kind: PickedKind
  /**
   * Indexing with the whole union accepts a record of any of the three kinds, and the types don't
   * tie it to the kind beside it. The caller has to pass a matching pair.
   */
  entity: EntityRecords[PickedKind]
  isSelected: boolean
  onClick: () => void
}) {
  const copy = useStudioCopy()
  const { Icon, frame } = sheets[kind]
  // Used for the picture on the card alone. The line below the name asks toEntityPickerChoice
  // instead, because that is what onSelect will deliver. Without a thumbnail the icon of the kind
  // fills the frame; characters and items are shown whole by object-contain, which places go
  // without.
  const thumbnail = entityPickerThumbnailUrl(entity)
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      onClick={onClick}
      className={cn(
        pressableCardClass,
        'flex w-full flex-col overflow-hidden text-left',
        isSelected && 'chosen',
      )}
    >
      <span className={cn('relative grid w-full place-items-center overflow-hidden bg-ink/8', frame)}>
        {thumbnail ? (
          <MediaPicture src={thumbnail} alt="" className={kind === 'place' ? undefined : 'object-contain'} />
        ) : (
          <Icon aria-hidden className="size-6 text-ink-2" />
        )}
        {isSelected && (
          <Badge variant="onMedia" className="absolute top-2 right-2">
            {copy('Selected')}
          </Badge>
        )}
      </span>
      <span className="flex flex-col gap-0.5 px-3 py-2">
        <span className="truncate text-ui-13 font-semibold">{entity.name}</span>
        <span className="text-ui-12 text-ink-2">
          {copy(
            toEntityPickerChoice(entity).imageUrl ? 'Visual reference ready' : 'Name only · no image needed',
          )}
        </span>
      </span>
    </button>
  )
}
