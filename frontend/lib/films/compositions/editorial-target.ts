/*
 * Tells a person what an editorial request would act on and what would follow from it.
 * describeEditorialTarget picks one target by precedence: a proposal under review, then the Cut
 * surface, then the composition. editorialTargetHint takes that result and chooses its sentence
 * from the kind and, for a Cut, the link.
 */
import { text } from '@/frontend/lib/language/text'

/** What an editorial request to the assistant would change. */
export interface EditorialTarget {
  kind: 'proposal' | 'cut' | 'composition'
  label: string
  /** Whether a Cut follows a composition. */
  linked?: boolean
}

interface EditorialPlace {
  /** The version of the proposal under review. */
  proposalRevision?: number | null
  surface?: string
  linked?: boolean
  compositionName?: string | null
}

export function describeEditorialTarget({
  proposalRevision,
  surface,
  linked = false,
  compositionName,
}: EditorialPlace): EditorialTarget {
  // A proposal wins even on the Cut surface; a revision of null or 0 counts as none.
  if (proposalRevision) return { kind: 'proposal', label: `Composition proposal v${proposalRevision}` }
  if (surface === 'cut') {
    return {
      kind: 'cut',
      label: linked ? 'Cut · Timeline · linked to Composition' : 'Cut · Timeline',
      linked,
    }
  }
  const name = compositionName?.trim() ?? ''
  // ' MAIN ' is trimmed and compared as 'main', so it reads "Main Edit"; ' Teaser ' reads
  // "Teaser".
  const isMain = name === '' || name.toLowerCase() === 'main'
  return { kind: 'composition', label: `Composition · ${isMain ? 'Main Edit' : name}` }
}

export function editorialTargetHint({ kind, linked }: EditorialTarget): string {
  if (kind === 'proposal') {
    return text('Ravo is editing this proposal. Your composition will not change until you apply.')
  }
  if (kind === 'composition') {
    return text('Ravo proposes; nothing changes in your edit or your timeline until you apply a proposal.')
  }
  // Only a Cut gets this far, and a missing `linked` reads as not linked.
  return linked
    ? 'Editorial requests become a proposal for the Composition. Manual clip adjustments stay in the timeline.'
    : 'This Cut is not linked to a Composition, so Ravo cannot propose semantic changes from here.'
}
