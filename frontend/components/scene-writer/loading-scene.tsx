import { ScriptSkeleton } from '@/frontend/components/panel-scripts/opened-script'
import { ScriptWorkspaceFrame } from '@/frontend/components/panel-scripts/script-workspace-frame'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import type { MovieRoute } from './scene-routes'
import { SceneWriterHeader } from './scene-writer-header'

/** The writer before anything is known of its scene. */
export function LoadingScene({ route }: { route: MovieRoute }) {
  return (
    <WorkspaceShell workspace="scene-writer" header={<SceneWriterHeader route={route} status="loading" />}>
      <ScriptWorkspaceFrame
        className="mx-auto max-w-3xl"
        nameField={<Skeleton className="h-9.5 w-1/2" />}
        contentClassName="pt-8"
      >
        <ScriptSkeleton />
      </ScriptWorkspaceFrame>
    </WorkspaceShell>
  )
}
