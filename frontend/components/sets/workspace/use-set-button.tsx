/*
 * Offers a finished set to the caller's `onUseSet`, sending its splat URL and job id through the
 * `run` of the shared set work. That work's lock disables the button, while its busy flag changes
 * only the label.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import { useSetWork } from './set-work'

/** Takes a finished set to where it is used. */
export type UseSet = (splatUrl: string, jobId: string) => Promise<unknown>

interface UseSetButtonProps {
  job: AtlasJob | undefined
  onUseSet: UseSet | undefined
  size?: 'sm'
  className?: string
}

/** For pages that have asked for a set. */
export function UseSetButton({ job, onUseSet, ...look }: UseSetButtonProps) {
  const copy = useStudioCopy()
  const { isLocked, isBusy, run } = useSetWork()
  const set = job?.output?.splat_url
  // An empty URL counts as no set. Passing this check also means that `job` exists, so the click
  // handler can read `job.id`.
  if (!set || !onUseSet) return null
  return (
    <StudioButton
      variant="primary"
      disabled={isLocked}
      onClick={() => void run(() => onUseSet(set, job.id))}
      {...look}
    >
      {copy(isBusy ? 'Opening set…' : 'Open set in Stage')}
    </StudioButton>
  )
}
