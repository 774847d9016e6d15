/*
 * Opens one settings source per medium on mount and subscribes the component to all five.
 */
import { useEffect, useState } from 'react'
import { revokeImageSettingsBlobUrls } from '@/frontend/lib/generation-settings/image-inputs'
import { useSettings } from '@/frontend/lib/generation-settings/settings-store'
import { openDialogSettings } from './dialog-settings'

export type DialogStores = ReturnType<typeof useDialogSettings>

/** The settings of this opening, by medium. */
export function useDialogSettings(opening: Parameters<typeof openDialogSettings>[0]) {
  // The initialiser runs on mount only, so a later change of opening has no effect.
  const [sources] = useState(() => openDialogSettings(opening))
  const stores = {
    image: useSettings(sources.image),
    video: useSettings(sources.video),
    audio: useSettings(sources.audio),
    text: useSettings(sources.text),
    upscale: useSettings(sources.upscale),
  }

  // Reads the image settings at cleanup, so pictures added since mounting are covered too.
  useEffect(() => () => revokeImageSettingsBlobUrls(sources.image.read()), [sources])
  return stores
}
