/*
 * Draws the floating bar of tools for the open page. The editor's store tells it what can be
 * undone and which layout is chosen, while usePageTools tells it what is selected and whether the
 * page is empty. Presses go back as editor actions, as an inserted layer, as a new panel grid or
 * as a change of zoom. The create, history and zoom groups stand whenever the bar is drawn, and
 * the group between them changes with the selection.
 */
import { Maximize, PanelsTopLeft, Redo2, Undo2, ZoomIn, ZoomOut } from 'lucide-react'
import { insertLayer } from '@/frontend/lib/books/page-editor/layer-commands'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { AddToPageMenu } from './add-to-page-menu'
import { useCanvasZoom } from './canvas/use-canvas-zoom'
import { PageLayoutsMenu } from './page-layouts-menu'
import { PageTool, PageToolGroup } from './page-tool'
import { SelectionTools } from './selection-tools'
import { usePageLayouts } from './use-page-layouts'
import { usePageTools } from './use-page-tools'

/** The tools that float over the page's top left corner: for the page, and for what is selected there. */
export function PageContextToolbar({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  const { undo, redo, show } = editor.actions
  // Past and future are the two sides of the history: with nothing in one of them, its button is
  // disabled rather than taken away, so the bar keeps its shape.
  const canUndo = usePageEditor(({ history }) => history.past.length > 0)
  const canRedo = usePageEditor(({ history }) => history.future.length > 0)
  // The layout button reads this flag and turns it round, with isLayingOut set to the same new
  // value. Closed, a press sets both to true; open, a press sets both to false.
  const isInspectorOpen = usePageEditor((state) => state.isInspectorOpen)
  const layoutId = usePageEditor(({ panelLayout }) => panelLayout.layoutId)
  const { applyPanelGridLayout } = usePageLayouts(address)
  const { zoomLabel, zoomIn, zoomOut, fit } = useCanvasZoom()
  const tools = usePageTools(address)
  // Stands below all the hooks, because React needs the same hooks in the same order on each draw.
  // A return further up would break that as soon as tools come or go.
  if (!tools) return null
  // With a selection of whatever kind, SelectionTools gets the whole of tools. With 'none', an
  // empty page gets the button that lays out panels, and a page that has something on it gets no
  // middle group.
  const { label, selectionKind, isPageEmpty } = tools
  return (
    <div
      role="toolbar"
      aria-orientation="vertical"
      aria-label={copy('Page tools · {0}', label)}
      data-onboarding-target={onboardingTargets.pageActions}
      className="absolute top-3 left-3 z-10 flex max-h-[calc(100%-1.5rem)] flex-col overflow-y-auto rounded-surface border border-hairline bg-surface-1 p-1 shadow-raised [scrollbar-width:none]"
    >
      <PageToolGroup label={copy('Create')}>
        <AddToPageMenu
          isPanelSelected={selectionKind === 'panel'}
          onAdd={(kind) => insertLayer(editor, kind, copy)}
        />
        <PageLayoutsMenu currentLayoutId={layoutId} onApply={applyPanelGridLayout} />
      </PageToolGroup>
      <PageToolGroup label={copy('History')} keepsSummary>
        <PageTool label={copy('Undo')} icon={<Undo2 aria-hidden />} disabled={!canUndo} onClick={undo} />
        <PageTool label={copy('Redo')} icon={<Redo2 aria-hidden />} disabled={!canRedo} onClick={redo} />
      </PageToolGroup>
      {selectionKind !== 'none' && <SelectionTools {...tools} />}
      {selectionKind === 'none' && isPageEmpty && (
        <PageToolGroup label={copy('Selection tools')}>
          <PageTool
            label={copy(isInspectorOpen ? 'Hide panel settings' : 'Lay out panels')}
            icon={<PanelsTopLeft aria-hidden />}
            aria-expanded={isInspectorOpen}
            pressed={isInspectorOpen}
            onClick={() => show({ isInspectorOpen: !isInspectorOpen, isLayingOut: !isInspectorOpen })}
          />
        </PageToolGroup>
      )}
      <PageToolGroup label={copy('Zoom')}>
        <PageTool label={copy('Zoom in')} icon={<ZoomIn aria-hidden />} onClick={zoomIn} />
        <PageTool label={copy('Zoom out')} icon={<ZoomOut aria-hidden />} onClick={zoomOut} />
        <PageTool
          label={copy('Fit the page ({0})', zoomLabel)}
          tooltip={copy('Fit the page · {0}', zoomLabel)}
          icon={<Maximize aria-hidden />}
          onClick={fit}
        />
      </PageToolGroup>
      <p className="sr-only">{label}</p>
    </div>
  )
}
