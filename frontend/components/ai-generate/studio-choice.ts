import { isTextType, type TextGenerationType } from '@/frontend/lib/generations/generation-request'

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

/** A result that went on to another studio, by what is to become of it. */
export interface HandOffs {
  edit?: string
  upscale?: string
  video?: string
  videoEdit?: string
  videoUpscale?: string
}

interface Opening {
  type: DialogType
  purpose?: string
  handOffs: HandOffs
  /** An empty address counts: the dialog opens on the studio all the same. */
  prefillEditSourceUrl?: string
  prefillVideoEditSourceUrl?: string
  prefillVideoUpscaleSourceUrl?: string
}

/** What is being made now: a picture may have gone on to become a clip. */
export function effectiveType(type: DialogType, { video, upscale }: HandOffs): DialogType {
  if (type !== 'image') return type
  if (video !== undefined) return 'video'
  return upscale === undefined ? type : 'upscale'
}

export function chooseStudio(opening: Opening): StudioName {
  const { purpose, handOffs } = opening
  const type = effectiveType(opening.type, handOffs)
  if (type === 'image') {
    if (purpose === 'gallery_3d') return 'model3D'
    return (handOffs.edit ?? opening.prefillEditSourceUrl) === undefined ? 'image' : 'imageEdit'
  }
  if (type === 'video') {
    if ((handOffs.videoEdit ?? opening.prefillVideoEditSourceUrl) !== undefined) return 'videoEdit'
    const upscale = handOffs.videoUpscale ?? opening.prefillVideoUpscaleSourceUrl
    return upscale === undefined ? 'video' : 'videoUpscale'
  }
  if (type === 'upscale') return 'imageUpscale'
  return isTextType(type) ? 'text' : 'audio'
}
