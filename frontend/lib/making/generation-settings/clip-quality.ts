import { text } from '@/frontend/lib/language/text'
import { isKlingVideoToVideoModel, KLING_V3_MODEL, KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import type { VideoGenerationSettings } from './video-settings'

interface ClipQuality {
  /** Where the settings keep it. */
  field: 'klingO3Tier' | 'klingV3Tier' | 'seedanceResolution' | 'veo3Resolution'
  options: readonly { value: string; label: string }[]
}

const named = (...values: string[]) => values.map((value) => ({ value, label: value }))

const standardAndPro = [
  { value: 'standard', label: text('Standard') },
  { value: 'pro', label: text('Pro') },
]
const klingQualities = [...standardAndPro, { value: '4k', label: '4K' }]

/** With these a Seedance clip is smaller. */
export const hasSeveralReferences = ({ seedanceReferenceImageUrls }: VideoGenerationSettings) =>
  seedanceReferenceImageUrls.filter((address) => address.trim()).length > 1

/** The qualities that a model offers with the present references; most models leave no choice. */
export function clipQuality(settings: VideoGenerationSettings): ClipQuality | undefined {
  const { model } = settings
  if (isKlingVideoToVideoModel(model)) return { field: 'klingO3Tier', options: standardAndPro }
  if (model === KLING_V4_MODEL) return { field: 'klingO3Tier', options: klingQualities }
  if (model === KLING_V3_MODEL) return { field: 'klingV3Tier', options: klingQualities }
  if (isVeoModel(model)) return { field: 'veo3Resolution', options: named('720p', '1080p') }
  if (!isSeedanceModel(model)) return undefined
  const isSmall = isSeedance25Model(model) || hasSeveralReferences(settings)
  const options = isSmall ? named('480p', '720p') : named('480p', '720p', '1080p')
  return { field: 'seedanceResolution', options }
}

/** What was chosen for another model can't be made, so a lower one is shown. The choice stays for the models that can. */
export function getClipQuality(settings: VideoGenerationSettings): string | undefined {
  const { field, options = [] } = clipQuality(settings) ?? {}
  if (!field || options.some(({ value }) => value === settings[field])) return field && settings[field]
  return field === 'seedanceResolution' ? '720p' : options[0]?.value
}

/** The settings with the quality that is shown, for price and request. */
export function settleClipQuality(settings: VideoGenerationSettings): VideoGenerationSettings {
  const field = clipQuality(settings)?.field
  return field ? { ...settings, [field]: getClipQuality(settings) } : settings
}
