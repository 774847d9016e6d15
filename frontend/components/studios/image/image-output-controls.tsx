/*
 * Offers the output choices for the next image as a row of small selects that read and write the
 * image settings store. The current model steers the rest: it decides which shapes are listed,
 * which setting holds the chosen shape, and whether quality and number appear. Option lists are
 * constants with English labels, translated while rendering. A stored value that the current list
 * lacks is replaced by the first option for display.
 */
import type { ImageGenerationSettings } from '@/frontend/lib/generation-settings/image-settings'
import { useImageSettingsContext } from '@/frontend/lib/generation-settings/settings-providers'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { getEffectiveFluxAspectRatio, isFluxModel } from '@/frontend/lib/models/flux'
import { isGptImageModel } from '@/frontend/lib/models/gpt-image'
import {
  findImageFamily,
  getMaxImages,
  IMAGE_MODEL_OPTIONS,
  isCurrentImageModel,
} from '@/frontend/lib/models/image-models'
import { type PillOption, PillSelect } from '../pill-select'

/**
 * For values that are their own label, such as '16:9'.
 */
const named = (values: readonly string[]): PillOption[] => values.map((value) => ({ value, label: value }))

const fluxRatios = named(['21:9', '2:1', '16:9', '3:2', '4:3', '1:1', '3:4', '2:3', '9:16', '1:2'])
const nanoRatios = [
  { value: 'auto', label: text('Auto') },
  ...named(['21:9', '16:9', '3:2', '4:3', '5:4', '1:1', '4:5', '3:4', '2:3', '9:16']),
]
const otherRatios = named(['16:9', '1:1', '9:16', '4:3', '3:4', '21:9', '9:21'])
/**
 * These values are size names rather than ratios. They are kept in imageSize, while the other
 * lists feed aspectRatio, so the two kinds must not be mixed.
 */
const gptSizes = [
  { value: 'auto', label: text('Auto') },
  { value: 'square_hd', label: '1:1 HD' },
  { value: 'square', label: '1:1' },
  { value: 'portrait_4_3', label: '3:4' },
  { value: 'portrait_16_9', label: '9:16' },
  { value: 'landscape_4_3', label: '4:3' },
  { value: 'landscape_16_9', label: '16:9' },
]

/**
 * Labels are only marked with text() here, because the copy function comes from a hook and exists
 * only during rendering; translated() applies it later.
 */
const fluxQualities = [
  { value: 'standard', label: text('Fast') },
  { value: 'pro', label: text('Quality') },
]
const gptQualities = [
  { value: 'auto', label: text('Auto') },
  { value: 'low', label: text('Low') },
  { value: 'medium', label: text('Med') },
  { value: 'high', label: text('High') },
]

/** Model, shape, quality and number of the next pictures, as far as there is a choice. */
export function ImageOutputControls() {
  const store = useImageSettingsContext()
  const copy = useStudioCopy()
  // The return has to stay below both hooks, as React needs the same hooks to run on every render.
  if (!store) return null
  const { settings, actions } = store
  const { model, numImages } = settings
  // Chooses the setter for the shape. It must agree with shapeOf, which reads imageSize for these
  // models and aspectRatio or a value derived from the settings for the others.
  const isGpt = isGptImageModel(model)
  const shapes = shapesOf(model)
  const most = getMaxImages(model)
  // Select values are strings, so the numbers are turned into text here and back on change. If
  // most is 4, the list is '1' to '4'; a stored 6 shows as '4' and a stored 0 as '1'.
  const counts = Array.from({ length: most }, (_, index) => String(index + 1))

  return (
    <div className="flex flex-wrap gap-1.5">
      <PillSelect
        label={copy('Model')}
        value={findImageFamily(model)?.textModel ?? ''}
        options={IMAGE_MODEL_OPTIONS}
        onValueChange={actions.updateModel}
      />
      <PillSelect
        label={copy('Aspect ratio')}
        value={amongOptions(shapes, shapeOf(settings))}
        options={translated(shapes, copy)}
        onValueChange={isGpt ? actions.updateImageSize : actions.updateAspectRatio}
      />
      {isFluxModel(model) && (
        <PillSelect
          label={copy('Quality')}
          value={amongOptions(fluxQualities, settings.flux2Quality)}
          options={translated(fluxQualities, copy)}
          onValueChange={actions.updateFlux2Quality}
        />
      )}
      {isGpt && (
        <PillSelect
          label={copy('Quality')}
          value={amongOptions(gptQualities, settings.gptImage2Quality)}
          options={translated(gptQualities, copy)}
          onValueChange={actions.updateGptImage2Quality}
        />
      )}
      {isCurrentImageModel(model) && (
        <PillSelect
          label={copy('Number of images')}
          value={String(Math.min(most, Math.max(1, numImages)))}
          options={counts.map((value) => ({ value, label: `×${value}` }))}
          onValueChange={(count) => actions.updateNumImages(Number(count))}
        />
      )}
    </div>
  )
}

/**
 * The checks run in order, and the last one is a substring test, so any remaining model whose id
 * contains 'nano-banana-3' gets the list with the automatic ratio.
 */
function shapesOf(model: string): PillOption[] {
  if (isGptImageModel(model)) return gptSizes
  if (isFluxModel(model)) return fluxRatios
  return model.includes('nano-banana-3') ? nanoRatios : otherRatios
}

function shapeOf(settings: ImageGenerationSettings): string {
  const { model, imageSize, aspectRatio } = settings
  // imageSize need not be a string. The empty string matches no option, so amongOptions then shows
  // 'auto', the first of gptSizes.
  if (isGptImageModel(model)) return typeof imageSize === 'string' ? imageSize : ''
  return isFluxModel(model) ? getEffectiveFluxAspectRatio(settings) : aspectRatio
}

/** What was chosen for another model may not be offered here; the first option stands in. */
const amongOptions = (options: PillOption[], value: string) =>
  options.some((option) => option.value === value) ? value : (options[0]?.value ?? '')

/**
 * Only labels are translated; values stay untouched because they are what the store receives.
 */
const translated = (options: PillOption[], copy: (english: string) => string) =>
  options.map(({ value, label }) => ({ value, label: copy(label) }))
