import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { SaveStatus } from '@/frontend/components/writer-frame/save-status'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePagesSaving } from '@/frontend/lib/page-editor/use-open-pages'

/** Whether the pages are safe, in a word. */
export function PagesSaveStatus() {
  const { status, flush } = usePagesSaving()
  return <SaveStatus status={status === 'conflict' ? 'unsaved' : status} onRetry={() => void flush()} />
}

/** Somebody else has stored other pages meanwhile. Nothing is saved until the person chooses whose to keep. */
export function PagesConflictNotice() {
  const copy = useStudioCopy()
  const { status, keepOwnPages, takeStoredPages } = usePagesSaving()
  if (status !== 'conflict') return null
  return (
    <div className="pt-2">
      <WorkspaceNotice isAlert>
        {copy('These pages were changed somewhere else, too. Nothing is saved until you choose.')}
        <StudioButton size="sm" onClick={keepOwnPages}>
          {copy('Keep my pages')}
        </StudioButton>
        <StudioButton size="sm" onClick={takeStoredPages}>
          {copy('Take the other pages')}
        </StudioButton>
      </WorkspaceNotice>
    </div>
  )
}
