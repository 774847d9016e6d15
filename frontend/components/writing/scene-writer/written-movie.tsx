import { useState } from 'react'
import { createPortal } from 'react-dom'
import { useFocusMode } from '@/frontend/components/studio-frame/studio-layout/focus-mode'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { LoadingScript } from '@/frontend/components/writing/panel-scripts/loading-script'
import { LeaveFocusButton } from '@/frontend/components/writing/writer-frame/leave-focus-button'
import { useListWith } from '@/frontend/components/writing/writer-frame/use-list-with'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useScene } from '@/frontend/lib/films/scenes/use-scene'
import { useScenes } from '@/frontend/lib/films/scenes/use-scenes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import { DeleteSceneDialog } from './delete-scene-dialog'
import { type MovieRoute, scriptTabHref } from './scene-routes'
import { SceneWriter } from './scene-writer'
import { SceneWriterHeader } from './scene-writer-header'
import { ScenesColumn } from './scenes-column'

interface WrittenMovieProps {
  route: MovieRoute
  sceneId: string
}

/** Where a movie is written, scene by scene. */
export function WrittenMovie(props: WrittenMovieProps) {
  // The header tells of the scene, which is another one at every step, while the scenes beside its script stay.
  const [header, setHeader] = useState<HTMLElement | null>(null)
  return (
    <WorkspaceShell
      workspace="scene-writer"
      header={<div ref={setHeader} />}
      bodyClassName="relative flex overflow-hidden"
    >
      {header && <OpenScene {...props} header={header} />}
    </WorkspaceShell>
  )
}

/** Room for the scenes beside the script. */
const wideBody = 1024

function OpenScene({ route, sceneId, header }: WrittenMovieProps & { header: HTMLElement }) {
  const { universeId, projectId } = route
  const router = useRouter()
  const { scene, isLoading, error, refetch } = useScene(universeId, projectId, sceneId)
  const list = useScenes(universeId, projectId, true, 'movie')
  const scenesWithOpen = useListWith(list.scenes, sceneId)
  const [isFocused, setFocused] = useStateOf(sceneId, false)
  useFocusMode(isFocused)
  const hasColumn = useWorkspaceBodySize().width >= wideBody && !isFocused
  const [deleted, setDeleted] = useState<Scene>()

  if (!scene && !isLoading.scene) {
    return <MissingScene route={route} failure={error.scene} onRetry={() => void refetch.scene()} />
  }
  return (
    <>
      {hasColumn && (
        <ScenesColumn
          route={route}
          scenes={list.scenes}
          currentId={sceneId}
          onDelete={setDeleted}
          onRetry={list.error && list.scenes.length === 0 ? list.refetch : undefined}
        />
      )}
      {scene ? (
        <SceneWriter
          key={sceneId}
          route={route}
          scene={scene}
          scenes={scenesWithOpen}
          header={header}
          isFocused={isFocused}
          onFocusChange={(focused) => setFocused(() => focused)}
          onDelete={() => setDeleted(scene)}
        />
      ) : (
        <>
          {createPortal(<SceneWriterHeader route={route} status="loading" />, header)}
          <LoadingScript />
        </>
      )}
      {isFocused && <LeaveFocusButton onClick={() => setFocused(() => false)} />}
      {deleted && (
        <DeleteSceneDialog
          route={route}
          scene={deleted}
          onDeleted={() => {
            if (deleted.id === sceneId) router.replace(scriptTabHref(route))
          }}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </>
  )
}

interface MissingSceneProps {
  route: MovieRoute
  failure: Error | null
  onRetry: () => void
}

function MissingScene({ route, failure, onRetry }: MissingSceneProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  if (failure && !isNotFound(failure)) {
    return <ErrorStateBlock className="m-auto" reason={copy(humanizeError(failure))} onRetry={onRetry} />
  }
  return (
    <ErrorStateBlock
      className="m-auto"
      title={copy('This scene isn’t here')}
      reason={copy('It may have been removed, or the link is out of date.')}
      retryLabel={copy('Back to Script')}
      onRetry={() => router.push(scriptTabHref(route))}
    />
  )
}
