import { useEffect } from 'react'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { listClipModelChoices } from '@/frontend/lib/making/models/clip-model-choices'
import { KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'

/** Takes another model for one that is no longer offered. */
export function useOfferedClipModel({ settings: { model }, actions: { updateModel } }: VideoSettingsStore) {
  const { data: capabilities, isPending } = useVideoModelCapabilities()
  const isOffered = listClipModelChoices(capabilities).some(({ value }) => value === model)
  // Until the service has sent its list, a newer model only seems to be missing.
  const isGone = !isOffered && !isPending
  useEffect(() => {
    if (isGone) updateModel(KLING_V4_MODEL)
  }, [isGone, updateModel])
}
