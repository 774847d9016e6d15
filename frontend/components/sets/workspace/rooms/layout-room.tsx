/*
 * Connects the layout editor with the shared work on a set: views become cameras, listed
 * references become named pictures, and a request to generate first asks for its price. The editor
 * stays mounted inside `Keep` while another room is shown, so its state isn't lost. Unsaved
 * changes and revisions go up through the two listeners.
 */
import { useMemo } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneLayoutRevision } from '@/frontend/lib/sets/building/layout-document'
import type { LayoutRequest } from '@/frontend/lib/sets/building/set-job-request'
import type { SetReferences } from '@/frontend/lib/sets/building/use-set-references'
import { fitsEditing } from '../panels/generated-views'
import { useSetWork } from '../set-work'
import { Keep, LayoutEditor } from './workspace-editors'

interface LayoutRoomProps {
  isShown: boolean
  references: SetReferences
  onDirtyChange: (isDirty: boolean) => void
  onRevisionChange: (revision: SceneLayoutRevision) => void
}

/** The layout of a set, with the pictures and the cameras that lie beside it. */
export function LayoutRoom({ isShown, references, ...listeners }: LayoutRoomProps) {
  const copy = useStudioCopy()
  const { scope, views, isLocked, askPrice } = useSetWork()
  const { listed, query } = references
  // `LayoutEditor` is memoised, so this must stay the same array until `views` changes. Views
  // without a camera, or unfit for editing, are left out.
  const cameras = useMemo(
    () => views.flatMap((view) => (fitsEditing(view) && view.camera ? view.camera : [])),
    [views],
  )
  // Numbers follow the order of the list: a third picture without a name is called "3 · Image".
  const images = useMemo(
    () =>
      listed.map(({ id, thumbnail_url: thumbnail, canonical_url: url, entity_name: name }, index) => ({
        id,
        name: `${index + 1} · ${name || copy('Image')}`,
        url: thumbnail || url,
      })),
    [listed, copy],
  )
  const steady = useSteadyFunctions({
    ...listeners,
    onGenerate: (request: LayoutRequest) => void askPrice({ task: 'atlasChisel', ...request }),
  })
  // A failed read with nothing listed gives the editor `undefined` instead of an empty list, so
  // the two can be told apart.
  return (
    <Keep isShown={isShown}>
      <LayoutEditor
        key={scope.entity_id}
        scope={scope}
        cameras={cameras}
        referenceImages={query.isError && images.length === 0 ? undefined : images}
        disabled={isLocked}
        {...steady}
      />
    </Keep>
  )
}
