/*
 * Lets a React component render an open workflow's state and follow its changes.
 */
import { useSyncExternalStore } from 'react'
import type { OpenWorkflow, OpenWorkflowState } from './open-workflow'

export const useOpenWorkflow = (workflow: OpenWorkflow): OpenWorkflowState =>
  useSyncExternalStore(workflow.subscribe, workflow.getState)
