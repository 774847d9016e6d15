/*
 * Two pill selects for a clip's length and quality, both drawn from what the current model offers.
 * Each hides itself when there is nothing to choose, and each writes through `actions.change` with
 * a function of the current settings.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  getClipLength,
  hasKlingShots,
  withClipLength,
} from '@/frontend/lib/making/generation-settings/clip-length'
import { clipQuality, getClipQuality } from '@/frontend/lib/making/generation-settings/clip-quality'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'
import { getVideoDurationOptions } from '@/frontend/lib/making/models/video-capabilities'
import { PillSelect } from '../pill-select'

export function ClipLengthSelect({ settings, actions, label }: VideoSettingsStore & { label: string }) {
  const copy = useStudioCopy()
  const { data: capabilities } = useVideoModelCapabilities()
  // Made a string because the offered values are strings, and `includes` compares strictly.
  const length = String(getClipLength(settings, capabilities))
  const offered = getVideoDurationOptions(settings.model, capabilities).map(({ value }) => value)
  // Kling shots fix the length, so it is shown but can't be changed here.
  const isFixed = hasKlingShots(settings)
  // A current length that the model doesn't offer is put first, so the select can still show it: 7
  // with 5 and 10 on offer gives 7, 5, 10.
  const lengths = offered.includes(length) ? offered : [length, ...offered]
  if (lengths.length < 2) return null
  return (
    <PillSelect
      label={label}
      value={length}
      disabled={isFixed}
      options={lengths.map((value) => ({ value, label: value === 'auto' ? copy('Auto') : `${value}s` }))}
      onValueChange={(value) =>
        actions.change((current) => withClipLength(current, value === 'auto' ? value : Number(value)))
      }
    />
  )
}

export function ClipQualitySelect({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const quality = clipQuality(settings)
  if (!quality) return null
  // `field` names the setting that holds the quality, so one select can serve models that keep it
  // in different places.
  const { field, options } = quality
  return (
    <PillSelect
      label={copy('Quality')}
      value={getClipQuality(settings) ?? ''}
      options={options.map(({ value, label }) => ({ value, label: copy(label) }))}
      onValueChange={(value) => actions.change((current) => ({ ...current, [field]: value }))}
    />
  )
}
