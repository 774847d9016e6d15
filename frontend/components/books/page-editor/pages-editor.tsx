/*
 * Opens the pages at an address and chooses between three views: the editor, a frame with
 * placeholders, or the same frame with an error and a way to try again. useOpenPages supplies both
 * the work and the editor, and each is handed down through its own context. PageEditorLayout and
 * what is below it read the editor from there, so they are drawn only once it exists.
 */
import { BookOpen } from 'lucide-react'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { toast } from '@/frontend/components/ui/toast'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { OpenPagesContext, useOpenPages } from '@/frontend/lib/books/page-editor/use-open-pages'
import { PageEditorContext } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { LoadingPages } from './loading-pages'
import { PageEditorLayout } from './page-editor-layout'
import { useWayBack } from './use-way-back'

/** Opens what is laid out. Nobody works on a copy that may be older than what the service has. */
export function PagesEditor({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const backHref = useWayBack()
  // The callback only tells people that their last edits aren't stored yet; useOpenPages decides
  // when it's called.
  const { work, editor, hasFailed, retry } = useOpenPages(address, () =>
    toast.error(
      copy('Your last edits of these pages aren’t saved yet. They are still there when you open them again.'),
    ),
  )
  // Asked before hasFailed, so an editor that is there is shown whatever that flag says.
  if (editor) {
    return (
      <OpenPagesContext value={work}>
        <PageEditorContext value={editor}>
          <PageEditorLayout address={address} />
        </PageEditorContext>
      </OpenPagesContext>
    )
  }
  // Waiting and failure share one frame, so the way back to the book is there in both. Until the
  // outcome is known a placeholder stands for the title; after a failure address.side chooses
  // between the words for a cover and for a chapter.
  return (
    <WorkspaceShell
      header={
        <WorkspaceHeader
          back={{ href: backHref, label: copy('Back to book') }}
          icon={<BookOpen aria-hidden />}
          title={hasFailed ? copy(address.side ? 'Cover' : 'Chapter') : <Skeleton className="h-5 w-44" />}
        />
      }
      bodyClassName="flex"
    >
      {hasFailed ? (
        <ErrorStateBlock
          className="m-auto"
          title={copy(address.side ? 'This cover couldn’t be opened' : 'This chapter couldn’t be opened')}
          reason={copy('Nothing has been lost. It may have been deleted, or the connection dropped.')}
          onRetry={retry}
        />
      ) : (
        <LoadingPages />
      )}
    </WorkspaceShell>
  )
}
