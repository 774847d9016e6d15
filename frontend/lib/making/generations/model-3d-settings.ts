import { RETIRED_HUNYUAN_MODEL } from '@/frontend/lib/making/generation-settings/image-rules'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { HUNYUAN3D_PRO_MODEL, PIXAL3D_MODEL } from '@/frontend/lib/making/models/models-3d'

/** Kept in settings that a workflow has stored; the model has its own values for what is missing. */
const pixal3dFields = [
  'seed',
  'resolution',
  'ssGuidanceStrength',
  'ssGuidanceRescale',
  'ssSamplingSteps',
  'ssRescaleT',
  'shapeSlatGuidanceStrength',
  'shapeSlatGuidanceRescale',
  'shapeSlatSamplingSteps',
  'shapeSlatRescaleT',
  'texSlatGuidanceStrength',
  'texSlatGuidanceRescale',
  'texSlatSamplingSteps',
  'texSlatRescaleT',
  'meshScale',
  'maxNumTokens',
  'decimationTarget',
  'textureSize',
  'remesh',
]

/** The options of a 3D model, by the names that its provider reads. */
export function build3DSettings(
  model: string,
  settings?: Partial<ImageGenerationSettings>,
): Record<string, unknown> {
  if (!settings) return {}
  if (model === PIXAL3D_MODEL) {
    return Object.fromEntries(pixal3dFields.map((field) => [wireName(field), Reflect.get(settings, field)]))
  }
  return [HUNYUAN3D_PRO_MODEL, RETIRED_HUNYUAN_MODEL].includes(model) ? hunyuanSettings(settings) : {}
}

const wireName = (field: string) => field.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`)

function hunyuanSettings(settings: Partial<ImageGenerationSettings>) {
  const { hunyuanGenerateType = 'Normal' } = settings
  return {
    generate_type: hunyuanGenerateType,
    // A bare shape has no surface to shade.
    enable_pbr: hunyuanGenerateType !== 'Geometry' && settings.hunyuanEnablePbr,
    face_count: settings.hunyuanFaceCount,
    back_image_url: settings.hunyuanBackImageUrl,
    left_image_url: settings.hunyuanLeftImageUrl,
    right_image_url: settings.hunyuanRightImageUrl,
    top_image_url: settings.hunyuanTopImageUrl,
    bottom_image_url: settings.hunyuanBottomImageUrl,
    left_front_image_url: settings.hunyuanLeftFrontImageUrl,
    right_front_image_url: settings.hunyuanRightFrontImageUrl,
    seed: settings.seed,
  }
}
