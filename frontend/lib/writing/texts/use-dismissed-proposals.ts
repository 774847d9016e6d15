import { useMemo, useSyncExternalStore } from 'react'
import { readLocalStorage } from '@/frontend/lib/values/device-storage'
import {
  dismissedProposalsEvent,
  dismissedProposalsKey,
  dismissProposal,
  readDismissedProposalIds,
  restoreDismissedProposal,
} from './dismissed-proposals'

/** The versions of the assistant that somebody on this device has decided against, in whatever window. */
export function useDismissedProposals() {
  const stored = useSyncExternalStore(follow, () => readLocalStorage(dismissedProposalsKey))
  const dismissed = useMemo(() => readDismissedProposalIds(stored), [stored])
  return { dismissed, dismiss: dismissProposal, restore: restoreDismissedProposal }
}

function follow(onChange: () => void) {
  // Other windows tell by a storage event, this one by its own.
  window.addEventListener(dismissedProposalsEvent, onChange)
  window.addEventListener('storage', onChange)
  return () => {
    window.removeEventListener(dismissedProposalsEvent, onChange)
    window.removeEventListener('storage', onChange)
  }
}
