import { useEffect, useMemo, useState } from 'react'
import { withShownChoices } from '@/frontend/lib/generation-fields/shown-choices'
import { revokeImageSettingsBlobUrls } from '@/frontend/lib/generation-settings/image-inputs'
import { useSettings } from '@/frontend/lib/generation-settings/settings-store'
import type { FormType, SettingsSnapshot } from '@/frontend/lib/generations/settings-snapshot'
import { openDialogSettings } from './dialog-settings'

/** The settings of this opening, and those of the medium that its form shows. */
export function useDialogSettings(formType: FormType, opening: Parameters<typeof openDialogSettings>[0]) {
  const [sources] = useState(() => openDialogSettings(opening))
  const stores = {
    image: useSettings(sources.image),
    video: useSettings(sources.video),
    audio: useSettings(sources.audio),
    text: useSettings(sources.text),
    upscale: useSettings(sources.upscale),
  }
  const { type, entityType, purpose, sceneData } = opening
  const { settings } = stores[formType]
  const snapshot = useMemo(
    () => snapshotOf(formType, withShownChoices(formType, settings, { entityType, purpose })),
    [formType, settings, entityType, purpose],
  )

  const startFrame = type === 'video' ? sceneData?.currentPanelImageUrl : undefined
  useEffect(() => {
    // The last frame of another clip arrives when the dialog is open already.
    if (startFrame) sources.video.actions.updateStartFrame(startFrame)
  }, [startFrame, sources])

  useEffect(() => () => revokeImageSettingsBlobUrls(sources.image.read()), [sources])
  return { stores, snapshot }
}

/** Each type has its own settings, which the compiler can't follow through a table of stores. */
function snapshotOf(type: FormType, settings: SettingsSnapshot['settings']): SettingsSnapshot {
  const snapshot: object = { type, settings }
  return snapshot as SettingsSnapshot
}
