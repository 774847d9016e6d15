/*
 * Lists the scenes of a movie as links to their writers, with a button for a new one on top. Rows
 * are built from the scenes in the order they are given, and the outline draws them and marks the
 * current one. Creating a scene happens here, while deleting and reloading are left to the host.
 */
import { memo } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { OutlineHeader } from '@/frontend/components/writing/outlines/outline-header'
import { ScriptOutline } from '@/frontend/components/writing/outlines/script-outline'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useQuickCreateScene } from '@/frontend/lib/films/scenes/use-quick-create-scene'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import { type MovieRoute, writerHref } from './scene-routes'

interface ScenesColumnProps {
  route: MovieRoute
  scenes: readonly Scene[]
  currentId: string
  /**
   * Receives the whole scene, not just its id, so the host can name it when asking for
   * confirmation.
   */
  onDelete: (scene: Scene) => void
  /** For scenes that couldn't be read. */
  onRetry?: () => void
}

/** The scenes of the movie beside the open one. There may be hundreds, so a key in the script leaves them alone. */
export const ScenesColumn = memo(function ScenesColumn(props: ScenesColumnProps) {
  // The memo compares props by identity, so the host has to pass the same route, list and
  // callbacks from one render to the next. A function or object made anew each time would draw all
  // rows again.
  const { route, scenes, currentId, onDelete, onRetry } = props
  const copy = useStudioCopy()
  const { quickCreateScene, isCreatingScene } = useQuickCreateScene(route, () =>
    toast.error(copy('Could not create the scene. Please try again.')),
  )
  // Numbers follow the place in the list, so the first scene is 1 and those behind a deleted one
  // move up. The status and stats are left blank for scenes.
  const rows = scenes.map((scene, index) => ({
    id: scene.id,
    number: index + 1,
    title: sceneTitle(scene, copy),
    href: writerHref(route, scene.id),
    status: '',
    stats: [],
  }))
  return (
    <aside className="w-60 shrink-0 overflow-y-auto overscroll-contain border-r border-hairline pt-2 pr-2 pb-6">
      <OutlineHeader
        title={copy('Scenes')}
        addLabel={copy(isCreatingScene ? 'Creating scene' : 'New scene')}
        isAdding={isCreatingScene}
        onAdd={() => quickCreateScene({ destination: 'script-editor', backTab: 'script' })}
      />
      {onRetry && (
        <UnreadNotice query={{ refetch: onRetry }} className="px-2">
          {copy('The scenes couldn’t be loaded.')}
        </UnreadNotice>
      )}
      <ScriptOutline
        compact
        kind="scene"
        rows={rows}
        currentId={currentId}
        onDelete={({ id }) => {
          // The outline hands back a row, so the scene is looked up by its id. If it has left the
          // list in the meantime, nothing happens.
          const scene = scenes.find((one) => one.id === id)
          if (scene) onDelete(scene)
        }}
      />
    </aside>
  )
})
