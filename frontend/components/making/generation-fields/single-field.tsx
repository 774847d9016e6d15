import type { AnyStore, FieldBlock } from '@/frontend/lib/making/generation-fields/generation-field'
import {
  useAudioSettingsContext,
  useImageSettingsContext,
  useVideoSettingsContext,
} from '@/frontend/lib/making/generation-settings/settings-providers'
import { FieldBlockView } from './field-block'
import { useFieldForm } from './use-field-registry'

/** For places that show one block by itself: empty where the model doesn't know it, or the form is for another medium. */
function singleField<Store extends AnyStore>(useStore: () => Store | null) {
  return function SingleField({ block }: { block: FieldBlock<Store> }) {
    const store = useStore()
    const form = useFieldForm()
    if (!store || !block.shows(store.settings, form)) return null
    return <FieldBlockView block={block} store={store} form={form} />
  }
}

export const ImageField = singleField(useImageSettingsContext)
export const VideoField = singleField(useVideoSettingsContext)
export const AudioField = singleField(useAudioSettingsContext)
