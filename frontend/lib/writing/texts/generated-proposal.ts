import { parseRecord } from '@/frontend/lib/values/json-record'
import { generatedProposal, type ProposalSource } from './proposal-source'

const storageKey = (chapterId: string) => `tembrel:book-generated-proposal:${chapterId}`

/** A text that the assistant wrote for a chapter waits for its decision, also while the window loads anew. */
export function readGeneratedProposal(chapterId: string): ProposalSource | null {
  const { id, text } = parseRecord(readStored(chapterId))
  if (typeof text !== 'string') return null
  return generatedProposal(text, typeof id === 'string' && id ? id : `generated-${chapterId}`)
}

export function storeGeneratedProposal(chapterId: string, proposal: ProposalSource | null) {
  try {
    if (!proposal) sessionStorage.removeItem(storageKey(chapterId))
    else {
      const { id, text } = proposal
      sessionStorage.setItem(storageKey(chapterId), JSON.stringify({ id, text }))
    }
  } catch {
    // The text then waits as long as its page.
  }
}

function readStored(chapterId: string): string {
  try {
    return sessionStorage.getItem(storageKey(chapterId)) ?? ''
  } catch {
    return ''
  }
}
