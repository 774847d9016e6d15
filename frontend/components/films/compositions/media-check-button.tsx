/*
 * Renders the button that starts a media check, with its outcome below; all state comes in through
 * props from the check itself.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaCheck } from './use-media-check'

/** Measures files whose length is still unknown, and says which couldn't be read. */
export function MediaCheckButton({ check, isPending, error, hasUnread }: MediaCheck) {
  const copy = useStudioCopy()
  // An error and unread sources are separate outcomes, and both messages can show at once. The
  // button comes back after the check ends, so it can be run again.
  return (
    <div className="flex flex-col items-start gap-1 text-ui-13">
      <StudioButton size="sm" disabled={isPending} onClick={check}>
        {isPending ? copy('Checking media…') : copy('Check media details')}
      </StudioButton>
      {error && (
        <p role="alert" className="text-fault">
          {copy(error.message)}
        </p>
      )}
      {hasUnread && (
        <p className="text-ink-2">
          {copy('Some sources could not be read. Check their media files, then try again.')}
        </p>
      )}
    </div>
  )
}
