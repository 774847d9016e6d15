import { useEffect, useState } from 'react'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'

/**
 * The proposal that is open in a movie's composition: the one that the address asks for, else the one that was open
 * when the person left. An empty id is none.
 */
export function useOpenProposal(projectId: string) {
  const asked = useSearchParams().get('proposal')?.trim() ?? ''
  const [open, setOpen] = useState(() => ({ asked, id: asked || readStoredProposalId(projectId) }))
  if (open.asked !== asked) setOpen({ asked, id: asked || open.id })
  const { id: proposalId } = open

  useEffect(() => storeOpenProposalId(projectId, proposalId), [projectId, proposalId])
  return {
    proposalId,
    openProposal: (id: string) => setOpen({ asked, id }),
    /** Shows it as before, but not at the next visit. */
    forgetProposal: () => storeOpenProposalId(projectId, ''),
  }
}

const proposalStorageKey = (projectId: string) => `tembrel:composition-proposal:${projectId}`

/** A browser may refuse its storage: the proposal then isn't open at the next visit. */
function readStoredProposalId(projectId: string): string {
  try {
    return sessionStorage.getItem(proposalStorageKey(projectId))?.trim() ?? ''
  } catch {
    return ''
  }
}

function storeOpenProposalId(projectId: string, proposalId: string): void {
  try {
    if (proposalId) sessionStorage.setItem(proposalStorageKey(projectId), proposalId)
    else sessionStorage.removeItem(proposalStorageKey(projectId))
  } catch {
    return
  }
}
