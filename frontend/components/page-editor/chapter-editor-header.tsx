/*
 * Shows the title and save status of what is open, with a way back and the buttons that switch
 * views. The choice between pages and script belongs to the parent and comes back through a
 * callback, while preview, inspector and focus are kept in the page editor store. It must
 * therefore be rendered inside the editor's context. Covers get no switch between pages and
 * script, since that is offered only where the address has no side.
 */
import { BookOpen, BookOpenText, Focus, PanelRight } from 'lucide-react'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WriterHeader } from '@/frontend/components/writer-frame/writer-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/page-editor/use-page-editor'
import { PagesSaveStatus } from './pages-saving'
import type { ShownPart } from './use-editor-view'
import { usePagesTitle } from './use-pages-title'

interface ChapterEditorHeaderProps {
  address: PagesAddress
  backHref: string
  /**
   * Held by the parent. The inspector button exists only while this is "pages", though the open
   * state of the inspector outlives a visit to the script.
   */
  mode: ShownPart
  onModeChange: (mode: ShownPart) => void
}

/** What is laid out, whether it is safe, and what can be done with all of it. */
export function ChapterEditorHeader({ address, backHref, mode, onModeChange }: ChapterEditorHeaderProps) {
  const copy = useStudioCopy()
  const title = usePagesTitle(address)
  // Read through a selector of this one value, so the header follows the inspector even when
  // something else opens or closes it.
  const isInspectorOpen = usePageEditor((editor) => editor.isInspectorOpen)
  const { show } = usePageEditorActions()
  // Names what a press will do, not the present state: an open inspector gives "Hide Inspector".
  // The tooltip and the accessible label share it, so they can't drift apart.
  const inspectorLabel = copy(isInspectorOpen ? 'Hide Inspector' : 'Show Inspector')
  return (
    <div className="px-3">
      <WriterHeader
        back={{ href: backHref, label: copy('Back to book'), tooltip: copy('Back to book') }}
        icon={<BookOpen aria-hidden />}
        title={title}
        status={<PagesSaveStatus />}
      >
        {!address.side && (
          <SegmentedControl
            label={copy('Chapter view')}
            value={mode}
            options={[
              { value: 'pages', label: copy('Pages') },
              { value: 'script', label: copy('Script') },
            ]}
            onChange={onModeChange}
          />
        )}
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
        <Tooltip label={copy('Focus on the page (F)')}>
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
      </WriterHeader>
    </div>
  )
}
