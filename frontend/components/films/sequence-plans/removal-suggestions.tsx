/*
 * Lists the Shots that a plan suggests removing, each with a checkbox that starts from the shared
 * previewing state. Ticking one calls toggleRemoval with the existing Shot's id, and the line
 * below it says whether the removal is included. If the preview reports protected removals, a
 * further checkbox asks for an explicit confirmation. Nothing is removed here; the component only
 * records choices.
 */
import type { ReactNode } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { shotPositionLabel } from '@/frontend/lib/films/sequence-plans/plan-messages'
import type { SequencePlanPreview } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { SequencePlansState } from './use-sequence-plans'

interface RemovalSuggestionsProps {
  preview: SequencePlanPreview
  /**
   * Holds the choices outside this component: the included ids, the confirmation flag and the
   * functions that change both.
   */
  previewing: SequencePlansState['previewing']
  shots: readonly Shot[]
  /**
   * Goes on the fieldset, which disables the native form controls inside it, so the checkboxes
   * need no flag of their own.
   */
  disabled: boolean
}

/** A plan removes only what a person includes here. */
export function RemovalSuggestions({ preview, previewing, shots, disabled }: RemovalSuggestionsProps) {
  const copy = useStudioCopy()
  const { removals, isConfirmed } = previewing
  // Looks only at the suggestions. The confirmation sits inside the same fieldset, so it isn't
  // shown without them either.
  if (preview.removals_suggested.length === 0) return null
  return (
    <fieldset disabled={disabled} className={cn(cardClass, 'flex flex-col gap-2 p-4')}>
      <legend className="float-left mb-2 font-semibold text-attention">{copy('Removal suggestions')}</legend>
      {preview.removals_suggested.map(({ proposal_shot_id, existing_shot_id: shotId, purpose }) => {
        // removals holds ids of existing Shots, while the list key is the proposal_shot_id. A
        // suggestion without an existing id can't be toggled, because the onChange guard stops
        // before toggleRemoval.
        const isIncluded = removals.includes(shotId ?? '')
        return (
          <Choice
            key={proposal_shot_id}
            checked={isIncluded}
            onChange={() => shotId && previewing.toggleRemoval(shotId)}
          >
            {shotPositionLabel(shots, shotId, copy)} · {purpose || copy('Current Shot')}
            <span className="block text-ui-12 text-ink-2">
              {copy(isIncluded ? 'Removal included' : 'Kept by default')}
            </span>
          </Choice>
        )
      })}
      {preview.protected_removals && preview.protected_removals.length > 0 && (
        <div className="mt-1 border-t border-hairline pt-3">
          <Choice checked={isConfirmed} onChange={() => previewing.setIsConfirmed(!isConfirmed)}>
            {copy(
              'I understand these Shots have meaningful work. They will leave this Sequence, but their data stays archived and recoverable.',
            )}
          </Choice>
        </div>
      )}
    </fieldset>
  )
}

/**
 * Matches what the checkbox needs plus its text. The owner of the state must change checked after
 * onChange, or the box stays as it was.
 */
interface ChoiceProps {
  checked: boolean
  onChange: () => void
  children: ReactNode
}

/**
 * Everything except children is passed to the checkbox. The label encloses both, so a click on the
 * text toggles it too. The clear-both class starts each choice below the floated legend.
 */
const Choice = ({ children, ...choice }: ChoiceProps) => (
  <label className="clear-both flex items-start gap-2.5">
    <CheckboxInput {...choice} className="mt-0.5" />
    <span className="min-w-0">{children}</span>
  </label>
)
