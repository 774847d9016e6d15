/*
 * Offers undo and redo as buttons floating above the page. Both the buttons' state and their
 * actions come from the page editor store, so they follow edits made anywhere in the editor.
 */
import { Redo2, Undo2 } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/page-editor/use-page-editor'

/** The tools that float over the page's top left corner. */
export function PageContextToolbar(_props: { address: PagesAddress }) {
  const copy = useStudioCopy()
  // Selects a boolean and not the history itself. Going from three past steps to four leaves it
  // true, so the toolbar needs no new render for that.
  const canUndo = usePageEditor(({ history }) => history.past.length > 0)
  // True only while there are undone steps left to bring back.
  const canRedo = usePageEditor(({ history }) => history.future.length > 0)
  const { undo, redo } = usePageEditorActions()
  return (
    <div
      role="toolbar"
      data-onboarding-target={onboardingTargets.pageActions}
      className="absolute top-3 left-3 z-10 flex flex-col gap-0.5 rounded-control border border-hairline bg-surface-1 p-1 shadow-raised"
    >
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={copy('Undo')}
        disabled={!canUndo}
        onClick={undo}
      >
        <Undo2 aria-hidden />
      </StudioButton>
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={copy('Redo')}
        disabled={!canRedo}
        onClick={redo}
      >
        <Redo2 aria-hidden />
      </StudioButton>
    </div>
  )
}
