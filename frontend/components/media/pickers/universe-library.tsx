/*
 * Leads from a universe to one of its entities and on to that entity's media. UniverseColumns
 * holds the universes and the entities on one side, and EntityMediaTabs shows the chosen entity on
 * the other, where a message says what to choose until then. The entities are freed of the
 * excluded one and of those without fitting media and sorted by name, and then narrowed by type
 * and search for the list alone.
 */
import { Globe } from 'lucide-react'
import { useState } from 'react'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type MediaDestination, useMediaDestinations } from '@/frontend/lib/library/use-media-destinations'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { soughtMediaWord } from '@/frontend/lib/media/media-choices'
import { ChoiceList } from './choice-list'
import { EntityChoiceButton } from './entity-choice-button'
import { entityHasMediaOfType } from './entity-media'
import { EntityMediaTabs } from './entity-media-tabs'
import { type EntityTypeChoice, EntityTypeFilter } from './entity-type-filter'
import { findOwners } from './picker-groups'
import { UniverseColumns } from './universe-columns'
import { type MediaLinkOptions, useMediaLinks } from './use-media-links'

/**
 * Each value is compared with an entity's type, except "all", which lets every type through. The
 * labels are translated where they are shown.
 */
export const ENTITY_SCOPE_OPTIONS: { value: EntityTypeChoice; label: string }[] = [
  { value: 'all', label: text('All') },
  { value: 'universe', label: text('Universe') },
  { value: 'movie', label: text('Movies') },
  { value: 'book', label: text('Books') },
  { value: 'scene', label: text('Scenes') },
  { value: 'character', label: text('Characters') },
  { value: 'place', label: text('Places') },
  { value: 'item', label: text('Items') },
]

export interface UniverseLibraryProps extends MediaLinkOptions {
  /** The only universe to look in. */
  fixedUniverseId?: string
  mediaTypeFilter?: MediaAssetType
  /** What the media are looked for: its own stand in its gallery. */
  excludeEntity?: { type: string; id: string }
}

/** Finds media by what they belong to, anywhere in a universe. It stays open: one often takes several. */
export function UniverseLibrary({
  fixedUniverseId,
  mediaTypeFilter,
  excludeEntity,
  ...links
}: UniverseLibraryProps) {
  const copy = useStudioCopy()
  // The remaining props are not read here: they make the linkOf that the tabs get.
  const linkOf = useMediaLinks(links)
  const [chosenUniverseId, setUniverseId] = useState('')
  // A fixed universe wins over a chosen one. An empty fixed id counts as none, here as well as for
  // isFixed, so the two agree.
  const universeId = fixedUniverseId || chosenUniverseId
  const [search, setSearch] = useState('')
  const [type, setType] = useState<EntityTypeChoice>('all')
  // The entity as it was when clicked. Only its type, id and projectId are used, to find the
  // current one among those on offer.
  const [chosen, setChosen] = useState<MediaDestination>()

  const { destinations, query } = useMediaDestinations(universeId)
  // Type and id both have to match, so an entity of another type with the same id stays. Without
  // excludeEntity the type comparison fails first and its id is not read. The filter makes a new
  // array, so sorting in place leaves destinations as it was.
  const offered = destinations
    .filter(
      (entity) =>
        !(entity.type === excludeEntity?.type && entity.id === excludeEntity.id) &&
        entityHasMediaOfType(entity, mediaTypeFilter),
    )
    .sort((one, other) => one.name.localeCompare(other.name))
  // Serves the list only. If a character is open and the type is set to "scene", its row goes but
  // its media stay in sight, because the chosen entity is looked up in offered.
  const shown = findOwners(
    offered.filter((entity) => type === 'all' || entity.type === type),
    search,
    (type) => copy(entityTypeLabel(type)),
  )
  // One that is gone, or a scene that has moved to another movie, is no longer chosen.
  const entity = offered.find(
    ({ type, id, projectId }) => type === chosen?.type && id === chosen.id && projectId === chosen.projectId,
  )
  // The tabs are keyed by type and id, so they mount anew for another entity and carry no state
  // over.
  return (
    <div className="flex min-h-0 flex-1 flex-col gap-4 md:flex-row md:gap-6">
      <div className="flex min-h-0 max-md:h-2/5 max-md:shrink-0 md:w-80">
        <UniverseColumns
          universeId={universeId}
          isFixed={Boolean(fixedUniverseId)}
          onChoose={(id) => {
            // Runs both on choosing a universe and on going back, which passes an empty id. The
            // search has to be cleared because both columns share it: the text that found a
            // universe would otherwise filter its entities. The type goes back to "all" so that
            // the next universe does not open already narrowed.
            setUniverseId(id)
            setChosen(undefined)
            setSearch('')
            setType('all')
          }}
          search={search}
          onSearch={setSearch}
          searchPlaceholder={copy(universeId ? 'Search entities…' : 'Search universes…')}
          filter={
            universeId && <EntityTypeFilter options={ENTITY_SCOPE_OPTIONS} value={type} onChange={setType} />
          }
          hint={copy('Entities')}
        >
          <ReadList
            query={query}
            isEmpty={query.isLoading || shown.length === 0}
            incomplete={copy('Some entities couldn’t be loaded.')}
            empty={copy('No matching media in this universe.')}
          >
            <ChoiceList
              items={shown}
              renderRow={(shownEntity) => (
                <EntityChoiceButton
                  entity={shownEntity}
                  active={shownEntity === entity}
                  onSelect={() => setChosen(shownEntity)}
                />
              )}
            />
          </ReadList>
        </UniverseColumns>
      </div>
      <section className="flex min-h-0 min-w-0 flex-1 flex-col">
        {entity ? (
          <EntityMediaTabs
            key={`${entity.type} ${entity.id}`}
            {...{ universeId, entity, mediaTypeFilter, linkOf }}
          />
        ) : (
          <EmptyStateMessage
            icon={<Globe aria-hidden />}
            title={copy(universeId ? 'Select an entity' : 'Select a universe')}
            hint={
              universeId
                ? copy('Pick an entity to browse its {0}.', copy(soughtMediaWord(mediaTypeFilter)))
                : copy('Choose a universe to browse its media.')
            }
            className="flex-1"
          />
        )}
      </section>
    </div>
  )
}
