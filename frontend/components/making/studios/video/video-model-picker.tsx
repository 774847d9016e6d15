/*
 * Shows the cards for choosing a video model and writes the choice to the settings. The
 * capabilities may still be on their way, so the list and the details are built from whatever is
 * there and built again when they arrive.
 */
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { listClipModelChoices } from '@/frontend/lib/making/models/clip-model-choices'
import {
  isKlingVideoEditModel,
  isKlingVideoReferenceModel,
  KLING_V4_MODEL,
} from '@/frontend/lib/making/models/kling'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'
import {
  getVideoModelCapability,
  getVideoResolutionOptions,
  listDurations,
  type VideoModelCapabilities,
} from '@/frontend/lib/making/models/video-capabilities'
import { ModelChoiceCards } from '../model-choice-cards'

export function VideoModelPicker({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const { data: capabilities } = useVideoModelCapabilities()
  // With no model in the settings the default's card is marked, but nothing is written until a
  // person chooses.
  const model = settings.model || KLING_V4_MODEL
  const choices = listClipModelChoices(capabilities).map((choice) => ({
    ...choice,
    label: copy(choice.label),
    detail: modelDetail(choice.value, capabilities, copy),
  }))
  // A model that is not on the list gets a card of its own in front, with its raw id as the label,
  // so the current choice stays visible.
  const isOffered = choices.some(({ value }) => value === model)
  const saved = { value: model, label: model, detail: copy('Saved model selection') }
  return (
    <PromptEditorSection title={copy('Choose a video model')}>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Start here. The model determines available reference types, duration, resolution, and other output controls.',
        )}
      </p>
      <ModelChoiceCards
        name="video-studio-model"
        value={model}
        choices={isOffered ? choices : [saved, ...choices]}
        onChange={(next) => {
          actions.updateModel(next)
          // Switched off with each choice, so it is not carried over to another model.
          actions.updateMotionPreservation(false)
        }}
      />
    </PromptEditorSection>
  )
}

function modelDetail(model: string, capabilities: VideoModelCapabilities | undefined, copy: StudioCopy) {
  // These two kinds work from a given clip and are described by that, so they return before the
  // lengths are looked up.
  if (isKlingVideoReferenceModel(model)) {
    return copy('Create a new shot guided by a 3–15 second reference video · Standard or Pro')
  }
  if (isKlingVideoEditModel(model)) {
    return copy('Edit a source clip while keeping its existing action · Standard or Pro')
  }
  const lengths = listDurations(getVideoModelCapability(model, capabilities))
  // Lengths from 5 to 10 read "5–10"; a single length of 5 is both first and last, and the Set
  // makes it "5" instead of "5–5". This relies on the list being in order.
  const range = [...new Set([lengths[0], lengths.at(-1)])].join('–')
  const resolutions = getVideoResolutionOptions(model, capabilities).map(({ label }) => label)
  // An empty list of resolutions is dropped, so no separator is left at the end.
  return [copy('{0} seconds', range), resolutions.join(', ')].filter(Boolean).join(' · ')
}
