/*
 * Explains in a few sentences what a plan does to one shot. The disposition of the item selects
 * the sentences, its positions fill in the moves and additions, and the change rows matter only
 * for an update. Those rows should be built from the same item, since nothing here checks that
 * they belong together.
 */
import { englishTranslator } from '@/frontend/lib/language/translator'
import { planFieldWord } from './plan-field-words'
import type { ProposalItem } from './proposal-items'
import type { ShotChangeRow } from './shot-change-rows'

/** What applying a plan would mean for one shot, a line each. */
export function describeShotImpact(
  { disposition, currentPosition: from, position: to }: ProposalItem,
  rows: readonly ShotChangeRow[],
  copy = englishTranslator,
): string[] {
  const fields = changedLabels(rows, copy)
  // Each entry is a function, so only the sentences of the chosen disposition are put together and
  // translated.
  const lines = {
    RETAIN: () => [copy('No change to this Shot.')],
    // An update may leave every row unchanged, for example when the plan only proposes a lens and
    // the shot already has one. It then gets a sentence of its own instead of an empty list of
    // fields.
    UPDATE: () => [
      fields.length > 0
        ? copy('Changes {0}.', fields.join(', '))
        : copy('Nothing about this Shot changes yet.'),
      copy('Its approved Takes, references and acting notes stay attached.'),
    ],
    // The starting position is missing when the shot is not in the current list, so only the
    // target is named.
    MOVE: () => [
      from ? copy('Moves from {0} to {1}.', from, to) : copy('Moves to position {0}.', to),
      copy('Nothing else about it changes.'),
    ],
    CREATE: () => [
      copy('Adds an empty Shot at position {0}.', to),
      copy('No Frame or Clip is made until you generate one.'),
    ],
    REMOVE_SUGGESTED: () => [
      copy('A suggestion only. The Shot stays unless you include it.'),
      copy(
        'If you include it, the Shot leaves this Sequence. Its Takes and history stay archived and can be restored.',
      ),
    ],
  }
  return lines[disposition]()
}

/** What a plan changes of a shot, in words for the middle of a sentence. */
export const changedLabels = (rows: readonly ShotChangeRow[], copy = englishTranslator): string[] =>
  rows.flatMap(({ label, changed }) => (changed ? [planFieldWord(label.toLowerCase(), copy)] : []))
