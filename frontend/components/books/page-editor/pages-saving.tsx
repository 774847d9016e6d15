/*
 * Tells whether the work in the editor is stored, and asks the person to decide when two versions
 * of the pages collide. The status of the pages comes from one shared hook; beside the script, the
 * status of its draft can take the place of the pages' own. Both end in one component that turns a
 * status into an icon and words. The conflict notice reads the same hook and is empty unless there
 * is a conflict.
 */
import { Check, CircleAlert, CircleDashed, LoaderCircle } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { useUnsavedScriptNotice } from '@/frontend/components/writing/texts/use-unsaved-script-notice'
import { TextButton } from '@/frontend/components/writing/writer-frame/text-button'
import { useChapterScriptDraft } from '@/frontend/lib/books/chapters/use-chapter-script-draft'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePagesSaving } from '@/frontend/lib/books/page-editor/use-open-pages'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { scriptSaveStatus, type WriterSaveStatus } from '@/frontend/lib/writing/scripts/script-status'

/** Whether the pages, and the name that is being typed for them, are safe. */
export const PagesSaveStatus = ({ isNameUnsaved }: { isNameUnsaved?: boolean }) => (
  <SaveStatus {...usePagesSaving()} isNameUnsaved={isNameUnsaved} />
)

/** The same beside the script, whose words have to be safe as well. */
export function ScriptSaveStatus({
  address,
  isNameUnsaved,
}: {
  address: ChapterPagesAddress
  isNameUnsaved?: boolean
}) {
  const pages = usePagesSaving()
  // The draft is opened on every render, whatever the pages are doing, since a hook can't be
  // called conditionally.
  const script = useChapterScriptDraft(address, { retries: true, tellFailure: useUnsavedScriptNotice() })
  // The pages have precedence: until they are saved, their status is the one shown. With the pages
  // at 'saved' and an open script at 'saving', the line reads "Saving…"; with the pages at
  // 'error', it tells of that, whatever the script does.
  const isScriptTold = pages.status === 'saved' && script.isOpen
  // `status` and `flush` are chosen as a pair, so that "Try again" retries the very thing whose
  // failure is shown.
  const saving = isScriptTold ? { status: scriptSaveStatus(script), flush: script.flush } : pages
  return <SaveStatus {...saving} isNameUnsaved={isNameUnsaved} />
}

interface SaveStatusProps {
  status: ReturnType<typeof usePagesSaving>['status'] | WriterSaveStatus
  flush: () => Promise<boolean>
  isNameUnsaved?: boolean
}

/**
 * An error or a running save is told before an unsaved name. What remains falls through to the
 * end, a conflict included, which reads "Unsaved changes" here.
 */
function SaveStatus({ status, flush, isNameUnsaved = false }: SaveStatusProps) {
  const copy = useStudioCopy()
  if (status === 'error') {
    return (
      <>
        <CircleAlert aria-hidden className="size-3.5 text-fault" />
        <span className="text-fault">{copy('Couldn’t save.')}</span>
        <TextButton onClick={() => void flush()}>{copy('Try again')}</TextButton>
      </>
    )
  }
  if (status === 'saving') {
    return (
      <>
        <LoaderCircle aria-hidden className="size-3.5 motion-safe:animate-spin" /> {copy('Saving…')}
      </>
    )
  }
  // An unsaved name is enough to withhold the check mark: 'saved' with `isNameUnsaved` gives "Name
  // not saved". The name is also the one mentioned when both it and the pages are unsaved.
  const isSafe = status === 'saved' && !isNameUnsaved
  const Icon = isSafe ? Check : CircleDashed
  return (
    <>
      <Icon aria-hidden className="size-3.5" />
      {copy(isSafe ? 'Saved' : isNameUnsaved ? 'Name not saved' : 'Unsaved changes')}
    </>
  )
}

/** Somebody else has stored other pages meanwhile. Nothing is saved until the person chooses whose to keep. */
export function PagesConflictNotice() {
  const copy = useStudioCopy()
  const { status, keepOwnPages, takeStoredPages } = usePagesSaving()
  if (status !== 'conflict') return null
  return (
    <div className="pt-2">
      <WorkspaceNotice
        isAlert
        choices={
          <>
            <StudioButton size="sm" onClick={keepOwnPages}>
              {copy('Keep my pages')}
            </StudioButton>
            <StudioButton size="sm" onClick={takeStoredPages}>
              {copy('Take the other pages')}
            </StudioButton>
          </>
        }
      >
        {copy('These pages were changed somewhere else, too. Nothing is saved until you choose.')}
      </WorkspaceNotice>
    </div>
  )
}
