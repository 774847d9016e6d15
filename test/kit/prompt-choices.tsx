/*
 * Shows the prompt pickers for camera, framing, style and effects, both directly on the page and
 * inside a dialog. Each picker is controlled: a small wrapper or the page component holds a
 * string, passes it as value and takes changes back through the setter. Wrappers used more than
 * once keep a state per instance, so a movement chosen on the page is not carried into the dialog.
 */
import { useState } from 'react'
import { renderCameraMovement } from '@/frontend/components/making/prompt-fields/camera-movement-preview'
import { ChoiceCardGroup } from '@/frontend/components/making/prompt-fields/choice-card-group'
import {
  FramingField,
  ShotDistancePicker,
} from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import {
  VisualEffectsPicker,
  VisualStylePicker,
} from '@/frontend/components/making/prompt-fields/visual-choice-cards'
import { VisualChoicePicker } from '@/frontend/components/making/prompt-fields/visual-choice-picker'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import {
  CAMERA_ANGLE_OPTIONS,
  F_NUMBER_CHOICES,
  FOCUS_CHOICES,
  ISO_CHOICES,
  LENS_CHOICES,
} from '@/frontend/lib/making/prompts/camera-choices'
import { CAMERA_MOVEMENT_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import { Opener } from './opener'
import { Section } from './section'

/**
 * The two appended entries have empty descriptions, so the picker and its preview are also used
 * with options that lack a text.
 */
const movements = [
  ...CAMERA_MOVEMENT_OPTIONS,
  { value: 'Drone overhead', description: '' },
  { value: 'Truck left', description: '' },
]

/**
 * Without a layout, undefined is passed on and the picker falls back to its own default; 'inline'
 * is the one alternative accepted here.
 */
function Movement({ layout }: { layout?: 'inline' }) {
  const [movement, setMovement] = useState('')
  return (
    <VisualChoicePicker
      label="Camera movement"
      description="Choose how the camera travels."
      placeholder="Choose movement"
      options={movements}
      value={movement}
      onChange={setMovement}
      renderPreview={renderCameraMovement}
      layout={layout}
    />
  )
}

function Pickers() {
  const [framing, setFraming] = useState('')
  return (
    <div className="grid w-full gap-4 sm:grid-cols-2">
      <Movement />
      <FramingField value={framing} onChange={setFraming} />
    </div>
  )
}

/**
 * An empty start means that nothing is chosen at first, as for the lens. The const assertion keeps
 * each start as a literal type.
 */
const groups = [
  { kind: 'angle', label: 'Angle', options: CAMERA_ANGLE_OPTIONS, start: 'Low' },
  { kind: 'focus', label: 'Focus', options: FOCUS_CHOICES, start: 'Rack focus to subject' },
  { kind: 'lens', label: 'Lens', options: LENS_CHOICES, start: '' },
  { kind: 'aperture', label: 'F-number', options: F_NUMBER_CHOICES, start: 'f/2.8' },
  { kind: 'iso', label: 'ISO', options: ISO_CHOICES, start: '640' },
] as const

/**
 * Takes start out of the props so that kind, label and options alone are spread into the card
 * group.
 */
function CameraGroup({ start, ...group }: (typeof groups)[number]) {
  // Widened to string on purpose: inferred from start, the state would accept just the listed
  // starting values and reject other choices.
  const [value, setValue] = useState<string>(start)
  return (
    <ChoiceCardGroup
      {...group}
      description="Where is the camera compared with the subject?"
      value={value}
      onChange={setValue}
    />
  )
}

export function PromptChoices() {
  const [distance, setDistance] = useState('Medium shot')
  const [style, setStyle] = useState('')
  // Several effects are held in one comma-separated string, not in an array. The output element
  // below prints it, so the exact text produced by each toggle can be read.
  const [effects, setEffects] = useState('Dust particles, film grain')
  return (
    <>
      <Section title="Behind a button">
        <Pickers />
        <Opener name="In a dialog">
          {(open, close) => (
            <WorkspaceDialog open={open} onClose={close} title="New prompt">
              <Pickers />
            </WorkspaceDialog>
          )}
        </Opener>
      </Section>
      <Movement layout="inline" />
      {groups.map((group) => (
        <CameraGroup key={group.kind} {...group} />
      ))}
      <ShotDistancePicker value={distance} onChange={setDistance} />
      <VisualStylePicker value={style} onChange={setStyle} />
      <VisualEffectsPicker value={effects} onChange={setEffects} />
      <output>{effects}</output>
    </>
  )
}
