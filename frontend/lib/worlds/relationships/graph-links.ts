import { withBackTab, withBackToGraph } from '@/frontend/lib/navigation/back-links'

/** Where the graph was opened, and so where the pages that it leads to go back. */
export type GraphNavigation = { mode: 'universe-tab' } | { mode: 'entity-description'; returnPath: string }

/** The ways from a card to the entity's page and to its lore in the editor. */
export function graphEntityLinks(entityPath: string, navigation: GraphNavigation) {
  const withWayBack = (address: string) =>
    navigation.mode === 'universe-tab'
      ? withBackTab(address, 'graph')
      : withBackToGraph(address, navigation.returnPath)
  return {
    detailHref: withWayBack(entityPath),
    editHref: withWayBack(`${entityPath}/edit#description`),
  }
}
