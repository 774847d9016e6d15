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
  route: MovieRoute
  title: string
  status: WriterSaveStatus
  onRetry?: () => void
  /** Missing while the scene loads. */
  tools?: {
    onWriteWithRavo: () => void
    isShowingDetails: boolean
    onToggleDetails: () => void
    onFocus: () => void
  }
}

export function SceneWriterHeader({ route, title, status, onRetry, tools }: SceneWriterHeaderProps) {
  const copy = useStudioCopy()
  return (
    <WriterHeader
      back={{
        href: scriptTabHref(route),
        label: copy('Back to movie Script tab'),
        tooltip: copy('Back to Script'),
      }}
      icon={<ScrollText aria-hidden />}
      title={sceneTitle({ title }, copy)}
      status={<SaveStatus status={status} onRetry={onRetry} />}
    >
      {tools && (
        <>
          {hasStudioFor('description') && (
            <StudioButton onClick={tools.onWriteWithRavo}>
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
