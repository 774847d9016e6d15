/*
 * Arranges the chapter editor: header, notices, the pages or the script, the inspector at the side
 * and the preview on top. The address says what is open, useEditorView which part is shown, and
 * the editor's store which extras are open. Those flags are changed through show, also by the
 * shortcut and the buttons here. A layout effect sets them back before the browser paints, on the
 * first draw and again when address.side changes, so an editor that is used again doesn't flash
 * its old menu or preview.
 */
import { BookOpen } from 'lucide-react'
import { useLayoutEffect } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useFocusMode } from '@/frontend/components/studio-frame/studio-layout/focus-mode'
import { useTurnsWithRavo } from '@/frontend/components/studio-frame/studio-layout/use-turns-with-ravo'
import { StudioDesktopOnlyNotice } from '@/frontend/components/ui/desktop-only-notice'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { LeaveFocusButton } from '@/frontend/components/writing/writer-frame/leave-focus-button'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChapterEditorHeader } from './chapter-editor-header'
import { ChapterScriptView } from './chapter-script-view'
import { EditedPages } from './edited-pages'
import { EditorInspector } from './inspector/editor-inspector'
import { PageForRavo } from './page-for-ravo'
import { PagePreview } from './page-preview'
import { PagesConflictNotice } from './pages-saving'
import { useEditorView } from './use-editor-view'
import { useLauncherCommands } from './use-launcher-commands'
import { usePagesTitle } from './use-pages-title'
import { useWayBack } from './use-way-back'
import { WaitingScriptNotice } from './waiting-script-notice'

/** Places everything around the open page. */
export function PageEditorLayout({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const title = usePagesTitle(address)
  const backHref = useWayBack()
  // The script also needs a chapterId. Without one the pages are drawn, even where view says
  // 'script'.
  const { view, showView } = useEditorView(address)
  const { show } = usePageEditorActions()
  const isFocused = usePageEditor((editor) => editor.isFocused)
  const isInspectorOpen = usePageEditor((editor) => editor.isInspectorOpen)
  const isPreviewOpen = usePageEditor((editor) => editor.isPreviewOpen)
  // The flag in the store may stay true while the inspector is out of sight. With it set, focus
  // mode gives false here, and leaving focus on the pages gives true again without another press.
  const hasInspector = isInspectorOpen && !isFocused && view === 'pages'
  useFocusMode(isFocused)
  // Gets what is really on screen, not the bare flag: in focus mode or beside the script the
  // inspector counts as closed. The callback writes the bare flag, so an opening asked for there
  // shows only once the other two conditions hold.
  useTurnsWithRavo(hasInspector, (isOpen) => show({ isInspectorOpen: isOpen }))
  // On the page, Escape also lets go of what is selected.
  useShortcuts([{ combo: 'escape', allowInFields: true, run: () => show({ isFocused: false }) }], {
    enabled: isFocused && view === 'script',
  })
  useLauncherCommands(address, view)
  // Whoever comes back before the last words were stored finds the same editor, but no longer what lay over it.
  useLayoutEffect(
    () =>
      show({
        isInspectorOpen: address.side !== undefined,
        isLayingOut: false,
        isFocused: false,
        isSummaryOpen: false,
        isPreviewOpen: false,
        menu: undefined,
        pictureTask: undefined,
        breakoutError: undefined,
      }),
    [show, address.side],
  )
  // The notice and the shell are both in the tree, and the shell is displayed from the studio-wide
  // breakpoint on. PageForRavo and the preview stand beside the shell, so neither depends on its
  // header, rail or body.
  return (
    <>
      <PageForRavo address={address} view={view} />
      <StudioDesktopOnlyNotice
        feature="Chapter editor"
        header={
          <WorkspaceHeader
            back={{ href: backHref, label: copy('Back to the book') }}
            icon={<BookOpen aria-hidden />}
            title={title}
          />
        }
      />
      <WorkspaceShell
        workspace="comic-editor"
        className="hidden studio-wide:flex"
        bodyClassName="relative flex overflow-hidden"
        header={
          <>
            {!isFocused && (
              <ChapterEditorHeader
                address={address}
                backHref={backHref}
                mode={view}
                onModeChange={showView}
              />
            )}
            <PagesConflictNotice />
            {address.chapterId && view === 'pages' && !isFocused && <WaitingScriptNotice address={address} />}
          </>
        }
        rail={hasInspector && <EditorInspector address={address} />}
      >
        {view === 'script' && address.chapterId ? (
          <ChapterScriptView address={address} />
        ) : (
          <EditedPages address={address} />
        )}
        {isFocused && <LeaveFocusButton onClick={() => show({ isFocused: false })} />}
      </WorkspaceShell>
      {isPreviewOpen && <PagePreview />}
    </>
  )
}
