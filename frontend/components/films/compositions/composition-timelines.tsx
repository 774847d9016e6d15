/*
 * Loads the project's cuts and keeps those whose source is this composition. If there are any, it
 * lists them as rows; if not, it offers to create the first timeline.
 */
import type { CompositionView, RenderReadiness } from '@/frontend/lib/films/compositions/composition'
import { useCuts } from '@/frontend/lib/films/cuts/use-cuts'
import { CreateTimeline } from './create-timeline'
import { LinkedCutRow } from './linked-cut-row'

interface CompositionTimelinesProps {
  universeId: string
  projectId: string
  composition: CompositionView['composition']
  render?: RenderReadiness | null
}

/** The Cuts made of the composition, or the way to the first one. */
export function CompositionTimelines({
  universeId,
  projectId,
  composition,
  render,
}: CompositionTimelinesProps) {
  const { data: cuts = [], isPending } = useCuts(universeId, projectId, true, 'movie')
  // Cuts from another composition, or from none, are dropped here, so they don't hide the offer to
  // create one.
  const linked = cuts.filter(({ source_composition_id: id }) => id === composition.id)
  // While loading, the list defaults to empty. Without this check the create button would flash up
  // before existing cuts arrive.
  if (isPending) return null
  // Creating needs a render report that isn't blocked; a missing or null report counts as not
  // renderable.
  if (linked.length === 0) {
    return (
      <CreateTimeline
        universeId={universeId}
        projectId={projectId}
        composition={composition}
        isRenderable={render !== undefined && render !== null && render.status !== 'blocked'}
      />
    )
  }
  return (
    <ul data-testid="composition-linked-cuts" className="flex min-w-0 flex-col gap-2">
      {linked.map((cut) => (
        <LinkedCutRow key={cut.id} universeId={universeId} projectId={projectId} cut={cut} />
      ))}
    </ul>
  )
}
