import {
  Background,
  Controls,
  type OnBeforeDelete,
  type OnConnect,
  type OnNodesChange,
  ReactFlow,
  type ReactFlowProps,
  useReactFlow,
} from '@xyflow/react'
import { type ReactNode, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GraphPositions } from '@/frontend/lib/relationships/graph-positions'
import { DrawnLine } from './drawn-line'
import { EntityGraphNode } from './entity-graph-node'
import { type GraphEdge, type GraphNode, keepView } from './graph-elements'
import { RelationshipLine } from './relationship-line'
import { useFittedView } from './use-fitted-view'

interface GraphFlowProps extends Pick<
  ReactFlowProps<GraphNode, GraphEdge>,
  'onDragOver' | 'onDrop' | 'onPaneContextMenu'
> {
  flowId: string
  nodes: GraphNode[]
  edges: GraphEdge[]
  focusNodeId?: string
  onLaid: (positions: GraphPositions) => void
  onConnect: OnConnect
  onBeforeDelete: OnBeforeDelete<GraphNode, GraphEdge>
  children: ReactNode
}

const nodeTypes = { canon: EntityGraphNode }
const edgeTypes = { relationship: RelationshipLine }
const fitted = { padding: '10%', maxZoom: 1 } as const

/** The canvas itself. What moves on it is known only here, so that nothing around it is drawn for that. */
export function GraphFlow({
  flowId,
  nodes: builtNodes,
  edges: builtEdges,
  focusNodeId,
  onLaid,
  children,
  ...handlers
}: GraphFlowProps) {
  const copy = useStudioCopy()
  const { deleteElements } = useReactFlow()
  const [nodes, setNodes] = useShown(builtNodes)
  const [edges, setEdges] = useShown(builtEdges)
  // A frame drawn around cards would also select all their lines, which the delete key then takes.
  const isFraming = useRef(false)
  useFittedView(builtNodes, focusNodeId, fitted)

  const onNodesChange: OnNodesChange<GraphNode> = (changes) => {
    setNodes((shown) => changes.applyTo(shown))
    // The arrow keys lay a card as well, without any dragging.
    const laid = changes
      .getByType('position')
      .flatMap(({ id, position, dragging }) => (dragging || !position ? [] : [[id, position] as const]))
    if (laid.length > 0) onLaid(Object.fromEntries(laid))
  }

  return (
    <ReactFlow
      id={flowId}
      className="canvas-surface relationship-graph"
      // The focus of a press on the empty canvas belongs here, and not to the whole page around it.
      tabIndex={-1}
      {...{ nodes, edges, nodeTypes, edgeTypes, onNodesChange }}
      onSelectionStart={() => (isFraming.current = true)}
      onSelectionEnd={() => (isFraming.current = false)}
      onEdgesChange={(changes) => {
        if (!isFraming.current) setEdges((shown) => changes.applyTo(shown))
      }}
      connectionLineComponent={DrawnLine}
      fitView
      fitViewOptions={fitted}
      minZoom={0.12}
      maxZoom={2}
      // A selected line would cross its own label.
      elevateEdgesOnSelect={false}
      // The library would hear the key in any dialog that lies over the graph, too.
      deleteKeyCode={null}
      onKeyDown={({ key, currentTarget, target }) => {
        const place = target as Element
        if ((key !== 'Delete' && key !== 'Backspace') || !currentTarget.contains(place)) return
        // Who presses it on a card doesn't mean a line.
        if (place.closest('.react-flow__node')) return
        void deleteElements({ edges: edges.filter(({ selected }) => selected) })
      }}
      proOptions={{ hideAttribution: true }}
      ariaLabelConfig={{
        'controls.ariaLabel': copy('Graph controls'),
        'controls.zoomIn.ariaLabel': copy('Zoom in'),
        'controls.zoomOut.ariaLabel': copy('Zoom out'),
        'controls.fitView.ariaLabel': copy('Fit graph to view'),
        'node.a11yDescription.default': copy(
          'Press Enter to select the card, then move it with the arrow keys.',
        ),
        'node.a11yDescription.ariaLiveMessage': () => '',
      }}
      {...handlers}
    >
      <Background id={`${flowId}-dots`} gap={22} size={3} />
      <Controls showInteractive={false} fitViewOptions={fitted} />
      {children}
    </ReactFlow>
  )
}

/** Follows what was built, and keeps what only the screen knows of it. */
function useShown<Element extends GraphNode | GraphEdge>(built: Element[]) {
  const [last, setLast] = useState(built)
  const [shown, setShown] = useState(built)
  if (last !== built) {
    setLast(built)
    setShown(keepView(shown, built))
  }
  return [shown, setShown] as const
}
