/*
 * Asks which layout stays when the stored one was changed elsewhere, and leaves both answers to
 * the editor.
 */
import { ConflictNotice } from '@/frontend/components/ui/conflict-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useLayoutEditor } from './layout-editor'

export function LayoutConflict() {
  const copy = useStudioCopy()
  const { status, isLocked, keepOwn, takeStored } = useLayoutEditor()
  // The notice goes by the status alone, so it disappears once either choice has settled the
  // conflict.
  if (status !== 'conflict') return null
  return (
    <div className="pointer-events-auto mx-auto w-fit max-w-full rounded-control bg-popover shadow-floating">
      <ConflictNotice onTakeStored={takeStored} onKeepOwn={keepOwn} disabled={isLocked} className="m-0">
        {copy('This layout was changed somewhere else. Nothing was overwritten.')}
      </ConflictNotice>
    </div>
  )
}
