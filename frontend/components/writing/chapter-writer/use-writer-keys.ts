/*
 * Binds the keys for moving between chapters, toggling the side panels and deciding on a proposal.
 * The deciding keys join the list only while a proposal is offered, so they do nothing to the text
 * at other times.
 */
import { type Shortcut, useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import type { ChapterProposals } from './use-chapter-proposals'

interface WriterKeys {
  goToPrevious: () => void
  goToNext: () => void
  toggleDetails: () => void
  /**
   * May be missing. The key "o" is bound even then, and pressing it has no effect.
   */
  toggleChapters?: () => void
  proposals: ChapterProposals
}

/** What can be done with a chapter by key. */
export function useWriterKeys({ proposals, ...keys }: WriterKeys) {
  useShortcuts([
    { combo: 'mod+alt+up', allowInFields: true, run: keys.goToPrevious, description: 'Previous chapter' },
    { combo: 'mod+alt+down', allowInFields: true, run: keys.goToNext, description: 'Next chapter' },
    { combo: 'i', run: keys.toggleDetails, description: 'Details' },
    { combo: 'o', run: () => keys.toggleChapters?.(), description: 'Chapters' },
    ...(proposals.offered ? decisions(proposals) : []),
  ])
}

/**
 * Accepting has two combos: the one with a modifier also works while typing in a field, while the
 * bare letters don't ask for that. Adjusting is offered only for proposals by Ravo.
 */
function decisions({ accept, reject, toggleAdjusting, isByRavo }: ChapterProposals): Shortcut[] {
  const accepting = { run: () => void accept(), description: 'Accept' }
  return [
    { combo: 'mod+enter', allowInFields: true, ...accepting },
    { combo: 'a', ...accepting },
    { combo: 'r', run: () => reject(), description: 'Reject' },
    ...(isByRavo ? [{ combo: 'e', run: toggleAdjusting, description: 'Adjust' }] : []),
  ]
}
