/*
 * Builds the choices of a clip's model: the options read from the service's response, with two
 * Kling entries put right behind Kling 4.
 */
import { text } from '@/frontend/lib/language/text'
import { KLING_V4_MODEL, KLING_VIDEO_EDIT_MODEL, KLING_VIDEO_REFERENCE_MODEL } from './kling'
import { getVideoModelOptions, type VideoModelCapabilities } from './video-capabilities'

export interface ClipModelChoice {
  value: string
  label: string
  latest: boolean
}

const fromVideo: readonly ClipModelChoice[] = [
  { value: KLING_VIDEO_REFERENCE_MODEL, label: text('Kling 4 · Video reference'), latest: false },
  { value: KLING_VIDEO_EDIT_MODEL, label: text('Kling 4 · Video edit'), latest: false },
]

/** What the service offers, with the two ways in which Kling works from a video beside Kling itself. */
export function listClipModelChoices(response?: VideoModelCapabilities): readonly ClipModelChoice[] {
  // Drops the service's own entries for these two, so that neither is listed twice.
  const offered = getVideoModelOptions(response).filter(
    ({ value }) => !fromVideo.some((choice) => choice.value === value),
  )
  // Without Kling 4, findIndex gives -1, the place becomes 0 and both entries lead.
  const place = offered.findIndex(({ value }) => value === KLING_V4_MODEL) + 1
  return offered.toSpliced(place, 0, ...fromVideo)
}
