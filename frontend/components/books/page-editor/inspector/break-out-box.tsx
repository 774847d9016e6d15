/*
 * Offers two ways to start a picture that reaches over the frame of its panel: cut the subject out
 * of the panel's picture, or use a transparent PNG. Both hand the open editor and the panel's id
 * to beginPicture, and the first is offered only if there is a picture. What goes wrong is read
 * from the editor's state, not from the result of the call.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { beginPicture } from '@/frontend/lib/books/page-editor/picture-commands'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Lets a figure step out over the frame of its panel. */
export function BreakOutBox({ layerId, hasPicture }: { layerId: string; hasPicture: boolean }) {
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  // The error names the panel it belongs to. It is compared with layerId below, so that it does
  // not appear under another panel that is selected afterwards.
  const error = usePageEditor((state) => state.breakoutError)
  return (
    <div role="group" aria-label={copy('Break out of frame')} className="border-t border-hairline pt-4">
      <h4 className="text-ui-12 font-medium">{copy('Break out of frame')}</h4>
      <p className="mt-1 text-ui-12 text-ink-2">
        {copy('Place an isolated subject above this panel’s border. It stays linked when the panel moves.')}
      </p>
      <div className="mt-2 flex flex-wrap gap-2">
        {hasPicture && (
          <StudioButton size="sm" onClick={() => beginPicture(editor, 'cutOut', layerId)}>
            {copy('Extract subject')}
          </StudioButton>
        )}
        <StudioButton size="sm" onClick={() => beginPicture(editor, 'breakout', layerId)}>
          {copy('Use transparent PNG')}
        </StudioButton>
      </div>
      {error?.panelId === layerId && (
        <p role="alert" className="mt-2 text-ui-12 text-fault">
          {copy(error.reason)}
        </p>
      )}
    </div>
  )
}
