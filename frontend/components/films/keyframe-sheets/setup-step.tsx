/*
 * Offers the choices for the next sheet beside a preview of it. The sheet index in the plan
 * decides which side is shown: the first sheet gets the full settings, while a later one gets a
 * summary of the saved settings and a way to start over. Edits go as partial changes to the
 * workflow's change, and what is shown comes back through its choices and plan. The frame labels
 * are worked out once, so that the count in the settings and the cells of the preview agree.
 */
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import {
  KEYFRAME_FRAME_FORMATS,
  KEYFRAME_SHEET_MODELS,
} from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { distinctFrames, type SheetChoices } from '@/frontend/lib/films/keyframe-sheets/sheet-setup'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { SheetPreview } from './sheet-preview'
import { ShotChoices } from './shot-choices'
import type { SheetWorkflow } from './use-sheet-workflow'

interface SetupStepProps {
  workflow: SheetWorkflow
  shots: readonly Shot[]
}

/** Which Shots a sheet draws, and how. */
export function SetupStep({ workflow, shots }: SetupStepProps) {
  const copy = useStudioCopy()
  const { plan } = workflow
  // One label per distinct frame, with the translated words for start and end passed in.
  const frames = distinctFrames(plan, shots, { start: copy('Start'), end: copy('End') })
  return (
    <div className="grid items-start gap-8 @min-[52rem]:grid-cols-[minmax(0,5fr)_minmax(0,4fr)]">
      {plan.setup.sheet_index === 0 ? (
        <SheetSettings workflow={workflow} shots={shots} frameCount={frames.length} />
      ) : (
        <ChainSettings workflow={workflow} shots={shots} />
      )}
      <SheetPreview workflow={workflow} frames={frames} />
    </div>
  )
}

/**
 * The values are strings, as the select hands strings back; the select helper below turns this one
 * into a number.
 */
const sizes = [
  { value: '12', label: text('12 frames · Recommended') },
  { value: '8', label: text('8 frames · More room for detail') },
]
const resolutions = [
  { value: '4K', label: '4K' },
  { value: '2K', label: '2K' },
]
const qualities = [
  { value: 'high', label: text('High quality') },
  { value: 'medium', label: text('Medium quality') },
  { value: 'low', label: text('Low quality') },
]

/**
 * Drawn only for sheet index 0, which is why the summary line can state sheet 1 outright. With
 * nothing planned yet the total is raised to 1, so it never reads as sheet 1 of 0.
 */
function SheetSettings({ workflow, shots, frameCount }: SetupStepProps & { frameCount: number }) {
  const copy = useStudioCopy()
  const { choices, change, plan } = workflow
  // Builds one labelled select for any key of the choices. The callers translate label and hint,
  // while the option labels are translated in here. Each pick changes a single key, and
  // max_frames_per_sheet is the one turned back into a number: '8' becomes { max_frames_per_sheet:
  // 8 }, while '2K' stays { resolution: '2K' }.
  const select = (
    label: string,
    name: keyof SheetChoices,
    options: readonly { value: string; label: string }[],
    hint?: string,
  ) => (
    <DirectField label={label} hint={hint}>
      {(id) => (
        <DirectSelect
          id={id}
          value={String(choices[name])}
          options={options.map((option) => ({ ...option, label: copy(option.label) }))}
          onChange={(value) => change({ [name]: name === 'max_frames_per_sheet' ? Number(value) : value })}
        />
      )}
    </DirectField>
  )
  // Resolution and quality take turns in the same place: a model whose value contains 'nano' is
  // asked for its resolution, the others for their quality. The choice of the hidden field is not
  // cleared here.
  return (
    <div className="flex min-w-0 flex-col gap-5">
      <p className="text-ui-13 font-medium tabular-nums">
        {copy(
          plan.current.length === 1
            ? 'Sheet {0} of {1} · {2} Shot · {3} distinct frames · maximum {4} per sheet'
            : 'Sheet {0} of {1} · {2} Shots · {3} distinct frames · maximum {4} per sheet',
          1,
          Math.max(1, plan.sheets.length),
          plan.current.length,
          frameCount,
          choices.max_frames_per_sheet,
        )}
      </p>
      {select(
        copy('Maximum frames per sheet'),
        'max_frames_per_sheet',
        sizes,
        copy(
          'Larger selections are split automatically. Each next sheet uses the reviewed previous sheet plus your original references.',
        ),
      )}
      <div className="grid gap-4 @min-[36rem]:grid-cols-3">
        {select(copy('Image model'), 'model', KEYFRAME_SHEET_MODELS)}
        {choices.model.includes('nano')
          ? select(copy('Sheet resolution'), 'resolution', resolutions)
          : select(copy('Quality'), 'quality', qualities)}
        {select(copy('Frame format'), 'format', KEYFRAME_FRAME_FORMATS)}
      </div>
      <ShotChoices workflow={workflow} shots={shots} />
      <DirectField
        label={copy('Sheet direction')}
        hint={copy(
          'The script, Shot direction, references and physical descriptions are included automatically.',
        )}
      >
        {(id) => (
          <Textarea
            id={id}
            rows={4}
            maxLength={12_000}
            value={choices.direction}
            placeholder={copy('Any additional direction for the whole sheet…')}
            onChange={(event) => change({ direction: event.target.value })}
          />
        )}
      </DirectField>
    </div>
  )
}

/**
 * A later sheet continues with the chain's saved settings, so they are only told here. Changing
 * them means starting a new chain.
 */
function ChainSettings({ workflow, shots }: SetupStepProps) {
  const copy = useStudioCopy()
  const { plan, choices } = workflow
  // A saved model that is no longer on offer is shown by its raw value.
  const model = KEYFRAME_SHEET_MODELS.find(({ value }) => value === choices.model)?.label ?? choices.model
  // The Shot numbers come from indexOf, which compares by identity. They hold as long as
  // plan.current carries the very objects of shots, since a copy would give -1.
  return (
    <div className="flex min-w-0 flex-col items-start gap-4">
      <h3 className="text-ui-15 font-semibold">{copy('Continue the sequence')}</h3>
      <p className="text-ui-13 text-ink-2">
        {copy('Using the saved {0} settings, {1} frames and original references.', model, choices.format)}
      </p>
      <ul className="flex flex-col gap-1 text-ui-13">
        {plan.current.map((shot) => (
          <li key={shot.id}>
            <span className="tabular-nums">{formatShotNumber(shots.indexOf(shot))}</span>
            {' · '}
            {shot.label || copy('Untitled')}
          </li>
        ))}
      </ul>
      <StudioButton size="sm" onClick={workflow.startAnew}>
        {copy('Start a new chain')}
      </StudioButton>
    </div>
  )
}
