/*
 * Holds a proposed lore text from its arrival until it is accepted or rejected, and for a while
 * the means to undo. The lore itself stays with the caller and changes only through the callback,
 * on accepting or undoing.
 */
import { useEffect, useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import type { ProposalView } from '@/frontend/components/writing/proposal-diff'

/** How long an accepted draft can be taken back. */
const undoTime = 15_000

export type LoreDraft = ReturnType<typeof useLoreDraft>

/** Lore that the assistant has written. It replaces nobody's own before they have decided. */
export function useLoreDraft(lore: string, onLoreChange: (lore: string) => void) {
  const [isAsking, setAsking] = useState(false)
  const [draft, setDraft] = useState<string>()
  const [adjusted, setAdjusted] = useState<string>()
  const [view, setView] = useState<ProposalView>('changes')
  // Wraps the earlier lore in an object, so even empty lore can be restored.
  const [applied, setApplied] = useState<{ before: string }>()
  const isOpen = draft !== undefined

  // Each acceptance makes a new object, which clears the old timer and starts the full 15 seconds
  // again.
  useEffect(() => {
    if (!applied) return undefined
    const timer = setTimeout(() => setApplied(undefined), undoTime)
    return () => clearTimeout(timer)
  }, [applied])

  // Also the way to close: blank text or undefined leaves no draft. Either way the adjustment and
  // view start afresh.
  const propose = (text: string | undefined) => {
    setDraft(text?.trim() ? text : undefined)
    setAdjusted(undefined)
    setView('changes')
  }
  const accept = () => {
    // An adjustment wins even when emptied.
    const text = adjusted ?? draft
    if (text === undefined) return
    setApplied({ before: lore })
    onLoreChange(text)
    propose(undefined)
  }
  useShortcuts([{ combo: 'mod+enter', allowInFields: true, run: accept, description: 'Accept' }], {
    enabled: isOpen && !isAsking,
  })

  return {
    draft,
    /** The draft while somebody changes it before accepting. */
    adjusted,
    adjust: setAdjusted,
    // Leaving the adjustment discards its edits; the draft itself is untouched.
    toggleAdjusting: () => setAdjusted(adjusted === undefined ? draft : undefined),
    view,
    setView,
    propose,
    accept,
    reject: () => propose(undefined),
    undo:
      applied &&
      (() => {
        onLoreChange(applied.before)
        setApplied(undefined)
      }),
    isAsking,
    // Has no effect while a draft is open, which must be decided first.
    ask: () => setAsking(!isOpen),
    stopAsking: () => setAsking(false),
  }
}
