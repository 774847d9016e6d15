/**
 * Where "New …" on a list across all universes leads: into the chosen universe, else into the first, else to the
 * form that makes a universe.
 */
export function newEntityHref({
  selectedUniverse,
  universes,
  entityRoute,
}: {
  /** A universe's id, or "all". */
  selectedUniverse: string
  universes: readonly { id: string }[]
  entityRoute: string
}): string {
  const universeId = selectedUniverse === 'all' ? universes[0]?.id : selectedUniverse
  return universeId ? `/studio/universes/${universeId}/${entityRoute}/new` : '/studio/universes/new'
}
