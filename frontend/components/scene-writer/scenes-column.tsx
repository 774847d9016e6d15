/*
 * Shows a movie's scenes in a side column, with the open one marked, and lets a person add or
 * delete scenes. Every scene is turned into a row for the outline, which hands back a row when
 * somebody deletes; the column then finds the scene by its id and passes it to the owner. Creation
 * goes through a hook that also tells whether it is still running, and that locks the button.
 */
import { Plus } from 'lucide-react'
import { memo } from 'react'
import { ScriptOutline } from '@/frontend/components/outlines/script-outline'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/scenes/scene'
import { useQuickCreateScene } from '@/frontend/lib/scenes/use-quick-create-scene'
import { type MovieRoute, sceneTitle, writerHref } from './scene-routes'

/**
 * `memo` compares these by identity, so the parent has to keep `route`, `scenes` and `onDelete`
 * the same between its renders, or the column draws every row again.
 */
interface ScenesColumnProps {
  route: MovieRoute
  scenes: readonly Scene[]
  currentId: string
  onDelete: (scene: Scene) => void
}

/** The scenes of the movie beside the open one. There may be hundreds, so a key in the script leaves them alone. */
export const ScenesColumn = memo(function ScenesColumn(props: ScenesColumnProps) {
  const { route, scenes, currentId, onDelete } = props
  const copy = useStudioCopy()
  const { quickCreateScene, isCreatingScene } = useQuickCreateScene(route)
  // A failed creation ends here in a toast, so the button can drop the promise with `void`.
  const create = async () => {
    try {
      await quickCreateScene({ destination: 'script-editor', backTab: 'script' })
    } catch {
      toast.error(copy('Could not create the scene. Please try again.'))
    }
  }
  // Numbers come from the place in `scenes`, not from the scene: the one at index 0 shows as 1,
  // and a deletion renumbers those after it.
  const rows = scenes.map((scene, index) => ({
    id: scene.id,
    number: index + 1,
    title: sceneTitle(scene, copy),
    href: writerHref(route, scene.id),
    status: '',
    stats: [],
  }))
  return (
    <aside className="flex w-60 shrink-0 flex-col overflow-y-auto border-r border-hairline py-4 pr-3">
      <div className="flex items-center justify-between pb-2 pl-2">
        <h2 className="text-ui-13 font-semibold">{copy('Scenes')}</h2>
        <StudioButton
          size="sm"
          variant="ghost"
          iconOnly
          aria-label={copy(isCreatingScene ? 'Creating scene' : 'New scene')}
          title={copy('New scene')}
          disabled={isCreatingScene}
          onClick={() => void create()}
        >
          {isCreatingScene ? <Spinner size="sm" /> : <Plus aria-hidden />}
        </StudioButton>
      </div>
      <ScriptOutline
        compact
        kind="scene"
        rows={rows}
        currentId={currentId}
        onDelete={({ id }) => {
          // An id that is no longer among the scenes does nothing.
          const scene = scenes.find((one) => one.id === id)
          if (scene) onDelete(scene)
        }}
      />
    </aside>
  )
})
