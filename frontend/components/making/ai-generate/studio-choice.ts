import { isTextType, type TextGenerationType } from '@/frontend/lib/making/generations/generation-request'

export type StudioName =
  | 'model3D'
  | 'imageEdit'
  | 'image'
  | 'imageUpscale'
  | 'videoEdit'
  | 'videoUpscale'
  | 'video'
  | 'audio'
  | 'text'

export type DialogType = 'image' | 'video' | 'audio' | 'upscale' | TextGenerationType

/** A result that went on to another studio. */
export interface HandOff {
  studio: keyof typeof madeFromResults
  source: string
  /** Puts back what the studio before had, where both work with the same settings. */
  restore?: () => void
}

/** What the studios make that go on from a result. */
const madeFromResults = {
  imageEdit: 'image',
  imageUpscale: 'upscale',
  model3D: 'image',
  video: 'video',
  videoEdit: 'video',
  videoUpscale: 'video',
} satisfies Partial<Record<StudioName, DialogType>>

/** What is being made now: a picture may have gone on to become a clip. */
export const effectiveType = (type: DialogType, handOff?: HandOff): DialogType =>
  handOff ? madeFromResults[handOff.studio] : type

interface Opening {
  type: DialogType
  purpose?: string
  /** An empty address counts: the dialog opens on the studio all the same. */
  prefillEditSourceUrl?: string
  prefillVideoEditSourceUrl?: string
  prefillVideoUpscaleSourceUrl?: string
}

/** The studio that a dialog opens on. */
export function chooseStudio(opening: Opening): StudioName {
  const { type, purpose } = opening
  if (type === 'image') {
    if (purpose === 'gallery_3d') return 'model3D'
    return opening.prefillEditSourceUrl === undefined ? 'image' : 'imageEdit'
  }
  if (type === 'video') {
    if (opening.prefillVideoEditSourceUrl !== undefined) return 'videoEdit'
    return opening.prefillVideoUpscaleSourceUrl === undefined ? 'video' : 'videoUpscale'
  }
  if (type === 'upscale') return 'imageUpscale'
  return isTextType(type) ? 'text' : 'audio'
}
