export const PIXAL3D_MODEL = 'fal-ai/pixal3d'
export const HUNYUAN3D_PRO_MODEL = 'fal-ai/hunyuan-3d/v3.1/pro/image-to-3d'
export const TRIPO_MODEL = 'tripo/v3.5/image-to-model'

export const MODEL_3D_OPTIONS = [
  { value: PIXAL3D_MODEL, label: 'Pixal3D' },
  { value: HUNYUAN3D_PRO_MODEL, label: 'Hunyuan3D Pro' },
  { value: TRIPO_MODEL, label: 'Tripo H3.5' },
]

/** A place's one choice: it builds a splat set and runs no 3D model. */
export const BUILD_SET_OPTION = { value: 'atlas', label: 'Build set' }

/** Any other number of faces costs extra. */
export const HUNYUAN_DEFAULT_FACE_COUNT = 500_000
