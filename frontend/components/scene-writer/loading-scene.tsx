import { ScriptSkeleton } from '@/frontend/components/panel-scripts/opened-script'
import { ScriptWorkspaceFrame } from '@/frontend/components/panel-scripts/script-workspace-frame'
import { Skeleton } from '@/frontend/components/ui/skeleton'

/** Stands where the name and the script of a scene will be. */
export function LoadingScene() {
  return (
    <ScriptWorkspaceFrame
      className="mx-auto w-full max-w-3xl"
      nameField={<Skeleton className="h-9.5 w-1/2" />}
      contentClassName="pt-8"
    >
      <ScriptSkeleton />
    </ScriptWorkspaceFrame>
  )
}
