/*
 * Holds the controls that describe how a clip moves, is framed and looks. The sections share no
 * state of their own: each shows values from the same prompt and hands `editPrompt` a function
 * that changes the newest one. Because an edit builds on the newest prompt instead of the rendered
 * one, two quick edits to different fields don't undo each other. Most free texts go through one
 * helper, which takes labels, suggestions and placeholders from the prompt's field definitions.
 */
import { Palette, Trees } from 'lucide-react'
import { angleDescription, CameraChoices } from '@/frontend/components/making/prompt-editor/camera-choices'
import { renderCameraMovement } from '@/frontend/components/making/prompt-fields/camera-movement-preview'
import { ComboboxField } from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { ShotDistancePicker } from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import {
  VisualEffectsPicker,
  VisualStylePicker,
} from '@/frontend/components/making/prompt-fields/visual-choice-cards'
import { VisualChoicePicker } from '@/frontend/components/making/prompt-fields/visual-choice-picker'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CAMERA_MOVEMENT_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import { VIDEO_DIRECTION_OPTIONS } from '@/frontend/lib/making/prompts/direction-options'
import { VIDEO_PROMPT_FIELDS } from '@/frontend/lib/making/prompts/video-fields'
import { DirectionSection } from '../direction-section'
import type { VideoDirectionProps } from './use-video-prompt'

/**
 * The movement is kept as a single value in the prompt; where none is set, the picker gets an
 * empty string. Its label is hidden on screen but still passed on.
 */
export function MovementDirection({ prompt, editPrompt }: VideoDirectionProps) {
  const copy = useStudioCopy()
  return (
    <VisualChoicePicker
      layout="inline"
      hideInlineLabel
      label={copy('Movement')}
      description={copy(
        'Choose how the camera travels. Hover or focus a card to preview it; select one to add it to the shot.',
      )}
      placeholder={VIDEO_DIRECTION_OPTIONS.movement.placeholder}
      options={CAMERA_MOVEMENT_OPTIONS}
      value={prompt.movement ?? ''}
      onChange={(movement) => editPrompt((newest) => ({ ...newest, movement }))}
      renderPreview={renderCameraMovement}
    />
  )
}

export function FramingDirection({ prompt, editPrompt }: VideoDirectionProps) {
  // A prompt may have no camera yet; the empty default lets the controls below read its parts
  // without a check.
  const { camera = {} } = prompt
  // Merges into the newest camera, so setting one part keeps the others. With an angle already
  // chosen, `editCamera({ distance })` leaves the angle in place. If there is no camera yet,
  // spreading `undefined` adds nothing and the changes alone make the new one.
  const editCamera = (changes: typeof camera) =>
    editPrompt((newest) => ({ ...newest, camera: { ...newest.camera, ...changes } }))
  return (
    <>
      <SuggestedTexts
        prompt={prompt}
        editPrompt={editPrompt}
        fields={[
          {
            name: 'secondaryMovement',
            description: text(
              'Extra motion in the scene or camera — wind, moving fabric, gentle handheld sway.',
            ),
          },
          { name: 'pacing', description: text('Rhythm and speed of the shot or edit.') },
        ]}
      />
      <CameraChoices camera={camera} onChange={editCamera} parts={{ angle: angleDescription }} />
      <ShotDistancePicker value={camera.distance ?? ''} onChange={(distance) => editCamera({ distance })} />
    </>
  )
}

/**
 * Style and effects each have two controls on one prompt field: cards to pick from and a text for
 * one's own words. Both show the same value, so a picked style also appears in the text below, and
 * typing there replaces what the cards wrote. Neither control keeps a separate copy that would
 * have to be brought in line.
 */
export function LookDirection({ prompt, editPrompt }: VideoDirectionProps) {
  const copy = useStudioCopy()
  // Passed to each group of suggested texts, so all of them edit the same prompt.
  const direct = { prompt, editPrompt }
  return (
    <>
      <DirectionSection
        icon={<Palette />}
        label={copy('Mood & Style')}
        hint={copy('Overall look and emotional tone.')}
      >
        <Heading
          title={copy('Visual style')}
          description={copy('Choose a look for the video, or describe another style below.')}
        />
        <VisualStylePicker
          value={prompt.style ?? ''}
          onChange={(style) => editPrompt((newest) => ({ ...newest, style }))}
        />
        <SuggestedTexts
          {...direct}
          fields={[
            {
              name: 'style',
              label: text('Other style or custom description'),
              description: text('Use any style name or describe a look in your own words.'),
            },
            { name: 'mood', description: text('Emotional tone — somber, hopeful, ominous.') },
            { name: 'colorGrading', description: text('Color look — teal-orange, muted, monochrome.') },
          ]}
        />
      </DirectionSection>
      <hr className="border-hairline" />
      <DirectionSection
        icon={<Trees />}
        label={copy('Background & Effects')}
        hint={copy('Setting, light, atmosphere, and optional audio notes.')}
      >
        <SuggestedTexts
          {...direct}
          fields={[
            { name: 'background', description: text('Location and setting behind the action.') },
            {
              name: 'lighting',
              description: text('Light quality — golden hour, harsh sun, soft window, neon.'),
            },
          ]}
        />
        <Heading
          title={copy('Effects')}
          description={copy('Add one or more visual effects, or describe your own.')}
        />
        <VisualEffectsPicker
          value={prompt.effects ?? ''}
          onChange={(effects) => editPrompt((newest) => ({ ...newest, effects }))}
        />
        <SuggestedTexts
          {...direct}
          fields={[
            {
              name: 'effects',
              label: text('Other effects or edit combination'),
              description: text('Separate multiple effects with commas.'),
            },
          ]}
        />
      </DirectionSection>
    </>
  )
}

/**
 * Fields that hold plain text directly on the prompt. Each name is used both to look up the
 * field's definition and as the key to read and write, so a new one must exist in both. Angle and
 * distance are absent because they lie one level deeper, under `camera`.
 */
type SuggestedField =
  | 'secondaryMovement'
  | 'pacing'
  | 'style'
  | 'mood'
  | 'colorGrading'
  | 'background'
  | 'lighting'
  | 'effects'

/** Free texts with the suggestions of their fields. */
function SuggestedTexts({
  prompt,
  editPrompt,
  fields,
}: VideoDirectionProps & {
  /**
   * Label and description are English here and are translated when drawn, so callers mark them
   * with `text` and don't translate them first. Without a label the field's own one is used:
   * `mood` takes it from its definition, while `style` brings another.
   */
  fields: readonly { name: SuggestedField; label?: string; description: string }[]
}) {
  const copy = useStudioCopy()
  // The name serves as React key, so it may appear once in a list. It is also the computed key of
  // the edit: typing in `pacing` replaces `pacing` and copies the rest of the newest prompt.
  return fields.map(({ name, label = VIDEO_PROMPT_FIELDS[name].label, description }) => (
    <ComboboxField
      key={name}
      label={copy(label)}
      description={copy(description)}
      options={VIDEO_PROMPT_FIELDS[name].options ?? []}
      placeholder={VIDEO_PROMPT_FIELDS[name].placeholder}
      value={prompt[name] ?? ''}
      onChange={(words) => editPrompt((newest) => ({ ...newest, [name]: words }))}
    />
  ))
}

/**
 * Takes words that are already translated, unlike `SuggestedTexts`, and draws them as they are.
 */
function Heading({ title, description }: { title: string; description: string }) {
  return (
    <div>
      <h5 className="text-ui-13 font-medium">{title}</h5>
      <p className="text-ui-12 text-ink-2">{description}</p>
    </div>
  )
}
