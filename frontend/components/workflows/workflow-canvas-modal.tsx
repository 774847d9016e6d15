/*
 * Opens one workflow in a dialog and watches over the way out of it. Stored workflows flow from
 * the list query into the open one, which the canvas then shows and edits. Closing applies a name
 * still being written, then either asks about edits or leaves at once.
 */
import { ReactFlowProvider } from '@xyflow/react'
import { useEffect, useLayoutEffect, useState } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { toast } from '@/frontend/components/ui/toast'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { defaultWorkflowTitle, openWorkflow } from '@/frontend/lib/workflows/open-workflow'
import { isWorkflowRunning } from '@/frontend/lib/workflows/runs/running-workflows'
import { useOpenWorkflow } from '@/frontend/lib/workflows/use-open-workflow'
import { useWorkflows } from '@/frontend/lib/workflows/use-workflows'
import { workflowScopeKey, type WorkflowScopeRef } from '@/frontend/lib/workflows/workflow-scope'
import { LeaveWorkflow } from './leave-workflow'
import { useNaming } from './use-naming'
import { WorkflowCanvas } from './workflow-canvas'

interface WorkflowCanvasModalProps {
  isOpen: boolean
  onClose: () => void
  entityName: string
  scopeRef: WorkflowScopeRef
}

/** The canvas over the whole window, on which a workflow is built and run. */
export function WorkflowCanvasModal(props: WorkflowCanvasModalProps) {
  // Another scope gives another key, so React builds the dialog anew instead of showing the former
  // workflow under the new scope.
  return <WorkflowDialog key={workflowScopeKey(props.scopeRef)} {...props} />
}

function WorkflowDialog({ isOpen, onClose, entityName, scopeRef }: WorkflowCanvasModalProps) {
  const copy = useStudioCopy()
  // The initialiser runs once per mount, so a new scopeRef takes effect only through the key
  // above.
  const [workflow] = useState(() => openWorkflow(scopeRef))
  const { title } = useOpenWorkflow(workflow)
  const naming = useNaming(workflow, title || defaultWorkflowTitle(entityName))
  const [isLeaving, setLeaving] = useState(false)

  const list = useWorkflows(workflow.scope, isOpen)
  const { data: stored } = list
  // A closed dialog answers false here and reads nothing.
  useRereadBeside(() => isOpen && list.refetch(), 60_000)
  // A layout effect runs before the browser paints, so the former name doesn't flash up.
  useLayoutEffect(() => workflow.nameAfter(entityName), [workflow, entityName])
  useEffect(() => {
    // Happens for each new result of the list, not just the first, and is skipped until there is
    // one.
    if (stored) workflow.take(stored)
  }, [workflow, stored])

  const leave = () => {
    setLeaving(false)
    workflow.rest()
    onClose()
    // A run isn't ended by leaving, so the person is told that results are still to come.
    if (isWorkflowRunning(workflow.scope)) toast(copy('The workflow goes on. What it makes appears here.'))
  }
  const close = () => {
    // A name that is still being written counts as well.
    naming.apply()
    // Must be asked after the name is applied, or a rename made just now would be missed.
    if (workflow.hasEdits()) setLeaving(true)
    else leave()
  }
  return (
    <>
      <StudioModalShell
        isOpen={isOpen}
        onClose={close}
        ariaLabel={copy('Workflow canvas')}
        panelZClass={menuZIndex.overlay}
        backdropZClass={menuZIndex.overlay}
        renderHeader={() => null}
      >
        <ReactFlowProvider>
          <WorkflowCanvas {...{ workflow, entityName, naming, list }} onClose={close} />
        </ReactFlowProvider>
      </StudioModalShell>
      {isOpen && isLeaving && (
        <LeaveWorkflow workflow={workflow} onStay={() => setLeaving(false)} onLeave={leave} />
      )}
    </>
  )
}
