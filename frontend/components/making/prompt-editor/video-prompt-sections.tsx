/*
 * Draws the part of a structured video prompt that the section name selects. VideoPromptSections
 * keeps no state: it takes the whole prompt as value and hands a complete new one to onChange
 * after every edit. The scene text and the subjects report partial changes, which are merged
 * first, while the other parts build the whole prompt themselves. Plain text fields go through
 * VideoFields, which ties the shared field table to a list of names. Movement and framing have
 * components of their own, and the settings inside the camera object take one more level of
 * copying.
 */
import { renderCameraMovement } from '@/frontend/components/making/prompt-fields/camera-movement-preview'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { ShotDistancePicker } from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import { VisualChoicePicker } from '@/frontend/components/making/prompt-fields/visual-choice-picker'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CAMERA_MOVEMENT_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { VIDEO_PROMPT_FIELDS } from '@/frontend/lib/making/prompts/video-fields'
import { AdvancedDirectionFields } from './advanced-direction-fields'
import { angleDescription, CameraChoices } from './camera-choices'
import { PromptFieldList, type TextKeys } from './prompt-field-list'
import { SceneText } from './scene-text'
import { SubjectsSection } from './subjects-section'

interface VideoSectionProps {
  value: StructuredVideoPrompt
  onChange: (prompt: StructuredVideoPrompt) => void
}

/** One part of a clip's prompt. */
export function VideoPromptSections({ section, ...props }: VideoSectionProps & { section: string }) {
  // The pair stays together so that the sections below can be given it whole, without the section
  // name.
  const { value, onChange } = props
  const copy = useStudioCopy()
  // Merges into the prompt of the current render. Two calls before the parent renders again would
  // both start from the same value, and the second would drop what the first changed.
  const change = (changes: Partial<StructuredVideoPrompt>) => onChange({ ...value, ...changes })
  switch (section) {
    case 'direction':
      return (
        <PromptEditorSection title={copy('Shot & action')}>
          <SceneText
            {...VIDEO_PROMPT_FIELDS.scene}
            value={value.scene}
            onChange={(scene) => change({ scene })}
          />
          <AdvancedDirectionFields prompt={value} onChange={onChange} />
        </PromptEditorSection>
      )
    case 'subjects':
      // Gets change, not onChange, so it may report just the fields it touched. Passing onChange
      // here would replace the whole prompt with those few fields.
      return <SubjectsSection prompt={value} onChange={change} />
    case 'movement':
      return <MovementSection {...props} />
    case 'framing':
      return <FramingSection {...props} />
    case 'look':
      return (
        <PromptEditorSection title={copy('Look & setting')}>
          <VideoFields
            {...props}
            names={['style', 'mood', 'colorGrading', 'background', 'lighting', 'effects', 'audioNotes']}
          />
        </PromptEditorSection>
      )
    // Catches the advanced part and also any name without a case of its own, so an unknown section
    // shows these fields and not an empty page.
    default:
      return (
        <PromptEditorSection title={copy('Advanced direction')}>
          <AdvancedDirectionFields prompt={value} onChange={onChange} mode="advanced" />
          <hr className="border-hairline" />
          <VideoFields
            {...props}
            names={['activeReferences', 'physics', 'transitions', 'shotDuration', 'notes']}
          />
        </PromptEditorSection>
      )
  }
}

/**
 * The names decide which entries of VIDEO_PROMPT_FIELDS a section shows, so moving a field to
 * another section means moving its name between these lists.
 */
function VideoFields({
  value,
  onChange,
  names,
}: VideoSectionProps & { names: readonly TextKeys<StructuredVideoPrompt>[] }) {
  return <PromptFieldList fields={VIDEO_PROMPT_FIELDS} names={names} prompt={value} onChange={onChange} />
}

/**
 * A prompt without a movement is passed to the picker as an empty string. The choice is stored in
 * the prompt's movement field, beside a copy of everything else.
 */
function MovementSection({ value, onChange }: VideoSectionProps) {
  const copy = useStudioCopy()
  return (
    <PromptEditorSection title={copy('Movement')}>
      <VisualChoicePicker
        layout="inline"
        label={copy('Camera movement')}
        description={copy('Choose how the camera travels. Hover or focus a card to preview it.')}
        placeholder="Slow dolly in"
        options={CAMERA_MOVEMENT_OPTIONS}
        value={value.movement ?? ''}
        onChange={(movement) => onChange({ ...value, movement })}
        renderPreview={renderCameraMovement}
      />
    </PromptEditorSection>
  )
}

function FramingSection({ value, onChange }: VideoSectionProps) {
  const copy = useStudioCopy()
  // A prompt may have no camera yet. The empty object lets the pickers read from it, and the first
  // choice made then stores a real camera in the prompt.
  const { camera = {} } = value
  // Replaces the camera as a whole, so callers must spread the current one, as the distance picker
  // does. Passing only { distance } would erase the angle and the lens settings.
  const changeCamera = (next: typeof camera) => onChange({ ...value, camera: next })
  return (
    <PromptEditorSection title={copy('Framing & pacing')}>
      <VideoFields value={value} onChange={onChange} names={['secondaryMovement', 'pacing']} />
      <CameraChoices camera={camera} onChange={changeCamera} parts={{ angle: angleDescription }} />
      <ShotDistancePicker
        value={camera.distance ?? ''}
        onChange={(distance) => changeCamera({ ...camera, distance })}
      />
      <Fold summary={copy('Lens & focus')}>
        <CameraChoices camera={camera} onChange={changeCamera} parts={lensParts} />
      </Fold>
      <VideoFields value={value} onChange={onChange} names={['framing']} />
    </PromptEditorSection>
  )
}

/**
 * The keys are the camera settings shown inside the fold, each with its explanation. The angle is
 * left out because it stands above the fold with a description of its own.
 */
const lensParts = {
  lens: text('The field of view.'),
  focus: text('What stays sharp.'),
  fNumber: text('Depth of field.'),
  iso: text('Exposure and grain.'),
}
