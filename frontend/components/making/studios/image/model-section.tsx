/*
 * Lets a person choose the image model by family. A family may cover several model names, so the
 * stored name is first traced to its family, and the card of that family's text model is marked as
 * chosen. A stored model outside the known families is offered as an extra card, so opening the
 * section does not hide or change it. A pick goes to updateModel in the settings store.
 */
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { publicModelName } from '@/frontend/lib/making/generations/model-names'
import { flux } from '@/frontend/lib/making/models/flux'
import { gptImage } from '@/frontend/lib/making/models/gpt-image'
import { findImageFamily } from '@/frontend/lib/making/models/image-models'
import { nanoBanana } from '@/frontend/lib/making/models/nano-banana'
import { StudioInfoHint } from '../direction-section'
import { type ModelChoice, ModelChoiceCards } from '../model-choice-cards'

/** With references or without, a family is one model to a person. */
export const IMAGE_STUDIO_MODEL_CHOICES: readonly ModelChoice[] = [
  {
    value: nanoBanana.textModel,
    label: nanoBanana.label,
    latest: true,
    detail: text('Fast concept images and reference-guided changes.'),
  },
  {
    value: flux.textModel,
    label: flux.label,
    detail: text('Key art, character images, and carefully framed scenes.'),
  },
  {
    value: gptImage.textModel,
    label: gptImage.label,
    detail: text('High-fidelity images and edits from references.'),
  },
]

/**
 * Prefers the family's label, so variants of one family read alike; a model without a family gets
 * its public name.
 */
export const imageStudioModelLabel = (model: string) =>
  findImageFamily(model)?.label ?? publicModelName(model)

export function ImageModelSection() {
  const copy = useStudioCopy()
  const store = useImageSettingsContext()
  if (!store) return null
  const { model } = store.settings
  // Undefined for a model that belongs to no known family. The information hint is then left out,
  // since its image and reference limits come from the family.
  const family = findImageFamily(model)
  // Built on every render but put in front of the choices only when there is no family. Its value
  // is the stored model name itself, so this card is the one marked as chosen.
  const saved = { value: model, label: imageStudioModelLabel(model), detail: text('Saved model selection') }
  return (
    <PromptEditorSection
      title={copy('Choose an image model')}
      titleAdornment={
        family && (
          <StudioInfoHint
            name={copy('Model information')}
            label={copy(
              '{0} makes up to {1} images at once, guided by up to {2} reference images.',
              family.label,
              family.maxImages,
              family.maxReferences,
            )}
          />
        )
      }
    >
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Start here. The model determines which reference and output controls are available in the following sections.',
        )}
      </p>
      <ModelChoiceCards
        name="image-studio-model"
        value={family?.textModel ?? model}
        onChange={store.actions.updateModel}
        choices={family ? IMAGE_STUDIO_MODEL_CHOICES : [saved, ...IMAGE_STUDIO_MODEL_CHOICES]}
      />
    </PromptEditorSection>
  )
}
