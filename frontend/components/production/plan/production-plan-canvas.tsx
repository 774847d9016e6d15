/*
 * Draws a plan's steps as cards and links on a graph and turns gestures on it into changes of the
 * plan. The plan itself stays with the caller: an edit goes out through onEdit as a function from
 * the present steps to the next ones, and cards and links are built again from the steps that come
 * back as props. Kept here are only the selection, the palette, the context menu and whether the
 * plan began empty. Without onEdit the same graph serves for looking, and the inspector can show
 * the caller's review content.
 */
import { Panel, ReactFlowProvider, useReactFlow } from '@xyflow/react'
import { type MouseEvent, type ReactNode, useMemo, useRef, useState } from 'react'
import { BegunLink } from '@/frontend/components/canvas-surface/begun-link'
import { CanvasFlow } from '@/frontend/components/canvas-surface/canvas-flow'
import { startPaletteDrag } from '@/frontend/components/canvas-surface/palette-drag'
import { WorkflowAddNodeMenu } from '@/frontend/components/canvas-surface/workflow-add-node-menu'
import { WorkflowToolPalette } from '@/frontend/components/canvas-surface/workflow-tool-palette'
import { keysWithin } from '@/frontend/components/shortcuts/keys-within'
import { type MenuPlace, menuPlace } from '@/frontend/components/ui/pointer-menu'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  addStep,
  changeStep,
  linkSteps,
  moveSteps,
  type PlanSteps,
  removeLinks,
  removeSteps,
} from '@/frontend/lib/production/plan-steps'
import type { PlanEdge } from '@/frontend/lib/production/production-plan'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import type { StepWork } from '@/frontend/lib/production/step-work'
import { buildStepCards, buildStepLinks, cardWidth } from './plan-elements'
import { PlanEmptyHint } from './plan-empty-hint'
import { planFrameClass } from './plan-frame'
import { PlanStepInspector } from './plan-step-inspector'
import './production-plan-canvas.css'
import { PlanStepNode } from './plan-step-node'
import { planPaletteGroups } from './step-marks'

interface PlanCanvasProps {
  steps: PlanSteps
  format: ProductionKind
  /** Without it, the plan can only be looked at. */
  onEdit?: (change: (steps: PlanSteps) => PlanSteps) => void
  /**
   * Undo and redo must be given even for a plan that is only looked at, but their keys are bound
   * only where onEdit exists.
   */
  onUndo: () => void
  onRedo: () => void
  /** What is made by each step, by its key; empty while nobody knows. */
  work: ReadonlyMap<string, StepWork>
  /**
   * Called only without onEdit, and only when the selected step has an entry in the work map.
   */
  renderReview: (work: StepWork) => ReactNode
}

/**
 * Stands outside the component because React Flow expects the same object at each render; a new
 * one would make it set up its nodes again.
 */
const nodeTypes = { planTask: PlanStepNode }
/** A plan of few steps needn't be larger than life. */
const fitted = { padding: '10%', maxZoom: 1 } as const

/** The steps of a production and what depends on what, drawn as a graph. */
export const ProductionPlanCanvasView = (props: PlanCanvasProps) => (
  <ReactFlowProvider>
    <ProductionPlanCanvas {...props} />
  </ReactFlowProvider>
)

/**
 * Has to be rendered beneath the provider above, since useReactFlow reads the flow's state from
 * it.
 */
