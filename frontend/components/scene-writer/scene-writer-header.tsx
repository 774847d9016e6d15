/*
 * Fills the writer's header with a way back, the scene's title, its save status and the tools for
 * the open script. It keeps no state: each button calls back to the caller, which passes the
 * changed values in again. What is missing from the props is left out of the header, so the same
 * component serves while a scene loads.
 */
import { Focus, ScrollText, Sparkles } from 'lucide-react'
import { hasStudioFor } from '@/frontend/components/ai-generate/studios'
import { DetailsSheetButton } from '@/frontend/components/entity-chrome/details-sheet-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { SaveStatus } from '@/frontend/components/writer-frame/save-status'
import { WriterHeader } from '@/frontend/components/writer-frame/writer-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WriterSaveStatus } from '@/frontend/lib/scripts/script-status'
import { type MovieRoute, sceneTitle, scriptTabHref } from './scene-routes'

interface SceneWriterHeaderProps {
  /**
   * Needed even while loading, since the way back to the Script tab is built from it.
   */
  route: MovieRoute
  /** Missing while the scene loads. */
  title?: string
  /** Missing for a script that can't be read. */
  status?: WriterSaveStatus
  /**
   * Reaches the page only through `SaveStatus`, so it does nothing without a `status`.
   */
  onRetry?: () => void
  /** Missing while the scene loads. */
  tools?: {
    /**
     * Its button shows only if `hasStudioFor('description')` holds. If `canAskRavo` is false the
     * button stays in place, disabled.
     */
    onWriteWithRavo: () => void
    /** Not before the script is known: the new text would take its place. */
    canAskRavo: boolean
    /**
     * Held by the caller, because the details can also be toggled by a shortcut.
     */
    isShowingDetails: boolean
    onToggleDetails: () => void
    /**
     * The F in the tooltip is mere text. `SceneWriter` binds the key, so the two have to be
     * changed together.
     */
    onFocus: () => void
  }
}

export function SceneWriterHeader({ route, title, status, onRetry, tools }: SceneWriterHeaderProps) {
  const copy = useStudioCopy()
  // Only an undefined title leaves the heading blank; an empty one still goes through
  // `sceneTitle`.
  return (
    <WriterHeader
      back={{
        href: scriptTabHref(route),
        label: copy('Back to movie Script tab'),
        tooltip: copy('Back to Script'),
      }}
      icon={<ScrollText aria-hidden />}
      title={title === undefined ? '' : sceneTitle({ title }, copy)}
      status={status && <SaveStatus status={status} onRetry={onRetry} />}
    >
      {tools && (
        <>
          {hasStudioFor('description') && (
            <StudioButton disabled={!tools.canAskRavo} onClick={tools.onWriteWithRavo}>
              <Sparkles aria-hidden className="text-ravo" />
              {copy('Write with Ravo')}
            </StudioButton>
          )}
          <DetailsSheetButton
            entityKind="scene"
            open={tools.isShowingDetails}
            onClick={tools.onToggleDetails}
          />
          <Tooltip label={copy('Focus on the script (F)')}>
            <StudioButton
              variant="ghost"
              iconOnly
              aria-label={copy('Focus on the script')}
              onClick={tools.onFocus}
            >
              <Focus aria-hidden />
            </StudioButton>
          </Tooltip>
        </>
      )}
    </WriterHeader>
  )
}
