/*
 * Renders the preset list and one slider for each grading control, and holds no grade of its own.
 * The sliders show the settings passed in, and a change goes out through onChange, to come back as
 * new settings. The preset shown is worked out from those settings at each render, so moving a
 * slider can change it without anything else being stored.
 */
import { RotateCcw } from 'lucide-react'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import {
  colorGradeControls,
  colorGradePresets,
  matchColorGradePreset,
} from '@/frontend/lib/films/cut-document/color-grading'
import type { ColorGrading } from '@/frontend/lib/films/cut-document/cut-types'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Named, PanelGroup } from './panel-section'
import { SliderRow } from './slider-row'

/**
 * As a Record over the keys of ColorGrading, this stops compiling when a key is added to the grade
 * without a label here.
 */
const colorGradeSliderSpecs: Record<keyof ColorGrading, string> = {
  brightness: 'Brightness',
  contrast: 'Contrast',
  saturation: 'Saturation',
  temperature: 'Temperature',
  tint: 'Tint',
  vibrance: 'Vibrance',
}

/**
 * Marks the direction of a change: 12 is shown as +12, while 0 and -5 stay as they are.
 */
const formatSignedValue = (value: number) => (value > 0 ? `+${value}` : String(value))

interface ColorGradePanelProps {
  /** The grade of the whole Cut, or that of one clip. */
  scope: 'master' | 'clip'
  /**
   * The values the sliders stand at, on a scale from -100 to 100.
   */
  settings: ColorGrading
  /**
   * Gets only what changes: a slider sends a single key, such as { contrast: 12 }, and a preset
   * sends its grading in one call. The receiver has to merge this into the grade it holds.
   */
  onChange: (changes: Partial<ColorGrading>) => void
  onReset: () => void
  disabled?: boolean
}

export function ColorGradePanel({
  scope,
  settings,
  onChange,
  onReset,
  disabled = false,
}: ColorGradePanelProps) {
  const copy = useStudioCopy()
  // An id that matches no preset, such as the separately added 'custom', leaves the grade as it
  // is.
  const choose = (id: string) => {
    const preset = colorGradePresets.find((preset) => preset.id === id)
    if (preset) onChange(preset.grading)
  }
  return (
    <PanelGroup
      title={copy('Color grade')}
      help={scope === 'master' ? 'Video track' : 'Selected clip'}
      action={
        <Tooltip label={copy('Reset color grading')}>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={copy('Reset color grading')}
            disabled={disabled}
            onClick={onReset}
          >
            <RotateCcw aria-hidden />
          </StudioButton>
        </Tooltip>
      }
    >
      <Named name={copy('Preset')}>
        <CompactSelect
          label={copy('Preset')}
          placeholder={copy('Choose preset')}
          value={matchColorGradePreset(settings)}
          options={[
            ...colorGradePresets.map(({ id, name }) => ({ value: id, label: copy(name) })),
            { value: 'custom', label: copy('Custom') },
          ]}
          disabled={disabled}
          onChange={choose}
        />
      </Named>
      {colorGradeControls.map((control) => (
        <SliderRow
          key={control}
          label={colorGradeSliderSpecs[control]}
          shown={formatSignedValue(settings[control])}
          value={settings[control]}
          min={-100}
          max={100}
          step={1}
          disabled={disabled}
          onChange={(value) => onChange({ [control]: Math.round(value) })}
        />
      ))}
    </PanelGroup>
  )
}
