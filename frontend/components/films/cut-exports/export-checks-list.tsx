/*
 * Lists the findings of the export checks, each with its message and a button for its clip. It
 * decides nothing itself: the findings and the acceptance come from the dialog, and a tick in the
 * checkbox goes back there through `onAcceptEffects`.
 */
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import type { ExportCheck } from '@/frontend/lib/films/cut-document/export-checks'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ShowClipButton } from './show-clip-button'

interface ExportChecksListProps {
  checks: readonly ExportCheck[]
  /** Without it, preview-only effects can't be left out. */
  onAcceptEffects?: (isAccepted: boolean) => void
  hasAcceptedEffects: boolean
  onShowClip: () => void
}

/** What keeps the film from showing what the preview shows. */
export function ExportChecksList({
  checks,
  onAcceptEffects,
  hasAcceptedEffects,
  onShowClip,
}: ExportChecksListProps) {
  const copy = useStudioCopy()
  // Leaves out the whole list, so that no labelled but empty one is read out.
  if (checks.length === 0) return null
  return (
    <ul aria-label={copy('Export checks')} className="flex flex-col gap-3 text-ui-12">
      {checks.map((check) => {
        // Every level other than `error` gets the milder colour. The code serves as the React key,
        // so it must be unique within the list. Only `visual_effect` can be accepted, and only
        // where the dialog passed a callback.
        const isError = check.level === 'error'
        return (
          <li key={check.code} className="flex gap-2">
            <StatusDot tone={isError ? 'error' : 'attention'} aria-hidden className="mt-1.5" />
            <div className="flex min-w-0 flex-col items-start gap-1.5">
              <p className={cn(isError ? 'text-fault' : 'text-attention')}>{copy(check.message)}</p>
              <ShowClipButton check={check} onShow={onShowClip} />
              {check.code === 'visual_effect' && onAcceptEffects && (
                <label className="flex items-center gap-2 text-ink">
                  <CheckboxInput
                    checked={hasAcceptedEffects}
                    onChange={(event) => onAcceptEffects(event.currentTarget.checked)}
                  />
                  {copy('Export without preview-only effects')}
                </label>
              )}
            </div>
          </li>
        )
      })}
    </ul>
  )
}
