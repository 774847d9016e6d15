/*
 * Opens the settings stores of a dialog, lets settings left by an earlier dialog flow into them,
 * and subscribes the component to each store.
 */
import { useEffect, useState } from 'react'
import { revokeImageSettingsBlobUrls } from '@/frontend/lib/making/generation-settings/image-inputs'
import { useSettings } from '@/frontend/lib/making/generation-settings/settings-store'
import { openDialogSettings } from './dialog-settings'
import { type LeftSettings, takeUp } from './take-up'

export type DialogStores = ReturnType<typeof useDialogSettings>

/** The settings of this opening, by medium. */
export function useDialogSettings(opening: Parameters<typeof openDialogSettings>[0], left?: LeftSettings) {
  // The initializer runs at mount, so a later change of `opening` or `left` has no effect on these
  // stores.
  const [sources] = useState(() => {
    const settings = openDialogSettings(opening)
    if (left) takeUp(settings, left, opening)
    return settings
  })
  const stores = {
    image: useSettings(sources.image),
    video: useSettings(sources.video),
    audio: useSettings(sources.audio),
    text: useSettings(sources.text),
    upscale: useSettings(sources.upscale),
  }

  // Reads the image store at unmount, so the settings handed over are the last ones, not those of
  // the first render.
  useEffect(() => () => revokeImageSettingsBlobUrls(sources.image.read()), [sources])
  return stores
}
