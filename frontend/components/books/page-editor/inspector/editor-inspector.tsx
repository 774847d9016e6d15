/*
 * Builds the inspector column: a scrolling part with the chapter and the selected properties, and
 * the list of layers below it with a height of its own. The chapter is shown only if the address
 * has a chapterId, and the heading with its close button only if it has no side. The scrolling
 * part goes back to its top when the kind of selection changes.
 */
import { X } from 'lucide-react'
import { useLayoutEffect, useRef } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { PageEditorState } from '@/frontend/lib/books/page-editor/page-editor-state'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { ChapterSection } from './chapter-section'
import { LayersSection } from './layers-section'
import { SelectedProperties } from './selected-properties'

/**
 * Two or more selected layers give several, whatever their types. A single one gives its type,
 * such as bubble. With nothing selected, or an id that is not on the active page, the result is
 * undefined.
 */
function selectionKind(editor: PageEditorState) {
  const [layerId, ...others] = editor.selectedLayerIds
  if (others.length > 0) return 'several'
  return activePage(editor)?.layers.find(({ id }) => id === layerId)?.type
}

/** The column at the right, with what can be set of the page and its layers. */
export function EditorInspector({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const { show } = usePageEditorActions()
  const kind = usePageEditor(selectionKind)
  const column = useRef<HTMLDivElement>(null)
  // Starts with the first kind, so mounting does not count as a change. It is a ref because
  // remembering the kind needs no new render.
  const shownKind = useRef(kind)
  // A layout effect runs before the browser paints, so the new fields do not first appear at the
  // old scroll position.
  useLayoutEffect(() => {
    // Another layer of the same kind has the same fields in the same places.
    if (column.current && shownKind.current !== kind) column.current.scrollTop = 0
    // Has to come after the comparison; set before it, the two would be equal and the column would
    // never scroll back.
    shownKind.current = kind
  }, [kind])
  return (
    <aside className="flex w-88 shrink-0 flex-col border-l border-hairline">
      {!address.side && (
        <div className="flex items-center justify-between border-b border-hairline px-4 py-2">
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
      <div
        data-onboarding-target={onboardingTargets.chapterRightPanel}
        className="flex min-h-0 grow flex-col"
      >
        <div ref={column} className="min-h-0 grow basis-0 overflow-y-auto">
          {address.chapterId && <ChapterSection address={address} />}
          <SelectedProperties address={address} />
        </div>
        {/* A list below long properties would jump away with every layer that is chosen in it. */}
        <div className="flex max-h-2/5 shrink-0 flex-col border-t border-hairline">
          <LayersSection />
        </div>
      </div>
    </aside>
  )
}
