import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { toast } from '@/frontend/components/ui/toast'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { OpenPagesContext, useOpenPages } from '@/frontend/lib/books/page-editor/use-open-pages'
import { PageEditorContext } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { LoadingPages } from './loading-pages'
import { PageEditorLayout } from './page-editor-layout'

/** Opens what is laid out. Nobody works on a copy that may be older than what the service has. */
export function PagesEditor({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const { work, editor, hasFailed, retry } = useOpenPages(address, () =>
    toast.error(
      copy('Your last edits of these pages aren’t saved yet. They are still there when you open them again.'),
    ),
  )
  if (editor) {
    return (
      <OpenPagesContext value={work}>
        <PageEditorContext value={editor}>
          <PageEditorLayout address={address} />
        </PageEditorContext>
      </OpenPagesContext>
    )
  }
  if (!hasFailed) return <LoadingPages />
  return (
    <ErrorStateBlock
      className="m-auto"
      title={copy(address.side ? 'This cover couldn’t be opened' : 'This chapter couldn’t be opened')}
      reason={copy('Nothing has been lost. It may have been deleted, or the connection dropped.')}
      onRetry={retry}
    />
  )
}
