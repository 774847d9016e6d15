import { useEffect, useState } from 'react'
import { revokeImageSettingsBlobUrls } from '@/frontend/lib/making/generation-settings/image-inputs'
import { useSettings } from '@/frontend/lib/making/generation-settings/settings-store'
import { beginWithFrameOfPage, openDialogSettings, type SetFields } from './dialog-settings'

export type DialogStores = ReturnType<typeof useDialogSettings>

/** The settings of this opening, by medium. */
export function useDialogSettings(opening: Parameters<typeof openDialogSettings>[0], waiting?: SetFields) {
  const [sources] = useState(() => {
    const settings = openDialogSettings(opening)
    if (waiting) {
      settings.image.actions.change(() => waiting.image)
      settings.video.actions.change(() => waiting.video)
      settings.audio.actions.change(() => waiting.audio)
      settings.text.actions.change(() => waiting.text)
      settings.upscale.actions.change(() => waiting.upscale)
      if (opening.type === 'video') beginWithFrameOfPage(settings.video, opening.sceneData)
    }
    return settings
  })
  const stores = {
    image: useSettings(sources.image),
    video: useSettings(sources.video),
    audio: useSettings(sources.audio),
    text: useSettings(sources.text),
    upscale: useSettings(sources.upscale),
  }

  useEffect(() => () => revokeImageSettingsBlobUrls(sources.image.read()), [sources])
  return stores
}
