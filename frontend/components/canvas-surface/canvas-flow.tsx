import {
  Background,
  Controls,
  type Edge,
  type Node,
  ReactFlow,
  type ReactFlowProps,
  useReactFlow,
  type XYPosition,
} from '@xyflow/react'
import { useMemo, useRef, useState } from 'react'
import './canvas-surface.css'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useCanvasView } from './canvas-view'
import { acceptPaletteDrag, readPaletteDrag } from './palette-drag'

type Places = ReadonlyMap<string, Node['position']>

interface CanvasFlowProps<NodeType extends Node, EdgeType extends Edge> extends Omit<
  ReactFlowProps<NodeType, EdgeType>,
  'id' | 'nodes' | 'edges' | 'onNodesChange' | 'onEdgesChange' | 'deleteKeyCode' | 'onDragOver' | 'onDrop'
> {
  flowId: string
  nodes: readonly NodeType[]
  edges: readonly EdgeType[]
  /** The distance of the dots in the background, and their size. */
  dots: { gap: number; size: number }
  controlsLabel: string
  fitLabel: string
  /** Shows all in another way than the library does. */
  onFitView?: () => void
  /** How what is dragged from the palette is called; see `startPaletteDrag`. */
  dragField: string
  onDropItem: (id: string, place: XYPosition) => void
  /** Somebody has laid cards somewhere else. */
  onLaid: (places: Places) => void
  onSelect?: () => void
  /** The delete key, with what is selected; `onCard` when it was pressed on a card. */
  onDeleteKey: (selected: { nodes: NodeType[]; edges: EdgeType[] }, onCard: boolean) => void
}

/** A canvas with cards and lines. What moves on it is known only here, so that nothing around it is drawn for that. */
export function CanvasFlow<NodeType extends Node, EdgeType extends Edge>({
  flowId,
  className,
  nodes: builtNodes,
  edges: builtEdges,
  dots,
  controlsLabel,
  fitLabel,
  fitViewOptions,
  onFitView,
  dragField,
  onDropItem,
  onLaid,
  onSelect,
  onDeleteKey,
  children,
  ...flow
}: CanvasFlowProps<NodeType, EdgeType>) {
  const copy = useStudioCopy()
  const { screenToFlowPosition, setCenter, getZoom } = useReactFlow()
  const [nodes, setNodes] = useCanvasView(builtNodes)
  // Lines are reached by key, and read out.
  const namedEdges = useMemo(() => {
    const names = new Map(builtNodes.map(({ id, ariaLabel }) => [id, ariaLabel ?? id]))
    return builtEdges.map((edge) => ({
      ...edge,
      ariaLabel: copy('Link from {0} to {1}', names.get(edge.source), names.get(edge.target)),
    }))
  }, [builtNodes, builtEdges, copy])
  const [edges, setEdges] = useCanvasView<EdgeType>(namedEdges)
  // A frame drawn around cards would also select all their lines, which the delete key then takes.
  const isFraming = useRef(false)
  // To React, a dialog that a card has opened is part of it: the arrow keys would move the card behind it.
  const [isFocusElsewhere, setFocusElsewhere] = useState(false)

  // As the library does with cards.
  const bringLineIntoView = (canvas: Element, line: Element) =>
    requestAnimationFrame(() => {
      const frame = canvas.getBoundingClientRect()
      const { left, top, width, height } = line.getBoundingClientRect()
      const middle = { x: left + width / 2, y: top + height / 2 }
      const isInView =
        Math.abs(middle.x - frame.left - frame.width / 2) < frame.width / 2 - 40 &&
        Math.abs(middle.y - frame.top - frame.height / 2) < frame.height / 2 - 20
      const { x, y } = screenToFlowPosition(middle)
      if (!isInView) void setCenter(x, y, { zoom: getZoom() })
    })

  return (
    <ReactFlow<NodeType, EdgeType>
      id={flowId}
      className={cn('canvas-surface', className)}
      // The focus of a press on the empty canvas belongs here, and not to the whole page around it.
      tabIndex={-1}
      nodes={nodes}
      edges={edges}
      onNodesChange={(changes) => {
        setNodes((shown) => changes.applyTo(shown))
        // The arrow keys lay a card as well, without any dragging.
        const laid = changes
          .getByType('position')
          .flatMap(({ id, position, dragging }) => (dragging || !position ? [] : [[id, position] as const]))
        if (laid.length > 0) onLaid(new Map(laid))
        if (changes.getByType('select').length > 0) onSelect?.()
      }}
      disableKeyboardA11y={isFocusElsewhere}
      onFocusCapture={({ currentTarget, target }) => {
        setFocusElsewhere(!currentTarget.contains(target))
        if (target.matches(':is(.react-flow__edgelabel-renderer *, .react-flow__edge):focus-visible'))
          bringLineIntoView(currentTarget, target)
      }}
      onSelectionStart={() => (isFraming.current = true)}
      onSelectionEnd={() => (isFraming.current = false)}
      onEdgesChange={(changes) => {
        if (!isFraming.current) setEdges((shown) => changes.applyTo(shown))
      }}
      onDragOver={acceptPaletteDrag}
      onDrop={(event) => {
        const { [dragField]: id } = readPaletteDrag(event)
        if (typeof id === 'string')
          onDropItem(id, screenToFlowPosition({ x: event.clientX, y: event.clientY }))
      }}
      fitView
      fitViewOptions={fitViewOptions}
      minZoom={0.12}
      maxZoom={2}
      // The library would hear the key in any dialog that lies over the canvas, too.
      deleteKeyCode={null}
      onKeyDown={({ key, currentTarget, target }) => {
        const place = target as Element
        if ((key !== 'Delete' && key !== 'Backspace') || !currentTarget.contains(place)) return
        // Nor on a select or a button of a card: whoever clears a field there doesn't mean the card.
        if (isEditableTarget(place) || place.closest('.nokey')) return
        onDeleteKey(
          { nodes: nodes.filter(isSelected), edges: edges.filter(isSelected) },
          place.closest('.react-flow__node') !== null,
        )
      }}
      // Lines of a selected card would lie over others, and take their presses.
      elevateEdgesOnSelect={false}
      proOptions={{ hideAttribution: true }}
      ariaLabelConfig={{
        'controls.ariaLabel': controlsLabel,
        'controls.zoomIn.ariaLabel': copy('Zoom in'),
        'controls.zoomOut.ariaLabel': copy('Zoom out'),
        'controls.fitView.ariaLabel': fitLabel,
        'node.a11yDescription.default': copy(
          'Press Enter to select the card, then move it with the arrow keys.',
        ),
        'node.a11yDescription.ariaLiveMessage': () => '',
      }}
      {...flow}
    >
      <Background id={`${flowId}-dots`} {...dots} />
      <Controls
        showInteractive={false}
        fitViewOptions={onFitView ? ofNothing : fitViewOptions}
        onFitView={onFitView}
      />
      {children}
    </ReactFlow>
  )
}

/** The library's button always fits the view itself, and would do so after us. */
const ofNothing = { nodes: [] }

const isSelected = ({ selected }: Node | Edge) => selected === true
