/*
 * Turns the question that a canvas gesture raised into the one dialog that answers it. The asksFor
 * tag picks the case and tells TypeScript which other fields the question carries. The dialogs
 * share the universe id and the way to close; only a new entity also reports through onLaid, since
 * its card needs the spot where it was dropped.
 */
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { type GraphEntity, graphNodeId } from '@/frontend/lib/worlds/relationships/graph-nodes'
import type { GraphPoint, GraphPositions } from '@/frontend/lib/worlds/relationships/graph-positions'
import { EditRelationshipDialog } from './edit-relationship-dialog'
import type { UniverseGraphEdgeData } from './graph-elements'
import { NewEntityDialog } from './new-entity-dialog'
import { NewRelationshipDialog } from './new-relationship-dialog'

/** What a gesture on the canvas asks for. */
export type GraphQuestion =
  | { asksFor: 'entity'; kind: ConnectedKind; place: GraphPoint }
  | { asksFor: 'relationship'; source: GraphEntity; target: GraphEntity }
  | { asksFor: 'changes'; edge: UniverseGraphEdgeData }

interface GraphDialogsProps {
  universeId: string
  universeName: string
  question: GraphQuestion
  nameOf: (entity: GraphEntity) => string
  onLaid: (positions: GraphPositions) => void
  onClose: () => void
}

export function GraphDialogs({
  universeId,
  universeName,
  question,
  nameOf,
  onLaid,
  onClose,
}: GraphDialogsProps) {
  const dialog = { universeId, onClose }
  switch (question.asksFor) {
    case 'entity':
      // The place is filed under the node id, not the bare entity id, because buildGraphNodes
      // looks positions up by that key.
      return (
        <NewEntityDialog
          {...dialog}
          universeName={universeName}
          kind={question.kind}
          onCreated={(id) => onLaid({ [graphNodeId(question.kind, id)]: question.place })}
        />
      )
    case 'relationship':
      return (
        <NewRelationshipDialog
          {...dialog}
          source={{ ...question.source, name: nameOf(question.source) }}
          target={{ ...question.target, name: nameOf(question.target) }}
        />
      )
    case 'changes': {
      // One edge can stand for two opposite relationships; then both go to the dialog, the edge's
      // own first.
      const { relationship, reverse } = question.edge
      return (
        <EditRelationshipDialog
          {...dialog}
          relationships={reverse ? [relationship, reverse] : [relationship]}
          nameOf={nameOf}
        />
      )
    }
  }
}
