/*
 * Puts the workflow's graph on the canvas and offers the ways of adding nodes to it. Nodes and
 * edges are derived from the graph for display, while moves, deletions, links and additions go
 * back to the workflow and return as a new graph. A palette click, a drop and the right-click menu
 * all end in addWorkflowNode, which checks the kind and marks the new card for selection.
 * Positions given to it are in canvas coordinates, so places on the screen are converted first.
 */
import { Panel, useReactFlow, useReactFlowStoreApi } from '@xyflow/react'
import { useEffect, useMemo, useRef, useState } from 'react'
import { BegunLink } from '@/frontend/components/canvas-surface/begun-link'
import { CanvasFlow } from '@/frontend/components/canvas-surface/canvas-flow'
import { startPaletteDrag } from '@/frontend/components/canvas-surface/palette-drag'
import { getPaletteItemIds } from '@/frontend/components/canvas-surface/palette-item'
import { WorkflowAddNodeMenu } from '@/frontend/components/canvas-surface/workflow-add-node-menu'
import { WorkflowToolPalette } from '@/frontend/components/canvas-surface/workflow-tool-palette'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { type MenuPlace, menuPlace } from '@/frontend/components/ui/pointer-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { moveNodes, removeFromGraph } from '@/frontend/lib/workflows/graph-edits'
import { createWorkflowNode } from '@/frontend/lib/workflows/new-node'
import { getDefaultNodeSettings } from '@/frontend/lib/workflows/node-fields/default-node-settings'
import { isWorkflowNodeKind } from '@/frontend/lib/workflows/node-kinds'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'
import { translateNodeTitle, type WorkflowGraph } from '@/frontend/lib/workflows/workflow-graph'
import { workflowNodeTypes } from './cards/workflow-node-card'
import { useFitting } from './use-fitting'
import { useWorkflowPaletteGroups } from './workflow-palette'

interface WorkflowFlowProps {
  workflow: OpenWorkflow
  graph: WorkflowGraph
  /** Counts the graphs that have taken each other's place. */
  shown: number
}

interface Point {
  x: number
  y: number
}

/**
 * Turns the nodes and edges of a deletion into the ids that removeFromGraph takes.
 */
const idOf = ({ id }: { id: string }) => id

