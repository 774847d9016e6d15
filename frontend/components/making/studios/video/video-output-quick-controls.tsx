/*
 * Chooses the quick output controls by the model in the settings context. A video reference model
 * gets its own set, other Kling video-to-video models get none, and the rest get length and
 * quality, with a style added for the H3 LoRA model.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { isKlingVideoReferenceModel, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import {
  findLoraPresetByUrl,
  isMinimaxH3LoraModel,
  MINIMAX_H3_LORA_PRESETS,
} from '@/frontend/lib/making/models/minimax-h3'
import { PillSelect } from '../pill-select'
import { ClipLengthSelect, ClipQualitySelect } from './clip-selects'
import { KlingVideoToVideoQuickControls } from './kling-video-to-video-quick-controls'

/** What people change with almost every clip, as far as the model leaves a choice. */
export function VideoOutputQuickControls() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  // Without a store the model counts as empty here, and the check below then renders nothing.
  const model = store?.settings.model ?? ''
  if (isKlingVideoReferenceModel(model)) return <KlingVideoToVideoQuickControls />
  // An edited clip stays as long as it is.
  if (!store || isKlingVideoToVideoModel(model)) return null
  return (
    <>
      <ClipLengthSelect {...store} label={copy('Length')} />
      <ClipQualitySelect {...store} />
      {isMinimaxH3LoraModel(model) && <StyleSelect {...store} />}
    </>
  )
}

/**
 * Marks "no style" in the select, also when the stored address belongs to no known preset.
 */
const noStyle = 'none'

/**
 * The settings hold a style's address and scale, not its id, so the id is found again from the
 * address.
 */
function StyleSelect({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const choose = (id: string) => {
    // An id without a preset gives an empty address and scale 1, which takes the style off. Both
    // are set together, so no scale is left over from another style.
    const { url = '', scale = 1 } = MINIMAX_H3_LORA_PRESETS.find((preset) => preset.id === id) ?? {}
    actions.change((current) => ({ ...current, h3LoraUrl: url, h3LoraScale: scale }))
  }
  return (
    <PillSelect
      label={copy('Style')}
      value={findLoraPresetByUrl(settings.h3LoraUrl)?.id ?? noStyle}
      options={[
        { value: noStyle, label: copy('No style') },
        ...MINIMAX_H3_LORA_PRESETS.map(({ id, label }) => ({ value: id, label })),
      ]}
      onValueChange={choose}
    />
  )
}
