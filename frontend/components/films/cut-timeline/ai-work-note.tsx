import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ShownWork {
  isBusy: boolean
  /** Said meanwhile, in English. */
  busyText: string
  failure?: unknown
  forget: () => void
}

/** What is being made for the timeline, or why it couldn't be. The first counts. */
export function AiWorkNote({ works }: { works: readonly ShownWork[] }) {
  const copy = useStudioCopy()
  const busy = works.find(({ isBusy }) => isBusy)
  const failed = works.find(({ failure }) => failure !== undefined)
  if (!busy && !failed) return null
  return (
    <div
      role={busy ? 'status' : 'alert'}
      // In a narrow window it would lie on what the last edit has done.
      className="absolute right-3 bottom-3 z-30 flex max-w-96 items-center gap-3 rounded-surface border border-hairline bg-popover px-3 py-2 text-ui-13 shadow-floating max-lg:peer-not-empty:bottom-18"
    >
      {busy ? (
        <LabeledSpinner size="sm" text={copy(busy.busyText)} />
      ) : (
        <>
          <span className="text-fault">{copy(humanizeError(failed?.failure))}</span>
          <StudioButton size="sm" onClick={() => works.forEach(({ forget }) => forget())}>
            {copy('Dismiss')}
          </StudioButton>
        </>
      )}
    </div>
  )
}
