import { useRef } from 'react'
import { keysWithin } from '@/frontend/components/shortcuts/keys-within'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'

/** Undo and Redo. What is changed on a node between two presses, such as a run of typing, is one step. */
export function useUndoSteps(workflow: OpenWorkflow, onReplaced: () => void) {
  const presses = useRef(0)
  const onPress = () => {
    presses.current += 1
  }

  const travel = (go: () => void) => () => {
    const before = new Set(workflow.getState().graph.nodes.map(({ id }) => id))
    go()
    const { nodes } = workflow.getState().graph
    if (!nodes.some(({ id }) => before.has(id))) onReplaced()
  }
  const undo = travel(workflow.undo)
  const redo = travel(workflow.redo)
  return {
    undo,
    redo,
    stepOf: (nodeId: string) => `${nodeId} ${presses.current}`,
    /** For what holds the canvas and all that is around it. */
    frame: {
      onKeyDown: keysWithin({ 'mod+z': undo, 'mod+shift+z': redo }),
      onFocusCapture: onPress,
      onPointerDownCapture: onPress,
    },
  }
}
