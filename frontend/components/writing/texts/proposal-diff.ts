import { type DiffSegment, diffWords } from '@/frontend/lib/writing/texts/word-diff'

let last: { current: string; proposed: string; segments: DiffSegment[] } | undefined

/** The diff of the proposal on the screen, which its page and its bar both read. */
export function proposalDiff(current: string, proposed: string): DiffSegment[] {
  if (last?.current !== current || last.proposed !== proposed) {
    last = { current, proposed, segments: diffWords(current, proposed) }
  }
  return last.segments
}

export type ProposalView = 'current' | 'changes' | 'proposed'
