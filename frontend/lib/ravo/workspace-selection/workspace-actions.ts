import { useEffect, useEffectEvent } from 'react'
import { createPublishedSlot } from './published-slot'

/** A command that the open workspace offers in the launcher. Those of the category `Run` stand beside Ravo's chat, too. */
export interface WorkspaceAction {
  id: string
  label: string
  /** Run, Change, Create, Go to or Find. */
  category: string
  description?: string
  run: () => void
}

const slot = createPublishedSlot<readonly WorkspaceAction[]>([])

export const useWorkspaceActions = slot.use

/** Offers a workspace's commands while it is open. A command always runs as the workspace last gave it. */
export function usePublishWorkspaceActions(actions: readonly WorkspaceAction[]) {
  const run = useEffectEvent((id: string) => actions.find((action) => action.id === id)?.run())
  // A text, so that commands which still read the same are not offered anew at every change of the page.
  const described = JSON.stringify(actions)

  useEffect(() => {
    const texts = JSON.parse(described) as Omit<WorkspaceAction, 'run'>[]
    return slot.publish(texts.map((action) => ({ ...action, run: () => run(action.id) })))
  }, [described])
}
