/*
 * Binds the stage to the workspace: the set, its record and the room go down, while unsaved paths,
 * filming and finished videos are reported back up. The URL is the key of the stage, so another
 * set begins with a fresh one.
 */
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { fileStem } from '../file-stem'
import type { OpenWorkspaceProps } from '../use-place-set-workspace'
import { Keep, SetStage } from './workspace-editors'

/** The finished set, on which people place models, and through which they lead the camera. */
export function StageRoom({ workspace, scope, entityName, ...props }: OpenWorkspaceProps) {
  const { splat, record, room, isStageShown, leaving, tellFilming } = workspace
  const steady = useSteadyFunctions({
    onSnapshotCaptured: props.onSnapshotCaptured,
    onResolveRetry: () => void record.refetch(),
    onVideoBusyChange: tellFilming,
    onPathDirtyChange: (isDirty: boolean) => leaving.tellUnsaved({ stage: isDirty }),
    onVideoRendered: () => void props.onRefresh?.(),
    // `go` runs only after the question of unsaved work is settled and `onClose` was called. If
    // somebody chooses to stay, neither happens.
    onLeavePage: (go: () => void) =>
      void leaving.leave(() => {
        props.onClose()
        go()
      }),
  })
  if (!splat) return null
  return (
    <Keep isShown={isStageShown}>
      <SetStage
        key={splat}
        url={splat}
        universeId={scope.universe_id}
        scope={scope}
        mediaId={record.mediaId}
        resolving={record.isLoading}
        hasResolveFailed={record.hasFailed}
        videoMode={room === 'video'}
        active={isStageShown}
        snapshotFilename={`${fileStem(entityName)}-frame.png`}
        {...steady}
      />
    </Keep>
  )
}
