/*
 * Fills the place of the stage with a spinner, or with a problem and two ways out of it: trying
 * again, or opening the set for this session.
 */
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * These go together: whoever passes a problem must pass both handlers. Only undefined means
 * loading, so an empty text would still show the problem and its buttons.
 */
interface WorkspaceProblem {
  problem: string
  onRetry: () => void
  onOpenForSession: () => void
}

/** Stands in for the stage while what was kept of it loads, or why it can't. */
export function WorkspaceMessage(message: WorkspaceProblem | { problem?: undefined }) {
  const copy = useStudioCopy()
  return (
    <div className="flex size-full flex-col items-center justify-center gap-4 p-6 text-center text-ui-13 text-ink-2">
      {message.problem === undefined ? (
        <LabeledSpinner text={copy('Loading staging and cameras…')} />
      ) : (
        <>
          <p role="status">{copy(message.problem)}</p>
          <div className="flex flex-wrap justify-center gap-2">
            <StudioButton variant="ghost" onClick={message.onRetry}>
              {copy('Retry')}
            </StudioButton>
            <StudioButton onClick={message.onOpenForSession}>{copy('Open for this session')}</StudioButton>
          </div>
        </>
      )}
    </div>
  )
}
