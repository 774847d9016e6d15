/*
 * Offers the two fields for enlarging a picture: the image to enlarge and the factor. Both hang on
 * the same model test, so they appear and vanish together when another model is chosen.
 */
import { text } from '@/frontend/lib/language/text'
import type { GenerationSettingsStore } from '@/frontend/lib/making/generation-settings/settings-store'
import type { UpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { upscaledImage } from '@/frontend/lib/making/pick-targets/all-targets'
import { type FieldBlock, single } from './generation-field'

/** Settings of pictures hold these as well: there the upscaler is one of the models. */
type UpscaleStore = GenerationSettingsStore<
  UpscalingSettings,
  { updateUpscaleFactor: (factor: number) => void }
>

/**
 * Shared by both fields. Since picture settings use these blocks too, it is this test that keeps
 * them hidden while another picture model is selected.
 */
const isUpscaler = ({ model }: UpscalingSettings) => model === CRYSTAL_UPSCALER_MODEL

export const upscaleFields: readonly FieldBlock<UpscaleStore>[] = [
  single({
    key: 'upscale-image',
    section: 'media',
    shows: isUpscaler,
    label: text('Image to Upscale'),
    hint: text('Select an image to upscale.'),
    isRequired: true,
    control: { kind: 'media', target: upscaledImage },
  }),
  single({
    key: 'upscale-factor',
    section: 'controls',
    shows: isUpscaler,
    label: text('Scale Factor'),
    hint: text('Upscale multiplier (1-6x). Higher = slower.'),
    control: {
      kind: 'slider',
      min: 1,
      max: 6,
      step: 0.5,
      suffix: 'x',
      // A factor that is missing or 0 is shown as 2, because the slider needs a number between 1
      // and 6. This affects the display only: the store keeps its old value until write is called.
      read: ({ upscaleFactor }) => upscaleFactor || 2,
      write: ({ updateUpscaleFactor }, factor) => updateUpscaleFactor(factor),
    },
  }),
]
