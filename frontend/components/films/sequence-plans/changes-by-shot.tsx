/*
 * Groups the proposed field changes under the shots they belong to. The flat list of changes
 * decides which sections exist, and each section filters that list again for its own lines. The
 * shots passed in only label a section and tell how much saved media it has.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { planFieldWord } from '@/frontend/lib/films/sequence-plans/plan-field-words'
import { shotPositionLabel } from '@/frontend/lib/films/sequence-plans/plan-messages'
import { changedValueText } from '@/frontend/lib/films/sequence-plans/plan-review'
import type { PlanFieldChange } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { capitalized } from '@/frontend/lib/films/shots/key-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ChangesByShotProps {
  changes: readonly PlanFieldChange[]
  /**
   * May lack a shot that a change names; its section is still drawn, but without the line on saved
   * media.
   */
  shots: readonly Shot[]
}

export function ChangesByShot({ changes, shots }: ChangesByShotProps) {
  const copy = useStudioCopy()
  // A Set keeps the order of first appearance: ids 'b', 'a', 'b' give 'b', 'a'. Sections thus
  // follow the changes, not the sequence, and the panel counts 2 shots, not 3 changes.
  const changed = [...new Set(changes.map(({ shot_id }) => shot_id))]
  if (changed.length === 0) return null
  // tabIndex lets the keyboard reach and scroll the list. The field is the key of a line, so a
  // shot should have one change for each field.
  return (
    <EmptyStatePanel summary={copy('Changes by Shot')} meta={changed.length} className="-mx-2">
      <div tabIndex={0} className="flex max-h-72 flex-col gap-4 overflow-y-auto px-2 py-1">
        {changed.map((shotId) => (
          <section key={shotId}>
            <h4 className="font-semibold">{shotPositionLabel(shots, shotId, copy)}</h4>
            <SavedMedia shot={shots.find(({ id }) => id === shotId)} />
            <ul className="mt-1 flex flex-col gap-1">
              {changes
                .filter(({ shot_id }) => shot_id === shotId)
                .map(({ field, current, proposed }) => (
                  <li key={field}>
                    <span className="text-ink-2">{capitalized(planFieldWord(field, copy))}: </span>
                    {changedValueText(field, current, copy)} → {changedValueText(field, proposed, copy)}
                  </li>
                ))}
            </ul>
          </section>
        ))}
      </div>
    </EmptyStatePanel>
  )
}

function SavedMedia({ shot }: { shot: Shot | undefined }) {
  const copy = useStudioCopy()
  // Rejected media don't count: three items with one rejected give 2. A missing shot and a shot
  // without media both come to 0, which draws nothing.
  const count = shot?.media?.filter(({ status }) => status !== 'rejected').length ?? 0
  if (count === 0) return null
  return (
    <p className="text-ui-12 text-ink-2">
      {count === 1
        ? copy('{0} saved media item available for comparison after applying.', count)
        : copy('{0} saved media items available for comparison after applying.', count)}
    </p>
  )
}
