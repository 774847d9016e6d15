/*
 * Draws a button from what `useEntityGraph` returns: nothing when there is no graph, a disabled
 * button while the graph isn't available, and otherwise one that opens it. The title stays in
 * English until `copy` translates it on rendering.
 */
import { Share2 } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useEntityGraph } from '@/frontend/components/worlds/relationship-graph/entity-graph-host'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** Opens the graph of the page around it. */
export function ViewGraphButton({ title = text('View graph') }: { title?: string }) {
  const copy = useStudioCopy()
  const graph = useEntityGraph()
  return (
    graph && (
      <StudioButton id="lore-graph" size="sm" disabled={!graph.isAvailable} onClick={graph.openGraph}>
        <Share2 aria-hidden />
        {copy(title)}
      </StudioButton>
    )
  )
}
