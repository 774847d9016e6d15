export const KLING_V4_MODEL = 'kling-v4'
export const KLING_V3_MODEL = 'kling-v3'
export const KLING_VIDEO_EDIT_MODEL = 'kling/v4/video-to-video/edit'
/** Makes a new clip from pictures of style and characters, or follows an existing video. */
export const KLING_VIDEO_REFERENCE_MODEL = 'kling/v4/reference-to-video'

/** The generation before Kling 4 named every mode apart. */
const isO3Model = (model: string, mode: string) => model.includes('kling-video/o3/') && model.includes(mode)

export function isKlingV4Model(model: string): boolean {
  return model === KLING_V4_MODEL
}

export function isKlingVideoEditModel(model: string): boolean {
  return model === KLING_VIDEO_EDIT_MODEL || isO3Model(model, 'video-to-video/edit')
}

export function isKlingVideoReferenceModel(model: string): boolean {
  return model === KLING_VIDEO_REFERENCE_MODEL || isO3Model(model, 'video-to-video/reference')
}

export function isKlingVideoToVideoModel(model: string): boolean {
  return isKlingVideoEditModel(model) || isKlingVideoReferenceModel(model)
}

export function isKlingReferenceToVideoModel(model: string): boolean {
  return (
    model === KLING_VIDEO_REFERENCE_MODEL ||
    (isO3Model(model, 'reference-to-video') && !model.includes('video-to-video'))
  )
}
