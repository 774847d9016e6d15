/*
 * Brings an open workflow together with its header, canvas, settings panel, node library and
 * template dialogs. State is read through useOpenWorkflow and changes go back through the
 * workflow, so prices and the board follow from the graph on the next render. Cards reach the
 * shared actions through the context. Open panels are remembered by node id, and the nodes are
 * looked up in the present graph. When a template or an undo leaves none of the former cards, a
 * count goes up and the view is fitted again.
 */
import { useMemo, useState } from 'react'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { ReadList } from '@/frontend/components/ui/read-list'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { instantiateTemplateGraph } from '@/frontend/lib/workflows/copy-template'
import { patchNodes, removeFromGraph } from '@/frontend/lib/workflows/graph-edits'
import { hasParameterPanel } from '@/frontend/lib/workflows/node-kinds'
import { defaultWorkflowTitle, type OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'
import { formatWorkflowTotal, sumWorkflowPrices } from '@/frontend/lib/workflows/prices'
import { selectRunSet } from '@/frontend/lib/workflows/runs/run-set'
import { translateRunProblem, useIsWorkflowRunning } from '@/frontend/lib/workflows/runs/running-workflows'
import { useOpenWorkflow } from '@/frontend/lib/workflows/use-open-workflow'
import { useWorkflowPrices } from '@/frontend/lib/workflows/use-workflow-prices'
import { useWorkflowTemplates } from '@/frontend/lib/workflows/use-workflow-templates'
import type { useWorkflows } from '@/frontend/lib/workflows/use-workflows'
import { EMPTY_WORKFLOW_GRAPH, type WorkflowGraph } from '@/frontend/lib/workflows/workflow-graph'
import type { WorkflowTemplate } from '@/frontend/lib/workflows/workflow-templates'
import { type WorkflowCanvasContextValue, WorkflowCanvasContext } from './canvas-context'
import { NodeLibrary } from './cards/node-library'
import { useSurroundingsBoard } from './node-surroundings'
import { NodeSettingsPanel } from './settings/node-settings-panel'
import { SaveTemplateDialog } from './templates/save-template-dialog'
import { WorkflowTemplateBrowser } from './templates/workflow-template-browser'
import type { Naming } from './use-naming'
import { useUndoSteps } from './use-undo-steps'
import { WorkflowFlow } from './workflow-flow'
import { WorkflowHeader } from './workflow-header'

interface WorkflowCanvasProps {
  workflow: OpenWorkflow
  entityName: string
  naming: Naming
  /**
   * The whole query and not just its data, since its waiting and failed states are shown until the
   * workflow is loaded.
   */
  list: ReturnType<typeof useWorkflows>
  onClose: () => void
}

/** An open workflow, with all that can be done with it. */
export function WorkflowCanvas({ workflow, entityName, naming, list, onClose }: WorkflowCanvasProps) {
  const copy = useStudioCopy()
  const { scope } = workflow
  const state = useOpenWorkflow(workflow)
  const { graph, isLoaded } = state
  // The same prices make up the totals on show and go into a run as the confirmed ones.
  const prices = useWorkflowPrices(graph, scope)
  const board = useSurroundingsBoard(graph, prices)
  const isRunning = useIsWorkflowRunning(scope)
  const templates = useWorkflowTemplates()
  // One value for both dialogs, so they can't be open at once; undefined means neither.
  const [dialog, setDialog] = useState<'save template' | 'templates'>()
  /** How often other cards have taken the place of all. */
  const [replacements, setReplacements] = useState(0)
  // Only the change of the number counts: useFitting compares it with the one it fitted last and
  // shows all cards when they differ.
  const showReplaced = () => setReplacements((count) => count + 1)
  const steps = useUndoSteps(workflow, showReplaced)
  const [settingsId, setSettingsId] = useState<string>()
  const [libraryId, setLibraryId] = useState<string>()
  // Once a node is deleted it is no longer found, so its panel disappears without anybody clearing
  // the id. The library below works alike.
  const settings = graph.nodes.find(({ id }) => id === settingsId)
  const library = graph.nodes.find(({ id }) => id === libraryId)

  // Needed after the wait in run, when this component may be gone.
  const isShown = useIsShown()
  const run = async (startNodeId?: string) => {
    // Passes on the prices of the render in which the run was started, the ones the person had on
    // screen.
    await workflow.run({ startNodeId, confirmedPrices: prices })
    // Read from the workflow itself, because the state of this render dates from before the run.
    // While the canvas is shown, the same message appears in the alert below, so the toast is kept
    // for those who have left.
    const { message } = workflow.getState()
    if (isShown.current || !message) return
    // Who has left in the meantime waits for results that won't come.
    toast.error(
      copy('The workflow of “{0}” has stopped. {1}', entityName, translateRunProblem(message, copy)),
    )
  }
  // Adds up only the nodes that selectRunSet picks for this start. The header asks without a start
  // node, a card with its own id.
  const tellPrice = (startNodeId?: string) => {
    const sum = sumWorkflowPrices(selectRunSet(graph, startNodeId), prices)
    return formatWorkflowTotal(sum, copy)
  }
  // Shared by Clear and by templates. The present graph is dropped, not merged, and both panels
  // are closed because their nodes go with it. The count of replacements is left to the caller:
  // Clear doesn't raise it, as an empty canvas has no cards to fit the view to.
  const replaceGraph = (next: WorkflowGraph) => {
    workflow.edit(() => next)
    workflow.say()
    setSettingsId(undefined)
    setLibraryId(undefined)
  }
  const applyWorkflowTemplate = (template: WorkflowTemplate) => {
    setDialog(undefined)
    // The template's graph isn't used as it is, but first turned into an instance for the entity
    // type of this scope.
    replaceGraph(instantiateTemplateGraph(template.graph, scope.entityType))
    showReplaced()
  }

  // These functions have to stay the same between renders, since the context value below depends
  // on them. New ones each time would renew the context and render all cards that read it again
  // with every edit.
  const actions = useSteadyFunctions<Omit<WorkflowCanvasContextValue, 'scope' | 'entityName'>>({
    ...board,
    // The second argument names the undo step by node id and number of presses. Two changes under
    // 'n1 4' belong together, while the next press makes it 'n1 5' and begins a new step.
    patchNode: (nodeId, patch) =>
      workflow.edit((now) => patchNodes(now, new Map([[nodeId, patch]])), steps.stepOf(nodeId)),
    deleteNode: (nodeId) => workflow.edit((now) => removeFromGraph(now, [nodeId])),
    runFrom: (nodeId) => void run(nodeId),
    // What tells it is still shown for a moment once the node is deleted.
    tellPriceFrom: (nodeId) => (graph.nodes.some(({ id }) => id === nodeId) ? tellPrice(nodeId) : ''),
    // An unknown id, or a kind without a parameter panel, leaves an already open panel as it is.
    openSettings: (nodeId) => {
      const node = graph.nodes.find(({ id }) => id === nodeId)
      if (node && hasParameterPanel(node.data.kind)) setSettingsId(nodeId)
    },
    // The press that asks for it would count as one beside the picker.
    openLibrary: (nodeId) => void requestAnimationFrame(() => setLibraryId(nodeId)),
  })
  const canvas = useMemo(() => ({ scope, entityName, ...actions }), [scope, entityName, actions])

  // The frame's handlers sit on an element with display contents, so they cover header and canvas
  // without adding a box to the layout. The library and the dialogs stand outside it: presses
  // there don't count towards undo steps, and their undo keys don't reach this handler.
  return (
    <WorkflowCanvasContext value={canvas}>
      <div className="contents" {...steps.frame}>
        <WorkflowHeader
          {...{ entityName, state, naming, isRunning, onClose }}
          price={tellPrice()}
          isReading={list.isLoading}
          canOpenTemplates={!templates.isLoading}
          onRun={() => void run()}
          onOpenTemplates={() => setDialog('templates')}
          onSaveAsTemplate={() => setDialog('save template')}
          onUndo={steps.undo}
          onRedo={steps.redo}
          onClear={() => replaceGraph(EMPTY_WORKFLOW_GRAPH)}
        />
        <JoinedConflict hasConflict={state.hasConflict} choose={workflow.choose} className="mt-2" />
        <div
          data-tembrel-fullscreen-modal="true"
          data-no-sheet-drag=""
          data-initial-focus
          tabIndex={-1}
          className="relative min-h-0 flex-1 outline-none"
        >
          {isLoaded ? (
            <WorkflowFlow {...{ workflow, graph }} shown={replacements} />
          ) : (
            // What is stored can't be told yet, and a run would store a second workflow beside it.
            <ReadList
              query={list}
              isEmpty
              waiting={copy('Loading workflow…')}
              failed={copy('The workflow couldn’t be loaded.')}
              empty={null}
              className="h-full"
            />
          )}
          {state.message && (
            <p
              role="alert"
              className={cn(
                'pointer-events-none absolute top-3 right-3 z-20 max-w-96 rounded-surface border border-fault/30 bg-popover px-4 py-3 text-ui-13 text-fault shadow-floating',
                settings && 'md:right-103',
              )}
            >
              {translateRunProblem(state.message, copy)}
            </p>
          )}
          {settings && (
            <NodeSettingsPanel key={settings.id} node={settings} onClose={() => setSettingsId(undefined)} />
          )}
        </div>
      </div>
      {library && <NodeLibrary node={library} onClose={() => setLibraryId(undefined)} />}
      {dialog === 'save template' && (
        <SaveTemplateDialog
          workflow={workflow}
          title={state.title || defaultWorkflowTitle(entityName)}
          onClose={() => setDialog(undefined)}
        />
      )}
      <WorkflowTemplateBrowser
        isOpen={dialog === 'templates'}
        onClose={() => setDialog(undefined)}
        onUseTemplate={applyWorkflowTemplate}
      />
    </WorkflowCanvasContext>
  )
}