/** The steps and their links, and the ways in which further ones get there. */
export function WorkflowFlow({ workflow, graph, shown }: WorkflowFlowProps) {
  const copy = useStudioCopy()
  const { screenToFlowPosition } = useReactFlow()
  // A canvas that opens empty counts as fitted already, so the view doesn't jump when the first
  // card is added. The returned function also serves the fit button.
  const showAll = useFitting(shown, graph.nodes.length === 0)
  const { entityType } = workflow.scope
  const groups = useWorkflowPaletteGroups(entityType)
  // Each node is copied before it gets its label, so the workflow's own graph stays untouched. The
  // memo keeps the copies the same until the nodes or the language function change.
  const nodes = useMemo(
    () => graph.nodes.map((node) => ({ ...node, ariaLabel: translateNodeTitle(node.data, copy) })),
    [graph.nodes, copy],
  )
  // With several nodes running, just the first in the list is taken.
  const runningId = graph.nodes.find(({ data }) => data.status === 'running')?.id
  // Only links that lead into the running node are copied; the others stay the same objects. With
  // A to B, B to C, and B running, just the link from A to B flows. If nothing runs, the id is
  // undefined and matches no target.
  const edges = useMemo(
    () =>
      graph.edges.map((edge) => (edge.target === runningId ? { ...edge, className: 'is-flowing' } : edge)),
    [graph.edges, runningId],
  )
  // The kinds in the palette for this entity type, against which each addition is checked.
  const offered = useMemo(() => getPaletteItemIds(groups), [groups])
  const [isPaletteOpen, setPaletteOpen] = useState(false)
  const [menu, setMenu] = useState<MenuPlace>()
  const area = useRef<HTMLDivElement>(null)
  const { optionsStore } = useReactFlowStoreApi()
  const [addedId, setAddedId] = useState<string>()
  // What is selected lies on top: a new card would otherwise hide behind the one at which somebody has just worked.
  useEffect(() => {
    // An effect, because the new card has to be handed to the flow before it can be selected, and
    // that takes the render after the edit. It doesn't run again for the same id, so a later
    // selection by the person is left alone.
    if (addedId) optionsStore.getState().addSelectedNodes([addedId])
  }, [optionsStore, addedId])

  const addWorkflowNode = (kind: string, position: Point) => {
    // The kind arrives as plain text, for instance from a drop, so it may be unknown or not on
    // offer for this entity type. Such a kind is ignored without a message.
    if (!isWorkflowNodeKind(kind) || !offered.has(kind)) return
    const node = createWorkflowNode(kind, position, { entityType, settings: getDefaultNodeSettings(kind) })
    // Appends to the graph as it is at that moment, not to the one of this render, so an edit made
    // in between isn't lost.
    workflow.edit((now) => ({ ...now, nodes: [...now.nodes, node] }))
    setAddedId(node.id)
  }
  /** One after the other, so that none hides the last. */
  const addInMiddle = (kind: string) => {
    // Without a measured width there is no middle to convert, and a fixed place is used instead.
    const { left = 0, top = 0, width = 0, height = 0 } = area.current?.getBoundingClientRect() ?? {}
    const middle =
      width > 0 ? screenToFlowPosition({ x: left + width / 2, y: top + height / 2 }) : { x: 320, y: 240 }
    // Goes through 0, 32, 64 and 96 and then starts over. With five nodes, 5 % 4 is 1 and the
    // shift 32, so a middle of 500, 400 puts the card at 332, 312.
    const step = (graph.nodes.length % 4) * 32
    addWorkflowNode(kind, { x: middle.x - 200 + step, y: middle.y - 120 + step })
  }

  return (
    <div
      ref={area}
      className="size-full"
      // Each press closes one thing, and not the dialog around the canvas.
      onKeyDown={(event) => {
        if (event.key !== 'Escape' || event.defaultPrevented || !isPaletteOpen) return
        // React also passes on events from portals, whose elements lie elsewhere in the page.
        // Escape pressed in one of those is not for the palette.
        if (!event.currentTarget.contains(event.target as Node)) return
        event.preventDefault()
        setPaletteOpen(false)
      }}
    >
      <CanvasFlow
        flowId="workflow-canvas"
        className="workflow-canvas"
        nodes={nodes}
        edges={edges}
        nodeTypes={workflowNodeTypes}
        dots={{ gap: 24, size: 1.5 }}
        controlsLabel={copy('Workflow controls')}
        fitLabel={copy('Fit workflow to view')}
        fitView={false}
        onFitView={showAll}
        noWheelClassName="workflow-no-wheel"
        onLaid={(places) => workflow.edit((now) => moveNodes(now, places))}
        onSelect={workflow.touch}
        onDeleteKey={({ nodes, edges }) =>
          workflow.edit((now) => removeFromGraph(now, nodes.map(idOf), edges.map(idOf)))
        }
        onConnect={(connection) => workflow.connect(connection)}
        dragField="workflowTool"
        onDropItem={addWorkflowNode}
        onPaneContextMenu={(event) => {
          // Keeps the browser's own menu from opening over this one.
          event.preventDefault()
          // The place stays in screen coordinates, which the menu needs, and is converted only
          // when a kind is selected.
          setMenu(menuPlace(event))
        }}
      >
        <Panel position="top-left">
          <WorkflowToolPalette
            variant="workflow"
            paletteId="workflow-canvas-tools-palette"
            triggerLabel={copy('Add node')}
            isOpen={isPaletteOpen}
            onOpen={() => setPaletteOpen(true)}
            onClose={() => setPaletteOpen(false)}
            groups={groups}
            onItemClick={addInMiddle}
            onItemDragStart={(kind) => (event) => startPaletteDrag(event, { workflowTool: kind })}
          />
        </Panel>
        <BegunLink hint={copy('Now choose where the link leads.')} />
      </CanvasFlow>
      {graph.nodes.every(({ hidden }) => hidden) && !isPaletteOpen && (
        <div className="pointer-events-none absolute inset-0 z-5 grid place-items-center">
          <EmptyStateMessage
            title={copy('Build a workflow')}
            hint={copy('Choose Add node or right-click the canvas to add an instrument.')}
          />
        </div>
      )}
      {menu && (
        <WorkflowAddNodeMenu
          heading={copy('Add to workflow')}
          at={menu}
          title={copy('Tools')}
          groups={groups}
          onSelect={(kind) => addWorkflowNode(kind, screenToFlowPosition(menu))}
          onClose={() => setMenu(undefined)}
        />
      )}
    </div>
  )
}
