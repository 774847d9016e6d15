import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { flushOpenWork } from '@/frontend/lib/autosave/unsaved-work'
import { refreshStoryboard } from '@/frontend/lib/films/shots/cached-shots'
import { agentApi } from '@/frontend/lib/ravo/chat/agent-api'
import type { DirectingProposal } from '@/frontend/lib/ravo/chat/agent-records'
import { readProposalApplyError } from '@/frontend/lib/ravo/chat/directing-proposal'
import { isDirectingProposal, ravoProposalStatusQueryKey } from '@/frontend/lib/ravo/chat/result-cards'
import { isRecord } from '@/frontend/lib/values/json-record'

export interface RebaseNotice {
  disposition: 'rebase_safe' | 'review_required'
  /** What has changed of the Shot since. */
  paths: string[]
}

/** What has taken the place of a chat's proposals, by their ids. The card may be shown anew, such as on Ravo's own page. */
const newest = new Map<string, DirectingProposal>()

/** A proposal with what becomes of it: it may be adjusted, applied, or made anew for a Shot that has changed. */
export function useDirectingProposal(given: DirectingProposal) {
  const client = useQueryClient()
  const [proposal, setProposal] = useState(() => newest.get(given.proposal_id) ?? given)
  const replace = (next: DirectingProposal) => {
    newest.set(given.proposal_id, next)
    setProposal(next)
  }
  const [rebase, setRebase] = useState<RebaseNotice>()
  const [error, setError] = useState<string>()
  const statusKey = ravoProposalStatusQueryKey(proposal)
  const status = useQuery({
    queryKey: statusKey,
    queryFn: () => agentApi.getRavoDirectingProposalStatus(proposal),
    enabled: !proposal.route,
    staleTime: 0,
    refetchOnMount: 'always',
    retry: (failures, failure) => failures < 1 && !isNotFound(failure),
  })

  const showShot = () => {
    const { universe_id, project_id, storyboard_id } = proposal.selected_context
    refreshStoryboard(client, {
      universeId: universe_id,
      projectId: project_id,
      storyboardId: storyboard_id,
    })
  }

  const applying = useMutation({
    async mutationFn() {
      // Edits of the Shot that still wait would come after the proposal, and undo a part of it.
      await flushOpenWork()
      return agentApi.applyRavoDirectingProposal(proposal)
    },
    onMutate() {
      setError(undefined)
      setRebase(undefined)
    },
    onSuccess() {
      client.setQueryData(statusKey, { applied: true })
      showShot()
    },
    onError(failure) {
      const { result, message } = readProposalApplyError(failure)
      const notice = readRebase(result)
      if (!notice) {
        setError(message)
        // The Shot may be gone, or only the answer was lost.
        void status.refetch().then(showShot)
        return
      }
      if (isRecord(result) && isDirectingProposal(result.updated_proposal)) replace(result.updated_proposal)
      setRebase(notice)
    },
  })

  const adjusting = useMutation({
    mutationFn: (adjustment: string) => agentApi.adjustRavoDirectingProposal(proposal, adjustment),
    onMutate: () => setError(undefined),
    onSuccess(adjusted) {
      if (isDirectingProposal(adjusted)) replace(adjusted)
      setRebase(undefined)
    },
    onError: (failure) => setError(readProposalApplyError(failure).message),
  })

  return {
    proposal,
    rebase,
    error,
    isApplied: isRecord(status.data) && status.data.applied === true,
    /** Whether it was applied already is known. */
    isSettled: status.isSuccess && !status.isFetching,
    /** The Shot is gone, or the service has forgotten the proposal. */
    isGone: isNotFound(status.error),
    statusFailed: status.isError && !status.isFetching,
    readStatus: () => void status.refetch(),
    running: applying.isPending ? ('apply' as const) : adjusting.isPending ? ('adjust' as const) : undefined,
    apply: () => applying.mutate(),
    adjust: adjusting.mutateAsync,
  }
}

function readRebase(result: unknown): RebaseNotice | undefined {
  if (!isRecord(result)) return undefined
  const { rebase_disposition: disposition, changed_since_preview: changed, changed_paths: others } = result
  if (disposition !== 'rebase_safe' && disposition !== 'review_required') return undefined
  const paths: unknown[] = Array.isArray(changed) ? changed : Array.isArray(others) ? others : []
  return { disposition, paths: paths.filter((path) => typeof path === 'string') }
}
