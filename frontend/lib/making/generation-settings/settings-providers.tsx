/*
 * Hands the settings store of each medium down to the form fields below it through React context.
 * One factory makes a provider and a matching hook per medium: the provider passes on the store it
 * is given or creates one, and the hook reads the nearest. `useSettingsStores` gathers all media
 * for fields that serve more than one.
 */
import { createContext, type ReactNode, useContext } from 'react'
import type { TextSettingsStore } from './text-settings'
import { useTextGenerationSettings } from './text-settings'
import type { UpscalingSettingsStore } from './upscaling-settings'
import { type AudioSettingsStore, useAudioGenerationSettings } from './use-audio-settings'
import { type ImageSettingsStore, useImageGenerationSettings } from './use-image-settings'
import { useVideoGenerationSettings, type VideoSettingsStore } from './use-video-settings'

interface ProviderProps<Store> {
  /** The store of whoever owns the form. Without one, the fields below get a store of their own. */
  existingHookState?: Store
  /**
   * Counts only when the provider makes its own store; audio and text ignore it.
   */
  entityType?: string
  children: ReactNode
}

/** One medium's store for all fields below, read as null where there is none. */
function settingsProvider<Store>(useOwnStore: (entityType?: string) => Store) {
  const Context = createContext<Store | null>(null)

  // A component of its own, because a hook can't be called conditionally: the store is created
  // only when this one is rendered.
  function OwnStore({ entityType, children }: ProviderProps<Store>) {
    return <Context value={useOwnStore(entityType)}>{children}</Context>
  }

  function Provider(props: ProviderProps<Store>) {
    const { existingHookState, children } = props
    // Going from a given store to none, or back, changes the component at this place, so React
    // mounts the children anew and their local state is lost.
    return existingHookState ? (
      <Context value={existingHookState}>{children}</Context>
    ) : (
      <OwnStore {...props} />
    )
  }

  return [Provider, () => useContext(Context)] as const
}

export const [ImageSettingsProvider, useImageSettingsContext] = settingsProvider<ImageSettingsStore>(
  (entityType) => useImageGenerationSettings(entityType),
)

export const [VideoSettingsProvider, useVideoSettingsContext] =
  settingsProvider<VideoSettingsStore>(useVideoGenerationSettings)

export const [AudioSettingsProvider, useAudioSettingsContext] = settingsProvider<AudioSettingsStore>(() =>
  useAudioGenerationSettings(),
)

export const [TextSettingsProvider, useTextSettingsContext] = settingsProvider<TextSettingsStore>(() =>
  useTextGenerationSettings(),
)

export const [UpscalingProvider, useUpscalingContext] = settingsProvider<UpscalingSettingsStore>(() => {
  // Thrown while `OwnStore` renders, so a provider that was given a store never gets here.
  throw new Error('UpscalingProvider requires existingHookState')
})

/** The stores around a form's fields, by medium. */
export function useSettingsStores() {
  // Each hook runs on every call, in the same order; a medium without a provider above gives null.
  return {
    image: useImageSettingsContext(),
    video: useVideoSettingsContext(),
    audio: useAudioSettingsContext(),
    text: useTextSettingsContext(),
    upscale: useUpscalingContext(),
  }
}
