import { createContext, useContext } from 'react'
import type { GraphEntity } from '@/frontend/lib/worlds/relationships/graph-nodes'

/** What the canvas does for its cards and lines. The functions stay the same, so that nothing is drawn for them. */
export interface GraphActions {
  choosePicture: (entity: GraphEntity) => void
  uploadPicture: (entity: GraphEntity) => void
  generatePicture: (entity: GraphEntity) => void
  editRelationship: (edgeId: string) => void
}

export const GraphActionsContext = createContext<GraphActions | undefined>(undefined)

export function useGraphActions(): GraphActions {
  const actions = useContext(GraphActionsContext)
  if (!actions) throw new Error('Cards and lines stand on a graph.')
  return actions
}
