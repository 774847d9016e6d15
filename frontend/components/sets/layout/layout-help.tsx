/*
 * Shows a short guide to moving around the scene and saving views, inside the shared panel frame.
 * The frame's close button and the Got it button do the same thing: they call showPanel without an
 * argument, which leaves no panel open. Nothing is remembered here about the guide having been
 * read.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useLayoutEditor } from './layout-editor'
import { LayoutPanelFrame } from './layout-panel'

export function LayoutHelp() {
  const copy = useStudioCopy()
  const { showPanel } = useLayoutEditor()
  return (
    <LayoutPanelFrame
      name={text('Navigation help')}
      closeLabel={text('Close')}
      title={copy('Your scene, your direction')}
    >
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Drag empty space to orbit. Scroll to zoom. Select an object to move, rotate, resize or recolor it.',
        )}
      </p>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Save overlapping views from different camera positions, then prepare and review them before generating.',
        )}
      </p>
      <StudioButton size="sm" className="self-start" onClick={() => showPanel()}>
        {copy('Got it')}
      </StudioButton>
    </LayoutPanelFrame>
  )
}
