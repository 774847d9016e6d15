/*
 * Puts together the bar over the page editor from two sources: the props tell which pages are open
 * and whether pages or script are shown, the editor's store tells whether the inspector is open. A
 * switch between pages and script goes up to the parent through `onModeChange`, while preview,
 * inspector and focus are set in the store with `show`. `address.side` decides what else appears:
 * a chapter has no side and gets the view switch, the front cover gets its update control, and
 * another side gets neither.
 */
import { BookOpenText, Focus, PanelRight } from 'lucide-react'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PagesHeader } from './pages-heading'
import { UpdateBookCover } from './update-book-cover'
import type { ShownPart } from './use-editor-view'

interface ChapterEditorHeaderProps {
  address: PagesAddress
  backHref: string
  /**
   * Kept by the parent. It also decides whether the inspector button is drawn, as that one appears
   * only beside the pages.
   */
  mode: ShownPart
  onModeChange: (mode: ShownPart) => void
}

/** What is laid out, whether it is safe, and what can be done with all of it. */
export function ChapterEditorHeader({ address, backHref, mode, onModeChange }: ChapterEditorHeaderProps) {
  const copy = useStudioCopy()
  const isInspectorOpen = usePageEditor((editor) => editor.isInspectorOpen)
  const { show } = usePageEditorActions()
  // Names what the next press does, not the present state: while the inspector is open it reads
  // 'Hide Inspector'. Tooltip and accessible name share it, so they can't drift apart.
  const inspectorLabel = copy(isInspectorOpen ? 'Hide Inspector' : 'Show Inspector')
  return (
    <PagesHeader address={address} back={{ href: backHref, label: copy('Back to book') }}>
      {!address.side && (
        <SegmentedControl
          raised
          label={copy('Chapter view')}
          value={mode}
          options={[
            { value: 'pages', label: copy('Pages') },
            { value: 'script', label: copy('Script') },
          ]}
          onChange={onModeChange}
        />
      )}
      {address.side === 'front_cover' && <UpdateBookCover address={address} />}
      <StudioButton variant="ghost" size="sm" onClick={() => show({ isPreviewOpen: true })}>
        <BookOpenText aria-hidden /> {copy('Read')}
      </StudioButton>
      {mode === 'pages' && (
        <Tooltip label={inspectorLabel}>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={inspectorLabel}
            aria-expanded={isInspectorOpen}
            pressed={isInspectorOpen}
            onClick={() => show({ isInspectorOpen: !isInspectorOpen })}
          >
            <PanelRight aria-hidden />
          </StudioButton>
        </Tooltip>
      )}
      {/* The key belongs to the page: in the script, it is a letter. */}
      <Tooltip label={copy(mode === 'pages' ? 'Focus on the page (F)' : 'Focus on the page')}>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Focus on the page')}
          onClick={() => show({ isFocused: true })}
        >
          <Focus aria-hidden />
        </StudioButton>
      </Tooltip>
    </PagesHeader>
  )
}
