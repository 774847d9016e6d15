import type { GenerationSettingsStore } from '@/frontend/lib/making/generation-settings/settings-store'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { imageSourceOf, soundSourceOf, videoSourceOf } from '@/frontend/lib/making/pick-targets/media-sources'
import {
  countSlots,
  type MediumKind,
  type PickTarget,
  readAddresses,
  slotName,
  withAddress,
} from '@/frontend/lib/making/pick-targets/pick-target'
import { MediaInput, type MediaInputProps } from './media-input'

interface TargetInputProps<Settings> extends Pick<
  MediaInputProps,
  'size' | 'slotLabel' | 'onUpload' | 'uploadingSlot'
> {
  target: PickTarget<Settings>
  store: GenerationSettingsStore<Settings, { change: (edit: (settings: Settings) => Settings) => void }>
  /** Offers the pictures of what the form is for, where that has any. */
  isOwn?: boolean
}

/** What a form's settings hold for one target, with all ways to change it. */
export function TargetInput<Settings>({ target, store, isOwn, ...look }: TargetInputProps<Settings>) {
  const { settings, actions } = store
  const openPicker = usePickerOpener(target.kind, isOwn)
  // A typed address arrives once it has been checked: by then the list may be another one.
  const put = (slot: number, address: string) =>
    actions.change((current) => withAddress(target, current, slot, address))
  return (
    <MediaInput
      {...look}
      kind={target.kind}
      addresses={readAddresses(target, settings)}
      most={countSlots(target, settings)}
      onBrowse={openPicker && ((slot) => openPicker(slotName(target, slot)))}
      onManualInput={put}
      onRemove={(slot) => put(slot, '')}
    />
  )
}

/** Opens the picker of a kind of media; missing where the form has none to choose from. */
function usePickerOpener(kind: MediumKind, isOwn = false) {
  const form = useGenerationContext()
  if (isOwn && kind === 'image' && form.canBrowseEntityImages()) return form.openImageBrowser
  const openers = {
    image: imageSourceOf(form) && form.openUniverseImageBrowser,
    video: videoSourceOf(form) && form.openVideoBrowser,
    audio: soundSourceOf(form) && form.openAudioBrowser,
  }
  return openers[kind] || undefined
}
