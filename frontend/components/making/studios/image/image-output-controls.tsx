/*
 * Draws the pill menus for shape, quality and image count, and holds no state of its own: it reads
 * the shared image settings and sends a pick straight back through the store's actions. The
 * current model decides which menus appear and which options they carry. The shape menu needs two
 * matching answers, the option list from shapesOf and the chosen value from shapeOf, so their
 * tests on the model must stay in step. Option labels are English until they are translated at
 * render.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import {
  FLUX_ASPECT_RATIOS,
  getEffectiveFluxAspectRatio,
  isFluxModel,
} from '@/frontend/lib/making/models/flux'
import { isGptImageModel, withinGptLimits } from '@/frontend/lib/making/models/gpt-image'
import { getMaxImages, isCurrentImageModel } from '@/frontend/lib/making/models/image-models'
import { EXTENDED_ASPECT_RATIOS, getNanoBananaAspectRatio } from '@/frontend/lib/making/models/nano-banana'
import { type PillOption, PillSelect } from '../pill-select'

/**
 * Ratios serve as their own label, so one string fills both parts.
 */
const named = (values: readonly string[]): PillOption[] => values.map((value) => ({ value, label: value }))

const fluxRatios = named(FLUX_ASPECT_RATIOS)
/**
 * The first entry of the list is dropped and 'auto' takes its place with a translatable label.
 * This leans on the order of EXTENDED_ASPECT_RATIOS: a real ratio moved to the front would vanish
 * from the menu.
 */
const nanoRatios = [{ value: 'auto', label: text('Auto') }, ...named(EXTENDED_ASPECT_RATIOS.slice(1))]
const otherRatios = named(['16:9', '1:1', '9:16', '4:3', '3:4', '21:9', '9:21'])
/**
 * These values are size names, not ratios; a pick is stored as the image size, and the ratio stays
 * as it was.
 */
const gptSizes = [
  { value: 'auto', label: text('Auto') },
  { value: 'square_hd', label: '1:1 HD' },
  { value: 'square', label: '1:1' },
  { value: 'portrait_4_3', label: '3:4' },
  { value: 'portrait_16_9', label: '9:16' },
  { value: 'landscape_4_3', label: '4:3' },
  { value: 'landscape_16_9', label: '16:9' },
  { value: 'landscape_16_9_hd', label: '16:9 HD' },
  { value: 'landscape_16_9_4k', label: '16:9 4K' },
]

/**
 * Order matters here and in the other lists: the first option is what the menu shows when the
 * stored value is not among them.
 */
const fluxQualities = [
  { value: 'standard', label: text('Fast') },
  { value: 'pro', label: text('Quality') },
]
const gptQualities = [
  { value: 'auto', label: text('Auto') },
  { value: 'low', label: text('Low quality') },
  { value: 'medium', label: text('Med') },
  { value: 'high', label: text('High quality') },
  { value: 'xhigh', label: text('Extra high') },
  { value: 'max', label: text('Maximum') },
]

/** Shape, quality and number of the next pictures, as far as there is a choice. */
export function ImageOutputControls() {
  const store = useImageSettingsContext()
  const copy = useStudioCopy()
  if (!store) return null
  const { settings, actions } = store
  const { model, numImages } = settings
  // Also decides where a picked shape is written: to the image size for GPT models, to the aspect
  // ratio for the others.
  const isGpt = isGptImageModel(model)
  const shapes = shapesOf(settings)
  // Sets the upper end of the count menu; a limit of 4 gives the options 1 to 4. The stored number
  // is clamped for display, so a stored 6 shows as ×4 and a 0 as ×1, while the setting itself
  // changes only on a pick.
  const most = getMaxImages(model)
  const counts = Array.from({ length: most }, (_, index) => String(index + 1))

  return (
    <div className="flex flex-wrap gap-1.5">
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

function shapesOf({ model, imageSize }: ImageGenerationSettings): PillOption[] {
  if (isFluxModel(model)) return fluxRatios
  if (!isGptImageModel(model)) return model.includes('nano-banana-3') ? nanoRatios : otherRatios
  // The same limits are applied in shapeOf, so the label here and the value chosen there describe
  // one size.
  const size = withinGptLimits(imageSize)
  if (typeof size === 'string') return gptSizes
  // A size given as width and height matches no preset, so it gets an entry of its own: 1200 by
  // 800 after the limits reads 1200×800. Without that entry the menu would fall back to 'auto'.
  return [...gptSizes, { value: ownSize, label: `${size.width}×${size.height}` }]
}

/** Typed in pixels among the other settings. */
const ownSize = 'custom'

function shapeOf(settings: ImageGenerationSettings): string {
  const { model, imageSize } = settings
  if (isFluxModel(model)) return getEffectiveFluxAspectRatio(settings)
  if (model.includes('nano-banana-3')) return getNanoBananaAspectRatio(settings)
  // The remaining models show the stored ratio as it is; one that is missing from their list is
  // replaced for display by amongOptions.
  if (!isGptImageModel(model)) return settings.aspectRatio
  const size = withinGptLimits(imageSize)
  return typeof size === 'string' ? size : ownSize
}

/** What was chosen for another model may not be offered here; the first option stands in. */
const amongOptions = (options: PillOption[], value: string) =>
  options.some((option) => option.value === value) ? value : (options[0]?.value ?? '')

/**
 * Makes new options and leaves the shared lists in English, so a change of language takes effect
 * at the next render. Values pass through untouched because the settings store them.
 */
const translated = (options: PillOption[], copy: (english: string) => string) =>
  options.map(({ value, label }) => ({ value, label: copy(label) }))
