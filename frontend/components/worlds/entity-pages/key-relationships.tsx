/*
 * Shows an entity's connections as chips under category headings, with buttons that open the
 * graph. The connections come from a query hook and are grouped once per render; that one grouping
 * feeds the count, the empty state and the chips. What doesn't fit a category's row is summed up
 * in a "+N" button. After rendering, connections whose record is missing are reported on the
 * console.
 */
import { useEffect } from 'react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useEntityGraph } from '@/frontend/components/worlds/relationship-graph/entity-graph-host'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import {
  groupKeyRelationships,
  KEY_RELATIONSHIPS_MAX_CATEGORIES,
  KEY_RELATIONSHIPS_MAX_PER_CATEGORY,
  type KeyRelationshipEntry,
  largestCategories,
} from '@/frontend/lib/worlds/relationships/key-relationships'
import { useConnectedEntities } from '@/frontend/lib/worlds/relationships/use-connected-entities'
import { ConnectionChip } from './connection-chip'
import { KeyRelationshipsHeader, LoadingCategories } from './key-relationships-parts'
import { useCurrentUrl } from './use-entity-tab'

const usualTexts = {
  title: text('Key Relationships'),
  empty: text('No connections yet. Open the graph to link characters, places, and items.'),
}

const texts = {
  character: {
    // Its section of the details sheet has a title.
    title: '',
    empty: text('No connections yet. Open the graph to add allies, mentors, rivals, or family ties.'),
  },
  place: usualTexts,
  item: usualTexts,
}

/**
 * The product of the two display limits. Above it the heading's button reads "View all"; at
 * exactly this number or below it reads "View graph". Both open the same graph.
 */
const mostShown = KEY_RELATIONSHIPS_MAX_CATEGORIES * KEY_RELATIONSHIPS_MAX_PER_CATEGORY

interface KeyRelationshipsProps {
  universeId: string
  kind: ConnectedKind
  entityId: string
}

/** Who and what matters to an entity, by what they are to it: allies, mentors, rivals. */
export function KeyRelationships({ universeId, kind, entityId }: KeyRelationshipsProps) {
  const copy = useStudioCopy()
  // Goes into the link of each chip, so that the page it leads to knows the way back here.
  const backTo = useCurrentUrl()
  // May be absent. Then the heading shows no button for want of a handler, while the "+N" buttons
  // stay visible but disabled.
  const graph = useEntityGraph()
  const { connections, query, missing } = useConnectedEntities(universeId, kind, entityId)
  const groups = groupKeyRelationships(connections)
  // Flattened across the groups, so an entry counts once for each group it stands in.
  const all = [...groups.values()].flat()
  // Runs after every render. A dependency on `all` would save nothing, since the array is new each
  // time; the `warned` set is what keeps repeats off the console.
  useEffect(() => {
    // After a failed query it isn't certain which records are really gone, so nothing is reported,
    // and nothing is marked as reported either.
    if (!query.error) warnOfMissing(kind, entityId, all)
  })

  // While the query loads, the heading gets no label and so no button: the count that chooses its
  // wording isn't known yet.
  return (
    <div className="flex flex-col gap-4">
      <KeyRelationshipsHeader
        title={copy(texts[kind].title)}
        actionLabel={query.isLoading ? undefined : copy(all.length > mostShown ? 'View all' : 'View graph')}
        onAction={graph?.openGraph}
      />
      <ReadList
        room="lines"
        query={query}
        isEmpty={groups.size === 0}
        waiting={<LoadingCategories />}
        failed={copy(missing)}
        incomplete={copy(missing)}
        empty={<p className="text-ui-13 text-ink-2">{copy(texts[kind].empty)}</p>}
      >
        {largestCategories(groups).map(({ category, heading, entries, more }) => (
          <div key={category}>
            <h4 className="mb-2 truncate text-ui-11 font-medium tracking-wide text-ink-2 uppercase">
              {heading}
            </h4>
            <div className="flex flex-wrap gap-1.5">
              {entries.map(({ type, id, name, profileImage, focalPoint }) => (
                <ConnectionChip
                  key={`${type} ${id}`}
                  href={withBackTo(entityPageHref(universeId, type, id), backTo)}
                  kind={type}
                  name={name}
                  profileImage={profileImage}
                  focalPoint={focalPoint}
                  className="max-w-45"
                />
              ))}
              {more > 0 && (
                <StudioButton
                  size="sm"
                  title={copy('View graph')}
                  disabled={!graph}
                  onClick={graph?.openGraph}
                  className="h-8 text-ink-2"
                >
                  +{more}
                </StudioButton>
              )}
            </div>
          </div>
        ))}
      </ReadList>
    </div>
  )
}

/** For as long as the Studio runs, so that each is told once. */
const warned = new Set<string>()

function warnOfMissing(kind: ConnectedKind, entityId: string, entries: readonly KeyRelationshipEntry[]) {
  for (const { type, id, isMissing } of entries) {
    // Includes the entity whose connections these are, so one missing record is reported
    // separately for each entity tied to it.
    const key = `${entityId} ${type} ${id}`
    if (!isMissing || warned.has(key)) continue
    warned.add(key)
    // For the kind `character` this gives `CharacterKeyRelationships`.
    const section = `${kind.charAt(0).toUpperCase()}${kind.slice(1)}KeyRelationships`
    console.warn(`[${section}] ${type} ${id}, tied to ${entityId}, is missing; a placeholder stands for it.`)
  }
}
