import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ExportCheck } from '@/frontend/lib/films/cut-document/export-checks'
import { showClip } from '@/frontend/lib/films/cut-editor/show-clip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Leads from a check to the clip that it names, if it names one. */
export function ShowClipButton({ check, onShow }: { check: ExportCheck; onShow?: () => void }) {
  const copy = useStudioCopy()
  const { clipId, time = 0 } = check
  if (!clipId) return null
  return (
    <StudioButton
      size="sm"
      onClick={() => {
        onShow?.()
        showClip(clipId, time)
      }}
    >
      {copy('Show clip')} · {time.toFixed(2)}s
    </StudioButton>
  )
}
