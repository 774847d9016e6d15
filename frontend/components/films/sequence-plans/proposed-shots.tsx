/*
 * Shows a plan's Shots twice, as a rail and as a grid of cards, under a heading with their number
 * and total length. Both views are built from the same items in the same order and share
 * selectedId and onSelect, so a choice in one shows in the other. The selection itself is held by
 * the caller.
 */
import { PLAN_MARKS } from '@/frontend/lib/films/sequence-plans/plan-marks'
import type { ProposalItem } from '@/frontend/lib/films/sequence-plans/proposal-items'
import type { ShotChangeRow } from '@/frontend/lib/films/sequence-plans/shot-change-rows'
import { formatClockTime } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ProposedShotCard } from './proposed-shot-card'
import { SequenceRail } from './sequence-rail'

interface ProposedShotsProps {
  items: readonly ProposalItem[]
  /**
   * Compared with the item's id, not with that of an existing Shot. When undefined, no card is
   * selected.
   */
  selectedId: string | undefined
  /**
   * Called once per item on each render, so it should be cheap and free of side effects.
   */
  rowsOf: (item: ProposalItem) => ShotChangeRow[]
  onSelect: (id: string) => void
}

/** The order that a plan proposes, as a rail and as cards. */
export function ProposedShots({ items, selectedId, rowsOf, onSelect }: ProposedShotsProps) {
  const copy = useStudioCopy()
  // Singular and plural are separate copy keys, so only a count of exactly 1 takes the first and 0
  // takes the plural. The time beside it adds up the seconds of the items, starting from 0, so 4,
  // 3 and 5 seconds are formatted as 12.
  const count =
    items.length === 1 ? copy('{0} proposed shot', items.length) : copy('{0} proposed shots', items.length)
  return (
    <section aria-labelledby="proposed-shot-order" className="flex flex-col gap-4">
      <div className="flex flex-wrap items-baseline justify-between gap-x-4">
        <h3 id="proposed-shot-order" className="text-ui-15 font-semibold">
          {copy('Proposed shot order')}
        </h3>
        <p className="text-ui-12 text-ink-2 tabular-nums">
          {count} · {formatClockTime(items.reduce((total, { seconds }) => total + seconds, 0))}
        </p>
      </div>
      <SequenceRail
        shots={items.map(({ id, seconds, purpose }) => ({ id, duration: seconds, label: purpose }))}
        states={items.map(({ mark }) => ({
          label: copy(PLAN_MARKS[mark].label),
          tone: PLAN_MARKS[mark].tone,
        }))}
        selectedId={selectedId}
        onSelect={onSelect}
      />
      <div
        role="group"
        aria-label={copy('Proposed Sequence')}
        className="grid grid-cols-[repeat(auto-fill,minmax(min(17rem,100%),1fr))] gap-x-4 gap-y-6"
      >
        {items.map((item) => (
          <ProposedShotCard
            key={item.id}
            item={item}
            rows={rowsOf(item)}
            isSelected={item.id === selectedId}
            onSelect={() => onSelect(item.id)}
          />
        ))}
      </div>
    </section>
  )
}
