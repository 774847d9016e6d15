/*
 * Holds back React Flow's removal of lines until the relationships behind them are deleted, then
 * answers with just the lines that may go. Ids under way sit in a ref, so they outlast renders.
 */
import type { OnBeforeDelete } from '@xyflow/react'
import { useRef } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useUniverseRelationships } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import type { GraphEdge, GraphNode } from './graph-elements'

/** Deletes the relationships of lines before these leave the canvas. What can't be deleted stays on it. */
export function useRelationshipDeletion(universeId: string): OnBeforeDelete<GraphNode, GraphEdge> {
  const copy = useStudioCopy()
  const { deleteRelationship } = useUniverseRelationships(universeId)
  // A key pressed twice asks twice.
  const underWay = useRef(new Set<string>())

  const deleteLine = async ({ id, data }: GraphEdge) => {
    if (underWay.current.has(id)) return false
    underWay.current.add(id)
    try {
      // A line can carry a relationship each way. Both ids go in one call, and a missing one is
      // dropped.
      await deleteRelationship.mutateAsync(
        [data?.relationship, data?.reverse].flatMap((relationship) => relationship?.id ?? []),
      )
      return true
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Could not delete link.'))))
      return false
    } finally {
      // Runs after a failure too, so the line can be tried again.
      underWay.current.delete(id)
    }
  }

  return async ({ edges }) => {
    const deleted: GraphEdge[] = []
    // One after another: a failed line stays without stopping the next.
    for (const edge of edges) if (await deleteLine(edge)) deleted.push(edge)
    return { nodes: [], edges: deleted }
  }
}
