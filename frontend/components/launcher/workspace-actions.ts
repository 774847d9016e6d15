import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'

/** A command that the open workspace offers in the launcher. */
export interface WorkspaceAction {
  id: string
  label: string
  /** Run, Change, Create, Go to or Find. */
  category: string
  description?: string
  run: () => void
}

const none: readonly WorkspaceAction[] = []
let published = none
const readers = new Set<() => void>()

function publish(actions: readonly WorkspaceAction[]) {
  published = actions
  for (const update of readers) update()
}

export function useWorkspaceActions(): readonly WorkspaceAction[] {
  return useSyncExternalStore(follow, () => published)
}

function follow(update: () => void) {
  readers.add(update)
  return () => readers.delete(update)
}

/** Offers a workspace's commands while it is open. A command always runs as the workspace last gave it. */
export function usePublishWorkspaceActions(actions: readonly WorkspaceAction[]) {
  const run = useEffectEvent((id: string) => actions.find((action) => action.id === id)?.run())
  // A text, so that commands which still read the same are not offered anew at every change of the page.
  const described = JSON.stringify(actions)

  useEffect(() => {
    const texts = JSON.parse(described) as Omit<WorkspaceAction, 'run'>[]
    const offered = texts.map((action) => ({ ...action, run: () => run(action.id) }))
    publish(offered)
    return () => {
      // Another workspace may have opened before this one closed.
      if (published === offered) publish(none)
    }
  }, [described])
}
