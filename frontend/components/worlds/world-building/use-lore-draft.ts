import { useEffect, useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import type { ProposalView } from '@/frontend/components/writing/texts/proposal-diff'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { type OtherLore, withOtherLore } from '@/frontend/lib/worlds/entity-forms/other-lore'

/** How long an accepted draft can be taken back. */
const undoTime = 15_000

interface OfferedLore extends OtherLore {
  /** Otherwise somebody else has stored it, and the service no longer has it. */
  isByRavo: boolean
  /** The same while somebody changes it before accepting. */
  adjusted?: string
}

/** Lore that was stored elsewhere while somebody wrote here. It waits for a decision. */
export interface LoreElsewhere extends OtherLore {
  forget: () => void
}

interface LoreDraftOptions {
  /** The record, among all that can be open. */
  owner: string
  lore: string
  onLoreChange: (lore: string) => void
  elsewhere?: LoreElsewhere
}

/** Under this name an undecided text waits for whoever comes back to the form of a record. */
export const offeredLoreOf = (owner: string) => `${owner}/offered lore`

export type LoreDraft = ReturnType<typeof useLoreDraft>

/** Lore by the assistant, or by somebody who wrote elsewhere. It replaces nobody's own before they have decided. */
export function useLoreDraft({ owner, lore, onLoreChange, elsewhere }: LoreDraftOptions) {
  const [isAsking, setAsking] = useState(false)
  const [offered, setOffered] = useKeptWords<OfferedLore>(offeredLoreOf(owner))
  const [view, setView] = useState<ProposalView>('changes')
  const [applied, setApplied] = useState<{ before: string; text: string }>()
  const isOpen = offered !== undefined
  const textOf = ({ text, base }: OtherLore) => withOtherLore(lore, { text, base })

  useEffect(() => {
    if (!applied) return undefined
    const timer = setTimeout(() => setApplied(undefined), undoTime)
    return () => clearTimeout(timer)
  }, [applied])

  const offer = (other: OfferedLore) => {
    setOffered(other.text.trim() ? other : undefined)
    setView('changes')
  }
  const settle = () => {
    if (!offered?.isByRavo) elsewhere?.forget()
    setOffered(undefined)
  }
  const accept = () => {
    if (!offered) return
    const text = textOf({ ...offered, text: offered.adjusted ?? offered.text })
    setApplied({ before: lore, text })
    onLoreChange(text)
    settle()
  }
  useShortcuts([{ combo: 'mod+enter', allowInFields: true, run: accept, description: 'Accept' }], {
    enabled: isOpen && !isAsking,
  })

  return {
    offered: offered && { ...offered, text: textOf(offered) },
    adjust: (adjusted?: string) => offered && setOffered({ ...offered, adjusted }),
    view,
    setView,
    propose: (text = '') => offer({ text, base: lore, isByRavo: true }),
    /** Shows what was stored elsewhere, if there is something. */
    compare:
      elsewhere && !isOpen
        ? () => offer({ text: elsewhere.text, base: elsewhere.base, isByRavo: false })
        : undefined,
    accept,
    reject: settle,
    /** Until somebody goes on writing. */
    undo:
      applied?.text === lore
        ? () => {
            onLoreChange(applied.before)
            setApplied(undefined)
          }
        : undefined,
    isAsking,
    ask: () => setAsking(!isOpen),
    stopAsking: () => setAsking(false),
  }
}
