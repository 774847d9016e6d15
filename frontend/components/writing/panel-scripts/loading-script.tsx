import { Skeleton } from '@/frontend/components/ui/skeleton'
import { ScriptSkeleton } from './opened-script'
import { ScriptWorkspaceFrame } from './script-workspace-frame'

/** Stands where the name and the script of a scene or chapter will be. */
export function LoadingScript() {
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
