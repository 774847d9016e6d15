/*
 * Shows a searchable wall of pictures from which one entity is chosen. The typed search narrows
 * the given items, and the same narrowed list feeds the count, the empty message and the tiles.
 * Choosing a tile reports the entity and closes the sheet, so each opening yields one choice at
 * most. Entities already chosen stay visible but can't be pressed.
 */
import { Check, Image } from 'lucide-react'
import { useState } from 'react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { ReadList } from '@/frontend/components/ui/read-list'
import { SearchSheet } from '@/frontend/components/ui/search-sheet'
import type { Reading } from '@/frontend/lib/cache/reading'
import { shownPicture } from '@/frontend/lib/films/scenes/context-references'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneReference } from '@/frontend/lib/records/scene'
import { cn } from '@/frontend/lib/styling/cn'
import { headOfFigure } from './reference-group'

/**
 * Generic over the entity, so onSelect hands back the caller's own type and not just a bare
 * reference.
 */
interface EntityReferencePickerProps<Entity extends SceneReference> extends Partial<
  Pick<Reading, 'error' | 'refetch'>
> {
  isOpen: boolean
  onClose: () => void
  title: string
  items: readonly Entity[]
  onSelect: (entity: Entity) => void
  /** Those that can't be chosen again. */
  selectedIds?: readonly string[]
  /** Without it, an empty list counts as one that is still loading. */
  isLoading?: boolean
}

/** Picks one character, place or item by its picture and name. */
export function EntityReferencePicker<Entity extends SceneReference>(
  props: EntityReferencePickerProps<Entity>,
) {
  // The search text lives in the inner component. Closing unmounts it, so the next opening starts
  // with an empty search.
  return props.isOpen ? <OpenPicker {...props} /> : null
}

function OpenPicker<Entity extends SceneReference>(props: EntityReferencePickerProps<Entity>) {
  // A missing isLoading is judged by the full list of items, not by the search result: no items
  // counts as loading, while items without a match give "No items found". An explicit false with
  // no items shows that message too. The empty refetch stands in where the caller has no way to
  // read again.
  const { onClose, title, items, onSelect, selectedIds = [], isLoading, error, refetch = () => {} } = props
  const copy = useStudioCopy()
  const [search, setSearch] = useState('')
  const wanted = search.toLowerCase()
  // Both sides are in lower case, so "MI" finds "Mill". An empty search keeps every item, because
  // each name includes the empty string. Spaces typed around a word are not trimmed and must match
  // as well.
  const found = items.filter(({ name }) => name.toLowerCase().includes(wanted))
  return (
    <SearchSheet
      isOpen
      onClose={onClose}
      icon={<Image aria-hidden />}
      title={title}
      description={`${found.length} ${copy(found.length === 1 ? 'option' : 'options')}`}
      query={search}
      onQueryChange={setSearch}
      searchLabel={copy('Search options')}
      searchPlaceholder={copy('Search options…')}
    >
      <ReadList
        query={{ isLoading: isLoading ?? items.length === 0, error, refetch }}
        isEmpty={found.length === 0}
        waiting={copy(isLoading ? 'Loading options...' : 'Loading...')}
        empty={copy('No items found')}
      >
        <TileWall
          aria-label={title}
          items={found}
          heightOf={tileHeight}
          className="grid-cols-2 gap-3 sm:grid-cols-3 md:grid-cols-4 lg:grid-cols-5 xl:grid-cols-6"
          renderTile={(entity) => (
            <EntityTile
              entity={entity}
              isSelected={selectedIds.includes(entity.id)}
              onChoose={() => {
                // The caller hears of the choice first and is asked to close afterwards. Nothing
                // waits for the choice to be stored.
                onSelect(entity)
                onClose()
              }}
            />
          )}
        />
      </ReadList>
    </SearchSheet>
  )
}

/** A square picture with a line below it. */
const tileHeight = (_entity: unknown, width: number) => width + 30

interface EntityTileProps {
  entity: SceneReference
  /**
   * Disables the button, dims the picture and adds the "Selected" badge, so the state doesn't rest
   * on the dimming alone.
   */
  isSelected: boolean
  onChoose: () => void
}

/**
 * Fills the box that the wall gives it. For a width of 200, tileHeight answers 230: a square of
 * 200 for the picture and 30 for the gap and the name, which is cut off rather than wrapped. A
 * second line of text would need a larger number there.
 */
function EntityTile({ entity, isSelected, onChoose }: EntityTileProps) {
  const { name } = entity
  const copy = useStudioCopy()
  return (
    <button
      type="button"
      disabled={isSelected}
      onClick={onChoose}
      className="group flex size-full flex-col gap-1.5 rounded-control text-left text-ui-13"
    >
      <span className="relative grid aspect-square w-full place-items-center overflow-hidden rounded-control bg-surface-2 text-ink-2">
        <FallbackImage
          imageUrl={shownPicture(entity)}
          alt={name}
          size={384}
          focalPoint={headOfFigure}
          fallback={<Image aria-hidden className="size-7 opacity-60" />}
          imageClassName={cn(
            'transition-[scale,opacity] duration-200 motion-reduce:transition-none',
            isSelected ? 'opacity-40' : 'group-hover:scale-[1.03]',
          )}
        />
        {isSelected && (
          <span className="absolute inset-x-2 bottom-2 flex items-center justify-center gap-1 rounded-full bg-glass py-1 text-ui-12 font-medium text-white">
            <Check aria-hidden className="size-3.5" /> {copy('Selected')}
          </span>
        )}
      </span>
      <span className={cn('w-full truncate px-0.5 font-medium', isSelected && 'text-ink-2')}>{name}</span>
    </button>
  )
}
