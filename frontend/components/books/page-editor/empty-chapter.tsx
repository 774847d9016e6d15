/*
 * Fills the canvas of a chapter without pages with a short invitation and one button. The button
 * runs addPage for the given address and is disabled as long as canAddPage is false.
 */
import { FileStack, Plus } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePageOperations } from './use-page-operations'

export function EmptyChapter({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  // Both come from the same call, so the button is enabled by the rule of the very address that
  // the page is added to.
  const { canAddPage, addPage } = usePageOperations(address)
  return (
    <div className="m-auto flex flex-col items-center p-6 text-center">
      <FileStack aria-hidden className="mb-3 size-6 text-ink-2" />
      <h2 className="text-ui-18">{copy('This chapter has no pages yet')}</h2>
      <p className="mt-1 text-ui-13 text-ink-2">{copy('Add a page, then lay out its panels.')}</p>
      <StudioButton variant="primary" className="mt-4" disabled={!canAddPage} onClick={addPage}>
        <Plus aria-hidden /> {copy('Add the first page')}
      </StudioButton>
    </div>
  )
}
