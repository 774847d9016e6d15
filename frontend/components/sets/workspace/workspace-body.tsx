/*
 * Decides which rooms and panels are mounted for a place or for another kind of scope. The layout
 * editor is mounted on the first visit to its room and then only hidden, so that its unsaved edits
 * survive. Revisions it reports are kept here and passed to the place rooms, ahead of the stored
 * layout.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import type { SceneLayoutRevision } from '@/frontend/lib/sets/building/layout-document'
import { dropUnsavedLayout } from '@/frontend/lib/sets/building/open-layout'
import { useStoredLayout } from '@/frontend/lib/sets/building/use-shown-set'
import { OlderSetsPanel } from './panels/older-sets-panel'
import { SetPanels } from './panels/set-panels'
import { LayoutRoom } from './rooms/layout-room'
import { PlaceRooms } from './rooms/place-rooms'
import type { SetRoom } from './rooms/workspace-room'
import type { OpenWorkspaceProps } from './use-place-set-workspace'
import { SceneBar } from './workspace-bar'

/** One opening of the workspace. The editors stay while they are hidden, with all that is unsaved in them. */
export function WorkspaceBody(props: OpenWorkspaceProps) {
  const { scope, workspace } = props
  const { room, show, references, leaving } = workspace
  const isPlace = scope.entity_type === 'place'
  const [hasLayout, setHasLayout] = useState(room === 'layout')
  // Set during rendering, so the editor mounts without waiting for an effect. The `!hasLayout`
  // test keeps this from repeating without end.
  if (room === 'layout' && !hasLayout) setHasLayout(true)
  /** The newest version that the editor has told of. */
  const [revision, setRevision] = useState<SceneLayoutRevision>()
  const { data: stored } = useStoredLayout(scope, isPlace && !hasLayout)
  const layout = revision ?? stored
  const forget = useEffectEvent(leaving.forget)
  // The empty dependency list ties this cleanup to unmounting, and the effect event still calls
  // the newest `leaving.forget`.
  useEffect(() => () => forget(), [])

  const showInScene = async (next: SetRoom) => {
    // Only the way to 'references' asks about unsaved edits. A refusal returns before anything is
    // dropped or shown.
    if (next === 'references' && leaving.unsaved.layout) {
      if (!(await leaving.ask('references'))) return
      dropUnsavedLayout(scope)
      leaving.tellUnsaved({ layout: false })
      // Unmounting discards the editor's own state, so the next visit to the layout starts with a
      // new editor. A render that still had `room` at 'layout' would turn this back on.
      setHasLayout(false)
    }
    show(next)
  }
  return (
    <>
      <div className="px-3 empty:hidden">
        <OlderSetsPanel />
      </div>
      {!isPlace && <SceneBar room={room} onShow={(next) => void showInScene(next)} />}
      {isPlace && <PlaceRooms {...props} layout={layout} />}
      {hasLayout && (
        <LayoutRoom
          isShown={room === 'layout'}
          references={references}
          onDirtyChange={(isDirty) => leaving.tellUnsaved({ layout: isDirty })}
          onRevisionChange={setRevision}
        />
      )}
      {!isPlace && room !== 'layout' && <SetPanels {...props} />}
    </>
  )
}
