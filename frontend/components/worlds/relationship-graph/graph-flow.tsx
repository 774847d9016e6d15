/*
 * Sets up the shared canvas for the relationship graph: which component draws which type, how the
 * view is fitted, and what laying cards and the delete key do. focusNodeId and onLaid are used
 * here; the other props go straight to CanvasFlow and are spread last, so one of the same name
 * would win over the settings above it. Because it calls useReactFlow, it has to stand inside a
 * React Flow provider.
 */
import {
  type OnBeforeDelete,
  type OnConnect,
  type ReactFlowProps,
  useReactFlow,
  type XYPosition,
} from '@xyflow/react'
import type { ReactNode } from 'react'
import { CanvasFlow } from '@/frontend/components/canvas-surface/canvas-flow'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GraphPositions } from '@/frontend/lib/worlds/relationships/graph-positions'
import { DrawnLine } from './drawn-line'
import { EntityGraphNode } from './entity-graph-node'
import type { GraphEdge, GraphNode } from './graph-elements'
import { RelationshipLine } from './relationship-line'
import { useFittedView } from './use-fitted-view'

interface GraphFlowProps extends Pick<ReactFlowProps<GraphNode, GraphEdge>, 'onPaneContextMenu'> {
  flowId: string
  nodes: GraphNode[]
  edges: GraphEdge[]
  focusNodeId?: string
  onLaid: (positions: GraphPositions) => void
  onConnect: OnConnect
  onDropItem: (kind: string, place: XYPosition) => void
  onBeforeDelete: OnBeforeDelete<GraphNode, GraphEdge>
  children: ReactNode
}

/**
 * These stay outside the component because React Flow compares them by identity and warns when it
 * gets new objects on each render.
 */
const nodeTypes = { canon: EntityGraphNode }
const edgeTypes = { relationship: RelationshipLine }
/**
 * A maxZoom of 1 keeps a graph of one or two cards from being enlarged beyond its natural size.
 */
const fitted = { padding: '10%', maxZoom: 1 } as const

/** The canvas itself, with all cards in view when it opens. */
export function GraphFlow({ focusNodeId, onLaid, ...flow }: GraphFlowProps) {
  const copy = useStudioCopy()
  // Only edges are handed to it below, so the delete key never removes a card.
  const { deleteElements } = useReactFlow()
  useFittedView(flow.nodes, focusNodeId, fitted)
  return (
    <CanvasFlow
      {...{ nodeTypes, edgeTypes }}
      className="relationship-graph"
      dragField="paletteEntity"
      dots={{ gap: 22, size: 3 }}
      controlsLabel={copy('Graph controls')}
      fitLabel={copy('Fit graph to view')}
      fitViewOptions={fitted}
      connectionLineComponent={DrawnLine}
      onLaid={(places) => onLaid(Object.fromEntries(places))}
      // Who presses the key on a card doesn't mean a line.
      onDeleteKey={({ edges }, onCard) => !onCard && void deleteElements({ edges })}
      {...flow}
    />
  )
}