function ProductionPlanCanvas({ steps, format, onEdit, work, renderReview, ...history }: PlanCanvasProps) {
  const copy = useStudioCopy()
  const { screenToFlowPosition } = useReactFlow()
  const groups = useMemo(() => planPaletteGroups(format), [format])
  const [selectedKey, setSelectedKey] = useState<string>()
  const [isPaletteOpen, setPaletteOpen] = useState(false)
  const [menu, setMenu] = useState<MenuPlace>()
  // State without a setter keeps the answer of the first render, so fitView doesn't switch on when
  // the first step arrives.
  const [hasOpenedEmpty] = useState(steps.nodes.length === 0)
  const frame = useRef<HTMLDivElement>(null)

  // Links and steps go in a single change, so the caller never receives a plan with only half of
  // the selection removed.
  const remove = (keys: readonly string[], links: readonly PlanEdge[] = []) =>
    onEdit?.((now) => removeSteps(removeLinks(now, links), keys))
  // The arrow is made anew at each render, and if it reached the cards like that, the memo below
  // would rebuild them every time.
  const { onRemove } = useSteadyFunctions({ onRemove: onEdit && ((key: string) => remove([key])) })
  const cards = useMemo(
    () => buildStepCards(steps, { format, selectedKey, work, onRemove }),
    [steps, format, selectedKey, work, onRemove],
  )
  const isEditable = Boolean(onEdit)
  const links = useMemo(() => buildStepLinks(steps, isEditable), [steps, isEditable])
  // Looked up afresh at each render: when the selected step is removed or undone, nothing is found
  // and the inspector goes away without the key being cleared.
  const step = steps.nodes.find(({ key }) => key === selectedKey)
  const entry = step && stepCatalogEntry(step.kind)
  const stepWork = step && work.get(step.key)

  const add = (kind: string, place: { x: number; y: number }) => {
    onEdit?.((now) => {
      const next = addStep(now, kind, format, place)
      // The same object back means that nothing was added, so the selection stays. Otherwise the
      // last node is taken for the new step, which relies on addStep putting it at the end.
      if (next !== now) setSelectedKey(next.nodes.at(-1)?.key)
      return next
    })
    setPaletteOpen(false)
    setMenu(undefined)
  }
  const addInMiddle = (kind: string) => {
    // The middle is measured in screen pixels and then converted, so panning and zooming are
    // allowed for. A frame that starts at 100 and is 800 wide gives 100 + 400 = 500 before the
    // conversion.
    const { left = 0, top = 0, width = 0, height = 0 } = frame.current?.getBoundingClientRect() ?? {}
    const { x, y } = screenToFlowPosition({ x: left + width / 2, y: top + height / 2 })
    // Half a card's width to the left centres the card, and a random shift of up to 40 each way
    // keeps steps added one after another from covering each other exactly.
    add(kind, { x: x - cardWidth / 2 + Math.random() * 40, y: y - 40 + Math.random() * 40 })
  }
  const openMenu = (event: MouseEvent<HTMLElement>) => {
    const place = event.target as Element
    // Menus and lists lie over the page, but to React they are part of this.
    if (!event.currentTarget.contains(place) || place.closest('button, input')) return
    // Comes before the check for onEdit, so a plan that is only looked at shows neither the
    // browser's menu nor this one.
    event.preventDefault()
    if (!onEdit) return
    setPaletteOpen(false)
    // The place stays in screen coordinates until a kind is chosen, and is converted with the view
    // as it is then.
    setMenu(menuPlace(event))
  }

  return (
    <div
      ref={frame}
      onContextMenu={openMenu}
      onKeyDown={onEdit && keysWithin({ 'mod+z': history.onUndo, 'mod+shift+z': history.onRedo })}
      className={planFrameClass}
    >
      <CanvasFlow
        flowId="production-plan"
        className="production-plan"
        nodes={cards}
        edges={links}
        nodeTypes={nodeTypes}
        dots={{ gap: 22, size: 3 }}
        controlsLabel={copy('Plan controls')}
        fitLabel={copy('Fit plan to view')}
        // The view of an empty plan would jump to its first step.
        fitView={!hasOpenedEmpty}
        fitViewOptions={fitted}
        minZoom={0.35}
        maxZoom={1.5}
        nodesDraggable={isEditable}
        nodesConnectable={isEditable}
        edgesFocusable={isEditable}
        onSelectionChange={({ nodes }) => setSelectedKey(nodes.at(0)?.id)}
        onLaid={(places) => onEdit?.((now) => moveSteps(now, places))}
        onConnect={({ source, target }) => onEdit?.((now) => linkSteps(now, { from: source, to: target }))}
        onDeleteKey={({ nodes, edges }) => {
          // Node ids are step keys, while a link is known by its two ends and not by an id. Inside
          // this handler both names hide the plan's own steps and links.
          const steps = nodes.map(({ id }) => id)
          const links = edges.map(({ source, target }) => ({ from: source, to: target }))
          remove(steps, links)
        }}
        dragField="planStep"
        onDropItem={add}
      >
        {onEdit && (
          <Panel position="top-left">
            <WorkflowToolPalette
              paletteId="production-plan-node-palette"
              triggerLabel="Add step"
              isOpen={isPaletteOpen}
              onOpen={() => setPaletteOpen(true)}
              onClose={() => setPaletteOpen(false)}
              groups={groups}
              onItemClick={addInMiddle}
              onItemDragStart={(kind) => (event) => startPaletteDrag(event, { planStep: kind })}
            />
          </Panel>
        )}
        <BegunLink hint={copy('Now choose where the link leads.')} />
      </CanvasFlow>
      {onEdit && steps.nodes.length === 0 && !isPaletteOpen && !menu && <PlanEmptyHint format={format} />}
      {step && entry && (
        <PlanStepInspector
          key={step.key}
          step={step}
          entry={entry}
          format={format}
          onChange={onEdit && ((changes) => onEdit((now) => changeStep(now, step.key, changes)))}
          onRemove={() => remove([step.key])}
        >
          {!onEdit && stepWork && renderReview(stepWork)}
        </PlanStepInspector>
      )}
      {menu && (
        <WorkflowAddNodeMenu
          at={menu}
          title={copy('Add step')}
          groups={groups}
          onSelect={(kind) => add(kind, screenToFlowPosition(menu))}
          onClose={() => setMenu(undefined)}
        />
      )}
    </div>
  )
}
