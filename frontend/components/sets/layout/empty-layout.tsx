/*
 * Offers the first steps while a layout has no objects: a room, added at once as an edit, or the
 * panel with things to add.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { addRoom } from '@/frontend/lib/sets/building/layout-edits'
import { useLayoutEditor } from './layout-editor'

/** The ways to begin. */
export function EmptyLayout() {
  const copy = useStudioCopy()
  const { isLocked, edit, showPanel } = useLayoutEditor()
  // The surrounding overlay ignores the pointer, so only the row of buttons takes it and the stage
  // around the text can still be dragged. `addRoom` is passed uncalled, because `edit` gives it
  // the document.
  return (
    <div className="absolute inset-x-0 top-1/2 flex -translate-y-1/2 flex-col items-center text-center">
      <h2 className="text-ui-18 text-balance">{copy('Start with a space')}</h2>
      <p className="mt-2 text-ui-13 text-balance text-ink-2">
        {copy('Build a room, add your assets, or shape a set.')}
      </p>
      <div className="pointer-events-auto mt-4 flex flex-wrap justify-center gap-2">
        <StudioButton variant="primary" disabled={isLocked} onClick={() => edit(addRoom)}>
          {copy('Add room')}
        </StudioButton>
        <StudioButton disabled={isLocked} onClick={() => showPanel('add')}>
          {copy('Add object')}
        </StudioButton>
      </div>
    </div>
  )
}
