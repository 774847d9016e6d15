/*
 * Lets a person choose how much of a scene a shot shows, in two forms with the same props.
 * `ShotDistancePicker` lays the frames out as cards in the form, followed by a line for a framing
 * in one's own words. `FramingField` hands the options to `VisualChoicePicker`, which puts them
 * behind a button. Both draw their previews with `FramingDiagram` from the scale and position in
 * `SHOT_DISTANCE_FRAMES`, and both report cards and typed words through the same `onChange`.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SHOT_DISTANCE_FRAMES, SHOT_DISTANCE_OPTIONS } from '@/frontend/lib/making/prompts/camera-choices'
import { ChoiceCard } from './choice-card'
import { CustomChoice } from './custom-choice'
import { FramingDiagram } from './framing-diagram'
import type { PickerOption } from './picker-choices'
import { VisualChoicePicker } from './visual-choice-picker'

interface ShotDistanceProps {
  /**
   * May be words that match no frame. Then no card is marked as selected.
   */
  value: string
  onChange: (value: string) => void
}

/** How far the camera is from its subject. */
export function ShotDistancePicker({ value, onChange }: ShotDistanceProps) {
  const copy = useStudioCopy()
  return (
    <section aria-label={copy('Distance')} className="flex flex-col gap-3">
      <header>
        <h4 className="text-ui-13 font-semibold">{copy('Distance')}</h4>
        <p className="text-ui-12 text-ink-2">
          {copy('How much of the subject and surroundings should be visible?')}
        </p>
      </header>
      <div className="grid grid-cols-2 gap-2 sm:grid-cols-3">
        {SHOT_DISTANCE_FRAMES.map((frame) => (
          <ChoiceCard
            key={frame.value}
            choice={frame}
            selected={frame.value === value}
            preview={<FramingDiagram scale={frame.scale} y={frame.y} />}
            onClick={() => onChange(frame.value)}
          />
        ))}
      </div>
      <CustomChoice
        toggleLabel={copy('Describe a different framing')}
        notice={copy('Selected framing:')}
        label={copy('Custom framing distance')}
        hidesLabel
        placeholder={copy('Describe the framing')}
        submitLabel={copy('Use framing')}
        value={value}
        choices={SHOT_DISTANCE_FRAMES}
        onSubmit={onChange}
      />
    </section>
  )
}

/** The same choice behind a button. */
export function FramingField({ value, onChange }: ShotDistanceProps) {
  const copy = useStudioCopy()
  return (
    <VisualChoicePicker
      compact
      label={copy('Framing')}
      description={copy('Choose how much of the subject and surroundings appear in the shot.')}
      placeholder={copy('Choose framing')}
      value={value}
      options={SHOT_DISTANCE_OPTIONS}
      onChange={onChange}
      renderPreview={renderFraming}
    />
  )
}

/**
 * Stands outside the component because it needs nothing from it. It leaves out the `isActive`
 * argument, so a diagram looks the same whether or not its card is being looked at.
 */
function renderFraming({ previewKey }: PickerOption) {
  // Looked up by `previewKey`, not by the option's value. A key that matches no frame gives
  // undefined, and the card stays without a diagram.
  const frame = SHOT_DISTANCE_FRAMES.find((candidate) => candidate.value === previewKey)
  return frame && <FramingDiagram scale={frame.scale} y={frame.y} />
}
