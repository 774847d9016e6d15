/*
 * Offers the two ways out of a conflict between layouts: take the stored one, or save one's own
 * over it. Status, lock and both actions come from the layout editor, so the notice goes by itself
 * once the status changes.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useLayoutEditor } from './layout-editor'

/** Somebody else has saved another layout. Nothing is saved until the person chooses which one stays. */
export function LayoutConflict() {
  const copy = useStudioCopy()
  // `isLocked` turns off both choices together, so neither can be started while the editor is
  // locked.
  const { status, isLocked, keepOwn, takeStored } = useLayoutEditor()
  // Stands after the hooks, which have to run in the same order on every render.
  if (status !== 'conflict') return null
  return (
    <div className="pointer-events-auto mx-auto w-fit max-w-full rounded-control bg-popover shadow-floating *:m-0">
      <WorkspaceNotice
        isAlert
        choices={
          <>
            <StudioButton size="sm" disabled={isLocked} onClick={() => void takeStored()}>
              {copy('Load latest (discard my edits)')}
            </StudioButton>
            <StudioButton size="sm" disabled={isLocked} onClick={() => void keepOwn()}>
              {copy('Keep my edits and save over it')}
            </StudioButton>
          </>
        }
      >
        {copy('This layout was changed somewhere else. Nothing was overwritten.')}
      </WorkspaceNotice>
    </div>
  )
}
