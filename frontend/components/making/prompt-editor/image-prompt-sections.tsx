/*
 * Shows one section of the form for an image prompt, picked by its key. The prompt lives with the
 * caller: sections report either a few changed fields, which are merged here, or a whole new
 * prompt, so it matters which callback a section is given. The camera is nested one level deeper,
 * and its controls return a complete camera that then replaces the old one in the prompt.
 */
import { useId, type ReactNode } from 'react'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { PageLayoutSelect } from '@/frontend/components/making/prompt-fields/page-layout-select'
import { ComboboxField } from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { ShotDistancePicker } from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import {
  VisualEffectsPicker,
  VisualStylePicker,
} from '@/frontend/components/making/prompt-fields/visual-choice-cards'
import { Label } from '@/frontend/components/ui/label'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { IMAGE_DIRECTION_OPTIONS } from '@/frontend/lib/making/prompts/direction-options'
import { IMAGE_PROMPT_FIELDS } from '@/frontend/lib/making/prompts/image-fields'
import type { PromptCamera, StructuredImagePrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { angleDescription, CameraChoices } from './camera-choices'
import { PaletteFields } from './palette-fields'
import { PromptFieldList, type TextKeys } from './prompt-field-list'
import { SceneText } from './scene-text'
import { SubjectsSection } from './subjects-section'

/**
 * Sections with these props must answer with the full prompt; whatever they leave out of it is
 * lost.
 */
interface ImageSectionProps {
  value: StructuredImagePrompt
  onChange: (prompt: StructuredImagePrompt) => void
}

/** One part of a picture's prompt. */
export function ImagePromptSections({ section, ...props }: ImageSectionProps & { section: string }) {
  const { value, onChange } = props
  const copy = useStudioCopy()
  // Merges a partial change over the current prompt. `change({ scene })` replaces the scene and
  // leaves style, subjects and camera as they were.
  const change = (changes: Partial<StructuredImagePrompt>) => onChange({ ...value, ...changes })
  switch (section) {
    case 'direction':
      return (
        <PromptEditorSection title={copy('Creative direction')}>
          <SceneText
            {...IMAGE_PROMPT_FIELDS.scene}
            value={value.scene}
            onChange={(scene) => change({ scene })}
          />
        </PromptEditorSection>
      )
    case 'subjects':
      // Given `change` and not `onChange`, because this section answers with just the list that
      // was edited. Passed on unmerged, that list would take the place of the whole prompt.
      return <SubjectsSection prompt={value} onChange={change} />
    case 'style':
      return <StyleSection {...props} />
    case 'setting':
      return (
        <PromptEditorSection title={copy('Setting & light')}>
          <ImageFields {...props} names={['background', 'lighting']} />
          <PaletteFields colors={value.colorPalette} onChange={(colorPalette) => change({ colorPalette })} />
        </PromptEditorSection>
      )
    // The `camera` key has no case of its own and arrives here, as does any key not named above. A
    // new section therefore needs a case, or it will show the camera.
    default:
      return <ImageCameraSection camera={value.camera} onChange={(camera) => change({ camera })} />
  }
}

/**
 * Binds the list to the image field table. `TextKeys` admits only fields that hold strings, so the
 * color palette or the camera cannot be named here by mistake.
 */
function ImageFields({
  value,
  onChange,
  names,
}: ImageSectionProps & { names: readonly TextKeys<StructuredImagePrompt>[] }) {
  return <PromptFieldList fields={IMAGE_PROMPT_FIELDS} names={names} prompt={value} onChange={onChange} />
}

/**
 * Style and effects each have two controls over one string: a picker and a box for free words.
 * Both read and write the same field, so using one replaces what the other had set, and they
 * cannot drift apart.
 */
function StyleSection({ value, onChange }: ImageSectionProps) {
  const copy = useStudioCopy()
  const layoutId = useId()
  const change = (changes: Partial<StructuredImagePrompt>) => onChange({ ...value, ...changes })
  // The pickers and boxes work on strings, so a field not yet written is shown as empty.
  const { style = '', effects = '' } = value
  return (
    <PromptEditorSection title={copy('Style & mood')}>
      <Intro>{copy('Choose a visual treatment, then add mood and finishing touches.')}</Intro>
      <Heading>{copy('Visual style')}</Heading>
      <VisualStylePicker value={style} onChange={(next) => change({ style: next })} />
      <ComboboxField
        label={copy('Other style or custom description')}
        {...IMAGE_DIRECTION_OPTIONS.style}
        value={style}
        onChange={(next) => change({ style: next })}
      />
      <ImageFields value={value} onChange={onChange} names={['mood', 'composition']} />
      <div className="flex flex-col gap-2">
        <Label htmlFor={layoutId}>{copy('Comic page layout')}</Label>
        <PageLayoutSelect
          id={layoutId}
          value={value.pageLayout}
          onChange={(pageLayout) => change({ pageLayout })}
        />
      </div>
      <hr className="border-hairline" />
      <Heading>{copy('Effects')}</Heading>
      <VisualEffectsPicker value={effects} onChange={(next) => change({ effects: next })} />
      <ComboboxField
        label={copy('Other effects or combination')}
        {...IMAGE_DIRECTION_OPTIONS.effects}
        value={effects}
        onChange={(next) => change({ effects: next })}
      />
    </PromptEditorSection>
  )
}

/**
 * Works on the camera alone, so it can be used without an image prompt around it. Every control
 * spreads the same `camera` before setting its own part, which keeps the others: with an angle
 * stored, picking a distance returns both. With no camera yet, the first choice creates one
 * holding just that part.
 */
export function ImageCameraSection({
  camera = {},
  onChange,
}: {
  camera?: Partial<PromptCamera>
  onChange: (camera: Partial<PromptCamera>) => void
}) {
  const copy = useStudioCopy()
  return (
    <PromptEditorSection title={copy('Camera')}>
      <Intro>{copy('Choose the vantage and distance first. Lens, focus, and exposure are optional.')}</Intro>
      <CameraChoices camera={camera} onChange={onChange} parts={{ angle: angleDescription }} />
      <ShotDistancePicker
        value={camera.distance ?? ''}
        onChange={(distance) => onChange({ ...camera, distance })}
      />
      <Fold summary={copy('Lens, focus & exposure')}>
        <CameraChoices camera={camera} onChange={onChange} parts={lensParts} />
      </Fold>
    </PromptEditorSection>
  )
}

/**
 * The key order sets the order of the cards: lens, focus, F-number, ISO. Standing below the
 * component that reads it is fine, because it is read on render, after the module has finished
 * loading.
 */
const lensParts = {
  lens: text('Shorter lenses show more of the scene.'),
  focus: text('Choose what stays sharp.'),
  fNumber: text('Lower numbers give shallower focus.'),
  iso: text('Higher ISO brightens low light and adds grain.'),
}

const Intro = ({ children }: { children: ReactNode }) => <p className="text-ui-13 text-ink-2">{children}</p>

const Heading = ({ children }: { children: ReactNode }) => (
  <h4 className="text-ui-13 font-semibold">{children}</h4>
)
