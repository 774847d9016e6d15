/*
 * Tells what a Cut would go through if its composition became a given film, without changing the
 * Cut. findFollowingCut picks the Cut, and cutImpact merges the film into it by compareCut, then
 * turns the report and the differences between the clips before and after into numbers and
 * sentences.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ProposalCutImpact } from '@/frontend/lib/films/compositions/composition-proposal'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { compareCut } from './cut-updates'
import { describeChanges } from './merge-cut'
import { clipsIn } from './read-edits'

/** The Cut that people worked on last of those that a composition became. */
export function findFollowingCut(composition: StoredRecord, { database }: Store): string | undefined {
  // Cuts lie beside the composition under the same parent. If none came from it the result is
  // undefined, for which cutImpact returns null.
  const row = database
    .sql(
      `SELECT id FROM records WHERE parent_id = ? AND kind = 'cut' AND data ->> 'source_composition_id' = ?
       ORDER BY updated_at DESC LIMIT 1`,
    )
    .get(composition.parentId, composition.id)
  return row?.id as string | undefined
}

/** What becomes of clips that were there before and stay. */
const changesWithin = {
  order_changed: 'Moved',
  source_changed: 'Another Take',
  timing_changed: 'Another length',
  relation_changed: 'Another transition',
}

/** What that Cut would go through if the composition became this film. */
export function cutImpact(
  cutId: string | undefined,
  film: CutData | undefined,
  store: Store,
): ProposalCutImpact | null {
  const cut = cutId && store.find('cut', cutId)
  if (!cut) return null
  const named = { cut_id: cut.id, cut_name: cut.fields.name as string }
  const merged = film && compareCut(cut, film, store)
  if (!merged) {
    // Without a film there was nothing to compare. With one, the Cut has lost its composition or
    // the compiled film that it was based on.
    const reason = film
      ? 'This Cut cannot be updated from the composition.'
      : 'Your timeline can be compared once every shot has a Clip.'
    return { ...named, available: false, reason }
  }
  const { summary, inserted, removed, review } = merged.report
  const [before, after] = [clipsIn(cut.fields.data as CutData), clipsIn(merged.data)]
  const changes = describeChanges(before, after)
  // Lines follow the order of changesWithin, and a kind without changes gives none. Two clips with
  // new Takes give one line: Another Take: “Gate”, “Lamp”. Names are those after the merge.
  const lines = Object.entries(changesWithin).flatMap(([kind, told]) => {
    const changed = changes.filter((change) => change.kind === kind)
    const names = changed.map(({ item_id: id = '' }) => `“${after.get(id)?.sourceName ?? ''}”`)
    return names.length > 0 ? `${told}: ${names.join(', ')}` : []
  })
  return {
    ...named,
    available: true,
    preserved: summary.preserved,
    manual_clips_kept: summary.manual_kept,
    needs_review: summary.conflicts + review.length,
    new_clips: inserted.length,
    removed_items: removed.length,
    lines,
    note: 'Your timeline only changes when you review its update.',
  }
}
