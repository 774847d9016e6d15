/*
 * Describes the form for upscaling as data: a required picture in the media section and a slider
 * for the factor among the controls. The slider reads from the upscaling store and writes back
 * through its setter.
 */
import type { UpscalingSettingsStore } from '@/frontend/lib/generation-settings/upscaling-settings'
import { text } from '@/frontend/lib/language/text'
import { upscaledImage } from '@/frontend/lib/pick-targets/all-targets'
import { type FieldBlock, single } from './generation-field'

type UpscaleBlock = FieldBlock<UpscalingSettingsStore>

const source: UpscaleBlock = single({
  key: 'upscale-image',
  section: 'media',
  shows: () => true,
  label: text('Image to Upscale'),
  hint: text('Select an image to upscale.'),
  isRequired: true,
  control: { kind: 'media', target: upscaledImage },
})

/**
 * Steps of 0.5 from 1 to 6 give eleven positions.
 */
const scale: UpscaleBlock = single({
  key: 'upscale-factor',
  section: 'controls',
  shows: () => true,
  label: text('Scale Factor'),
  hint: text('Upscale multiplier (1-6x). Higher = slower.'),
  control: {
    kind: 'slider',
    min: 1,
    max: 6,
    step: 0.5,
    suffix: 'x',
    // A factor of 0 or a missing one shows as 2, the same number as the store's default. Only the
    // display falls back; the stored value stays until the slider is moved.
    read: ({ upscaleFactor }) => upscaleFactor || 2,
    write: ({ updateUpscaleFactor }, factor) => updateUpscaleFactor(factor),
  },
})

/** All fields of upscales, in the order in which a form shows them. */
export const upscaleFields: readonly UpscaleBlock[] = [source, scale]
