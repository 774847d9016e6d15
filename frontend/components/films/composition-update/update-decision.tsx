/*
 * Draws one conflict of a composition update as a titled group of radio buttons. It keeps no state
 * of its own: the parent passes in the current choice, and a press reports the option through
 * onChoose. The new option shows as checked once the parent passes it back.
 */
import { cardClass } from '@/frontend/components/ui/card'
import type {
  CompositionUpdateConflict,
  CompositionUpdatePreview,
  ConflictOption,
} from '@/frontend/lib/films/compositions/composition-update'
import { updateItemTitle } from '@/frontend/lib/films/compositions/composition-update-report'
import { compositionResolutionLabel } from '@/frontend/lib/films/compositions/describe-composition-update'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface UpdateDecisionProps {
  conflict: CompositionUpdateConflict
  titles: CompositionUpdatePreview['titles']
  choice?: ConflictOption
  disabled: boolean
  onChoose: (option: ConflictOption) => void
}

/** Where the composition and the person have changed the same, one of them has to give way. */
export function UpdateDecision({ conflict, titles, choice, disabled, onChoose }: UpdateDecisionProps) {
  const copy = useStudioCopy()
  // A conflict without an item_id is titled under its own id.
  const { id, item_id: itemId = id, facet, reason, options, class: kind } = conflict
  const title = updateItemTitle({ [itemId]: copy('A shot'), ...titles }, itemId, facet)
  // The default is checked before anyone answers, but showing it does not call onChoose.
  const chosen = choice ?? conflict.default
  return (
    <fieldset disabled={disabled} className={cn(cardClass, 'flex flex-col gap-1.5 px-3 py-2.5')}>
      <legend className="contents font-medium">{title}</legend>
      <p className="text-ink-2">{reason}</p>
      {options.map((option) => (
        <label key={option} className="flex cursor-pointer items-center gap-2 py-0.5">
          <input
            type="radio"
            name={`update-${id}`}
            checked={option === chosen}
            onChange={() => onChoose(option)}
            className="size-3.5 shrink-0 accent-action"
          />
          {compositionResolutionLabel(option, kind)}
        </label>
      ))}
    </fieldset>
  )
}
