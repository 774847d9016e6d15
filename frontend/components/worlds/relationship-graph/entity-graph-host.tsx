import { createContext, type ReactNode, useContext, useMemo } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import {
  isRelationalGraphView,
  withoutRelationalGraph,
  withRelationalGraph,
} from '@/frontend/lib/navigation/back-links'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import type { GraphNavigation } from '@/frontend/lib/worlds/relationships/graph-links'
import { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'
import { EntityGraphDialog } from './entity-graph-dialog'

interface EntityGraph {
  openGraph: () => void
  /** Whether all that the graph shows has loaded. */
  isAvailable: boolean
}

const EntityGraphContext = createContext<EntityGraph | null>(null)

/** The graph of the page around it; null where the page has none. */
export const useEntityGraph = () => useContext(EntityGraphContext)

interface EntityGraphHostProps {
  universeId: string
  kind: ConnectedKind
  entityId: string
  children: ReactNode
}

/**
 * Gives the page of an entity the one graph that all its parts open. The address tells whether it is open, so that it
 * survives a reload and a visit to another page, and "Back" closes it.
 */
export function EntityGraphHost({ universeId, kind, entityId, children }: EntityGraphHostProps) {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const isOpen = isRelationalGraphView(query)
  const closedAddress = withoutRelationalGraph(query.size > 0 ? `${path}?${query}` : path)
  const openAddress = withRelationalGraph(closedAddress)

  const { openGraph } = useSteadyFunctions({ openGraph: () => router.push(openAddress) })
  const { isLoading } = useUniverseOverview(universeId)
  const isAvailable = !(isLoading.universe || isLoading.characters || isLoading.places || isLoading.items)
  const graph = useMemo(() => ({ openGraph, isAvailable }), [openGraph, isAvailable])

  const navigation = useMemo<GraphNavigation>(
    () => ({ mode: 'entity-description', returnPath: openAddress }),
    [openAddress],
  )
  return (
    <EntityGraphContext value={graph}>
      {children}
      <EntityGraphDialog
        open={isOpen}
        onOpenChange={(open) => (open ? openGraph() : router.replace(closedAddress))}
        universeId={universeId}
        navigation={navigation}
        focus={{ kind, id: entityId }}
      />
    </EntityGraphContext>
  )
}
