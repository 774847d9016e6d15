/*
 * Polls a storyboard's production progress while someone is signed in and turns it into a signal
 * for rereading. Each answer is condensed into one string of batch id, ready clips and running
 * state, which goes to `useRereadAfter` with the address. An answer that differs only in other
 * fields leaves that string as it was.
 */
import { useQuery } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { type StoryboardAddress, storyboardPath } from '../direct-shot-addresses'
import { directShotKeys } from '../direct-shot-keys'
import { directShotFetch } from '../direct-shot-request'
import { keyframeStepErrorText } from '../keyframe-sheets/keyframe-step-error'
import type { ProductionProgress } from './production-progress'
import { useRereadAfter } from './use-clip-batches'

export function useProductionProgress(address: StoryboardAddress): ProductionProgress | undefined {
  const { isSignedIn } = useSessionGate()
  const { universeId, projectId, storyboardId } = address
  const { data } = useQuery({
    queryKey: directShotKeys.productionProgress(universeId, projectId, storyboardId),
    queryFn: () =>
      directShotFetch<ProductionProgress>(
        `${storyboardPath(address)}/production-progress`,
        undefined,
        keyframeStepErrorText,
      ),
    staleTime: 0,
    refetchInterval: 10_000,
    enabled: isSignedIn,
  })
  // Also while nobody looks at the batch, its clips reach their Shots.
  useRereadAfter(data && [data.batch_id, data.ready_clips, data.batch_running].join(), address)
  // Undefined until a first answer has arrived; a later poll that fails leaves the last answer in
  // place.
  return data
}
