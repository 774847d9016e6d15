/*
 * Shows how many of this month's video export minutes are left, out of how many are included, and
 * on which day they reset. All figures come from the allowance passed in, and both durations are
 * in seconds until the formatter turns them into text.
 */
import { cardClass } from '@/frontend/components/ui/card'
import { formatExportDuration } from '@/frontend/lib/account/export-minutes'
import type { CloudRenderAllowance } from '@/frontend/lib/account/storage-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { VideoExportHelp } from './video-export-help'

/** How much film the service still makes this month. */
export function ExportMinutes({ allowance }: { allowance: CloudRenderAllowance }) {
  // The reset day is written in UTC and marked so. In local time, a reset at midnight UTC on the
  // first would show as the last day of the month before in New York. The undefined locale leaves
  // the date's format to the browser.
  const copy = useStudioCopy()
  const { remaining_seconds: remaining, allowance_seconds: included, resets_at: resetsAt } = allowance
  return (
    <div className={cn(cardClass, 'mt-4 p-4 text-ui-13')}>
      <h3 className="font-medium">{copy('Video export minutes')}</h3>
      <p className="mt-1 tabular-nums">
        {copy(
          '{0} remaining out of {1} included this month',
          formatExportDuration(remaining, copy),
          formatExportDuration(included, copy),
        )}
      </p>
      <p className="mt-1 text-ui-12 text-ink-2">
        {copy('Resets')} {new Date(resetsAt).toLocaleDateString(undefined, { timeZone: 'UTC' })}
        {' UTC. '}
        {copy('Your allowance covers online exports of finished films. AI generation uses separate credits.')}
      </p>
      <VideoExportHelp className="-mx-2 mt-2" />
    </div>
  )
}
