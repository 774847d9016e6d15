/*
 * Shows what one step of a plan has made and lets a person judge it, one item at a time. Where
 * there are several items, small chips choose the current one; where there are none, the step's
 * first task tells how things stand, or a text says that nothing has started. The note and the
 * review handlers belong to the caller and pass through to the current item.
 */
import { useMemo, useState } from 'react'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { Button } from '@/frontend/components/ui/button'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { productionStatusLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import {
  reviewStatusTone,
  lastWords,
  reviewStatusLabel,
  sharedBeginning,
} from '@/frontend/lib/production/review-texts'
import type { StepWork } from '@/frontend/lib/production/step-work'
import { ReviewActions, type ReviewControls } from './review-actions'
import { ReviewItemPreview } from './review-item-preview'
import { ReviewNote } from './review-note'

interface PlanStepReviewPanelProps extends ReviewControls {
  /** What belongs to the step. */
  matches: Pick<StepWork, 'tasks' | 'items'>
  setNote: (note: string) => void
}

/** What a step of a plan has made, for a person to judge. */
export function PlanStepReviewPanel({ matches: { tasks, items }, ...controls }: PlanStepReviewPanelProps) {
  const copy = useStudioCopy()
  const [chosenId, setChosenId] = useState<string>()
  // The first item stands in until one is chosen, and again if the chosen one leaves the list.
  // Keeping the id rather than the item means that reloaded data shows at once.
  const current = items.find(({ id }) => id === chosenId) ?? items[0]
  // Undefined for a step without tasks, which leads to the text about dependencies further down.
  const [task] = tasks
  if (current) {
    // The key gives each item a fresh CurrentItem, so nothing held inside it carries over from the
    // item before.
    return (
      <div className="space-y-3 border-t border-hairline pt-3">
        {items.length > 1 && <Choice items={items} current={current} onChoose={setChosenId} />}
        <CurrentItem key={current.id} deliverable={current} {...controls} />
      </div>
    )
  }
  return (
    <div className="space-y-2 border-t border-hairline pt-3 text-ui-12 text-ink-2">
      {task ? (
        <>
          <p>
            {copy('{0} · no deliverable ready for review yet.', productionStatusLabel(task.status, copy))}
          </p>
          <Button variant="ghost" size="sm" onClick={() => controls.onOpenAdvanced(task.id)}>
            {copy('Open in Technical')}
          </Button>
        </>
      ) : (
        <p>{copy('Waiting on dependencies — no task has started for this step yet.')}</p>
      )}
    </div>
  )
}

interface ChoiceProps {
  items: readonly ProductionReviewItem[]
  current: ProductionReviewItem
  onChoose: (id: string) => void
}

/**
 * Has to agree with the h-6 of the chips, which is 24 pixels at the usual root size of 16.
 */
const choiceHeight = () => 24

/**
 * Empty strings are passed over too. With neither title nor location, an id of 'a1b2c3d4' shows as
 * 'a1b2c3'.
 */
const nameOf = ({ title, location, id }: ProductionReviewItem) => title || location || id.slice(0, 6)

/** A step may have made thousands of panels. */
function Choice({ items, current, onChoose }: ChoiceProps) {
  // What all names begin with would fill the narrow chips and tell nothing apart. If 'Page 4 ' is
  // shared, its length is 7, and 'Page 4 panel 2' is cut to 'panel 2' before lastWords shortens
  // it.
  const shared = useMemo(() => sharedBeginning(items.map(nameOf)).length, [items])
  return (
    <div className="max-h-24 overflow-y-auto">
      <TileWall
        items={items}
        heightOf={choiceHeight}
        className="grid-cols-[repeat(auto-fill,minmax(7rem,1fr))] gap-1"
        renderTile={(item) => {
          // The full name stays on the chip as its title and its label for screen readers, since
          // the visible text is shortened.
          const name = nameOf(item)
          return (
            <ChipButton
              label={<span className="truncate">{lastWords(name.slice(shared))}</span>}
              title={name}
              aria-label={name}
              selected={item === current}
              onClick={() => onChoose(item.id)}
              className="h-6 w-full justify-center px-2 text-ui-11"
            />
          )
        }}
      />
    </div>
  )
}

/**
 * The setter is taken out for the note field; the other controls, the note's text among them, go
 * on to the actions.
 */
function CurrentItem({
  deliverable,
  setNote,
  ...controls
}: ReviewControls & Pick<PlanStepReviewPanelProps, 'setNote'> & { deliverable: ProductionReviewItem }) {
  const copy = useStudioCopy()
  return (
    <>
      <div className="flex items-start justify-between gap-2">
        <p className="min-w-0 text-ui-13 font-medium wrap-anywhere">
          {deliverable.title || copy('Deliverable')}
        </p>
        <StatusDot
          tone={reviewStatusTone(deliverable.review_status)}
          label={reviewStatusLabel(deliverable.review_status)}
        />
      </div>
      <ReviewItemPreview deliverable={deliverable} compact />
      <ReviewNote note={controls.note} setNote={setNote} />
      <ReviewActions deliverable={deliverable} hasIcons {...controls} />
    </>
  )
}
