/*
 * Shows one scene of a movie for writing and, where there is room, a column with the movie's
 * scenes. The open scene and the list are loaded apart, and the scene alone decides whether a
 * notice, a placeholder or the writer appears. A wish to delete, from the column or from the
 * writer, ends in the same state, which opens one dialog for both.
 */
import { useState } from 'react'
import { useWorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import { LoadingScript } from '@/frontend/components/writing/panel-scripts/loading-script'
import { MissingText } from '@/frontend/components/writing/writer-frame/missing-text'
import { useListWith } from '@/frontend/components/writing/writer-frame/use-list-with'
import { useWriterFrame, WriterFrame } from '@/frontend/components/writing/writer-frame/writer-frame'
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
  return (
    <WriterFrame workspace="scene-writer" textId={props.sceneId}>
      <OpenScene {...props} />
    </WriterFrame>
  )
}

/** Room for the scenes beside the script. */
const wideBody = 1024

function OpenScene({ route, sceneId }: WrittenMovieProps) {
  const { universeId, projectId } = route
  const copy = useStudioCopy()
  const router = useRouter()
  const { scene, isLoading, error, refetch } = useScene(universeId, projectId, sceneId)
  const list = useScenes(universeId, projectId, true, 'movie')
  const scenesWithOpen = useListWith(list.scenes, sceneId)
  const { isFocused } = useWriterFrame()
  // A body of 1024 shows the column, one of 1023 doesn't, and a focused frame hides it at any
  // width.
  const hasColumn = useWorkspaceBodySize().width >= wideBody && !isFocused
  // Holds the scene itself and not a mere flag, because the column can name another scene than the
  // open one.
  const [deleted, setDeleted] = useState<Scene>()

  // Only a finished load without a scene counts as missing. While it loads, the placeholder
  // further down is shown.
  if (!scene && !isLoading.scene) {
    return (
      <MissingText
        failure={error.scene}
        onRetry={() => void refetch.scene()}
        title={copy('This scene isn’t here')}
        reason={copy('It may have been removed, or the link is out of date.')}
        backLabel={copy('Back to Script')}
        backHref={scriptTabHref(route)}
      />
    )
  }
  // The column offers a retry only when the list failed and has nothing to show. The writer's key
  // makes React build it anew for each scene, so that no state of one scene reaches the next.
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
          onDelete={() => setDeleted(scene)}
        />
      ) : (
        <>
          <SceneWriterHeader route={route} status="loading" />
          <LoadingScript />
        </>
      )}
      {deleted && (
        <DeleteSceneDialog
          route={route}
          scene={deleted}
          onDeleted={() => {
            // Deleting another scene from the column leaves the open one where it is.
            if (deleted.id === sceneId) router.replace(scriptTabHref(route))
          }}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </>
  )
}
