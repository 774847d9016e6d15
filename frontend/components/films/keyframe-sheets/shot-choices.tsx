/*
 * Lists the film's Shots with a checkbox each and, from the second on, a choice between a new
 * start and continuing from the Shot before. What is ticked or continued is read from the plan,
 * and each click sends a whole new list of ids to the workflow's change. This component keeps no
 * state of its own, so the display follows once the plan has been worked out again.
 */
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { MOST_SHEET_SHOTS } from '@/frontend/lib/films/keyframe-sheets/sheet-setup'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SheetWorkflow } from './use-sheet-workflow'

interface ShotChoicesProps {
  workflow: SheetWorkflow
  shots: readonly Shot[]
}

/**
 * Takes the id out before adding it, so a list never holds it twice. An added id goes to the end:
 * switching a on in [a, b] gives [b, a]. The result therefore follows the order of clicks and not
 * that of the film.
 */
const toggle = (ids: readonly string[], id: string, isOn: boolean) => [
  ...ids.filter((one) => one !== id),
  ...(isOn ? [id] : []),
]

/** A sheet fills empty places only, so it would be paid for in vain. */
const hasStartAndEnd = ({ media = [] }: Shot) =>
  ['start_frame', 'end_frame'].every((slot) =>
    media.some(({ role, status }) => role === slot && status === 'approved'),
  )

/** The Shots of a sheet, and which of them begin with the end of the one before. */
export function ShotChoices({ workflow, shots }: ShotChoicesProps) {
  const copy = useStudioCopy()
  const { choices, change, plan } = workflow
  // Its size also enforces the limit. At MOST_SHEET_SHOTS the unticked boxes are disabled, while
  // ticked ones stay usable so that a Shot can be swapped for another.
  const selected = new Set(plan.selected.map(({ id }) => id))
  // The select shows the plan's list, but a change starts from choices.continuous_shot_ids. Where
  // the two differ, the entries the plan leaves out are still kept in the choices.
  const continued = plan.setup.continuous_shot_ids
  return (
    <fieldset className="flex min-w-0 flex-col gap-2">
      <legend className="mb-2 text-ui-12 font-medium text-ink-2">
        {copy('Shots · {0} selected', selected.size)}
      </legend>
      <ul className="max-h-80 divide-y divide-hairline overflow-y-auto rounded-surface border border-hairline">
        {shots.map((shot, index) => {
          const number = formatShotNumber(index)
          const isSelected = selected.has(shot.id)
          // The neighbour in the whole film, not the previous selected Shot. For the first Shot it
          // is undefined, and the word for the opening takes the place of the select.
          const before = shots[index - 1]
          // Continuing needs both neighbours on the list of selected Shots, as the start is taken
          // from the end of the one before. With the first and third Shot ticked but not the
          // second, the third can't be set to continue.
          return (
            <li key={shot.id} className="flex min-h-12 items-center gap-3 px-3 py-1.5 text-ui-13">
              <label className="flex min-w-0 flex-1 cursor-pointer items-center gap-3">
                <CheckboxInput
                  checked={isSelected}
                  disabled={!isSelected && selected.size >= MOST_SHEET_SHOTS}
                  onChange={(event) =>
                    change({ shot_ids: toggle(plan.setup.shot_ids, shot.id, event.target.checked) })
                  }
                />
                <span className="text-ink-2 tabular-nums">{number}</span>
                <span className="min-w-0">
                  <span className="block truncate">{shot.label || copy('Untitled')}</span>
                  {hasStartAndEnd(shot) && (
                    <span className="block text-ui-12 text-ink-2">{copy('Start and end are chosen')}</span>
                  )}
                </span>
              </label>
              {before ? (
                <DirectSelect
                  aria-label={copy('Continuity for Shot {0}', number)}
                  className="h-8 w-40 text-ui-12"
                  disabled={!isSelected || !selected.has(before.id)}
                  value={continued.includes(shot.id) ? 'continue' : 'new'}
                  options={[
                    { value: 'new', label: copy('New shot') },
                    { value: 'continue', label: copy('Continue') },
                  ]}
                  onChange={(choice) =>
                    change({
                      continuous_shot_ids: toggle(
                        choices.continuous_shot_ids,
                        shot.id,
                        choice === 'continue',
                      ),
                    })
                  }
                />
              ) : (
                <span className="w-40 px-3 text-ui-12 text-ink-2">{copy('Opening')}</span>
              )}
            </li>
          )
        })}
      </ul>
      <p className="text-ui-12 text-ink-2">
        {copy('Continue reuses the previous Shot’s end as this Shot’s start.')}
      </p>
    </fieldset>
  )
}
