import { useState } from 'react'
import { ScriptOutlineTab } from '@/frontend/components/worlds/project-pages/script-outline-tab'
import { DeleteSceneDialog } from '@/frontend/components/writing/scene-writer/delete-scene-dialog'
import type { MovieRoute } from '@/frontend/components/writing/scene-writer/scene-routes'
import type { Reading } from '@/frontend/lib/cache/reading'
import type { Scene } from '@/frontend/lib/records/scene'
import { useSceneRows } from './use-scene-rows'

interface MovieScriptOutlineProps {
  route: MovieRoute
  scenes: readonly Scene[]
  reading: Reading
  onCreateScene: () => void
  isCreatingScene: boolean
  moveScene: (from: number, to: number) => Promise<void>
}

/** The scenes of a movie as an outline, which tells how far the writing of each has come. */
export function MovieScriptOutline({ route, scenes, reading, ...props }: MovieScriptOutlineProps) {
  const { rows, reading: scripts } = useSceneRows(route, scenes)
  // Lies outside of the list, which goes with its last scene, and comes back when that couldn't be deleted.
  const [deleted, setDeleted] = useState<Scene>()
  return (
    <div data-testid="movie-script-outline">
      <ScriptOutlineTab
        kind="scene"
        rows={rows}
        reading={reading}
        scripts={scripts}
        onCreate={props.onCreateScene}
        isCreating={props.isCreatingScene}
        onDelete={(id) => setDeleted(scenes.find((scene) => scene.id === id))}
        moveOne={props.moveScene}
      />
      {deleted && (
        <DeleteSceneDialog
          route={route}
          scene={deleted}
          onDeleted={() => undefined}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </div>
  )
}
