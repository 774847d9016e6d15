/*
 * Lists the connections of one entity, grouped by the kind of the other end. One hook supplies the
 * connections, the entities and the state of the query, and `ReadList` receives the texts for
 * waiting, failure and emptiness. Each connection becomes a linked chip if its entity is known,
 * and otherwise a plain line of text. Groups without connections are left out.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { cn } from '@/frontend/lib/styling/cn'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import {
  type ConnectedKind,
  connectedKinds,
  type EntityConnection,
  relationshipLine,
  relationshipTypeLabel,
} from '@/frontend/lib/worlds/relationships/connected-entities'
import { buildEntityLookup } from '@/frontend/lib/worlds/relationships/relationship-context'
import { useConnectedEntities } from '@/frontend/lib/worlds/relationships/use-connected-entities'
import { ConnectionChip, PlainConnectionChip } from './connection-chip'
import { useOpenTabUrl } from './use-entity-tab'

/**
 * Needs an entry for each connected kind, since the group headings look their title up by kind.
 * The texts are English here and translated when rendered.
 */
const CONNECTION_GROUP_TITLES = {
  character: text('Characters'),
  place: text('Places'),
  item: text('Items'),
}

interface EntityConnectionsProps {
  universeId: string
  entityType: ConnectedKind
  entityId: string
  /** Without a frame of its own. */
  embedded?: boolean
}

/** All that relationships tie to an entity. */
export function EntityConnections({
  universeId,
  entityType,
  entityId,
  embedded = false,
}: EntityConnectionsProps) {
  const copy = useStudioCopy()
  // Goes into each chip's link, so that the page opened there knows which tab to lead back to.
  const backTo = useOpenTabUrl()
  // `missing` is an English text that serves twice: when the read failed and when it came back
  // incomplete.
  const { connections, entities, query, missing } = useConnectedEntities(universeId, entityType, entityId)
  // Used only for plain lines, which have to name the ends of a relationship without a linked
  // entity.
  const names = buildEntityLookup(entities)

  const chipOf = ({ relationship, type, id, entity }: EntityConnection) => {
    const label = relationshipTypeLabel(relationship)
    // Both are needed for a link: the type for the address, the entity for name and picture. A
    // connection with a type but no entity becomes a plain chip, yet still stands in the group of
    // its type, because grouping looks at the type alone.
    if (!type || !entity) {
      const line = relationshipLine(relationship, entityType, names, copy('Unknown'))
      return <PlainConnectionChip key={relationship.id} line={line} relationLabel={label} />
    }
    return (
      <ConnectionChip
        key={relationship.id}
        href={withBackTo(entityPageHref(universeId, type, id), backTo)}
        kind={type}
        name={entity.name}
        relationLabel={label}
        profileImage={entity.profile_image}
        focalPoint={entity.focal_point}
      />
    )
  }

  return (
    <section className={cn('flex flex-col gap-6', !embedded && 'rounded-surface bg-surface-1 p-6')}>
      <h3 className="text-ui-18">{copy('Connections')}</h3>
      <ReadList
        room="lines"
        query={query}
        isEmpty={connections.length === 0}
        waiting={<p className="text-ui-13 text-ink-2">{copy('Loading connections…')}</p>}
        failed={copy(missing)}
        incomplete={copy(missing)}
        empty={<p className="text-ui-13 text-ink-2">{copy('Nothing connected yet.')}</p>}
      >
        {[...connectedKinds, undefined].map((kind) => {
          // The undefined at the end of the list collects connections without a type under
          // "Other". With two characters and one untyped tie, the page shows "Characters 2" and
          // then "Other 1"; places and items get no heading.
          const group = connections.filter(({ type }) => type === kind)
          if (group.length === 0) return null
          return (
            <div key={kind ?? 'other'}>
              <h4 className="mb-2 text-ui-13 font-medium text-ink-2">
                {copy(kind ? CONNECTION_GROUP_TITLES[kind] : 'Other')}
                <span className="ml-2 font-normal tabular-nums">{group.length}</span>
              </h4>
              <div className="flex flex-wrap gap-2">{group.map(chipOf)}</div>
            </div>
          )
        })}
      </ReadList>
    </section>
  )
}
