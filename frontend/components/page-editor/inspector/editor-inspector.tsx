/*
 * Draws the side column of settings, which scrolls below a fixed heading. Chapter settings depend
 * on the address having a chapter, page settings on nothing being selected, so both can stand
 * there together. For a cover the heading is left out, and with it the button that closes the
 * column.
 */
import { X } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/page-editor/use-page-editor'
import { ChapterSection } from './chapter-section'
import { PageProperties } from './page-properties'

/** The column at the right, with what can be set of the page and its layers. */
export function EditorInspector({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const { show } = usePageEditorActions()
  // Selecting a single layer is enough to hide the page settings; they come back when the
  // selection is empty again.
  const isPageShown = usePageEditor((editor) => editor.selectedLayerIds.length === 0)
  return (
    <aside className="flex w-88 shrink-0 flex-col border-l border-hairline">
      {!address.side && (
        <div className="flex items-center justify-between px-4 py-2">
          <h2 className="text-ui-15">{copy('Inspector')}</h2>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={copy('Close Inspector')}
            onClick={() => show({ isInspectorOpen: false })}
          >
            <X aria-hidden />
          </StudioButton>
        </div>
      )}
      <div className="min-h-0 grow overflow-y-auto">
        {address.chapterId && <ChapterSection address={address} />}
        {isPageShown && <PageProperties address={address} />}
      </div>
    </aside>
  )
}
