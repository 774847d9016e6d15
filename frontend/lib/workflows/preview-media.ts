/*
 * Decides by a node's kind which viewer its results need, looking at the stored media type or the
 * address only for libraries and 3D models.
 */
import { detect3DKind } from '../media/detect-3d-kind'
import type { WorkflowMediaType } from './media-words'
import { getAssetNodeMediaType } from './ports'
import { getPrimaryAssetUrl, type WorkflowNodeData } from './workflow-graph'

export type PreviewMediaType = Exclude<WorkflowMediaType, 'text'>

/** As what the media of a node are shown below its card. Some kinds show none. */
export function getPreviewMediaType(
  data: WorkflowNodeData,
  entityType: string,
): PreviewMediaType | undefined {
  switch (data.kind) {
    case 'image':
    case 'image_upscale':
      return 'image'
    case 'video':
    case 'video_merge':
    case 'lip_sync':
    case 'video_sound':
    case 'veed_subtitles':
    case 'video_upscaler':
      return 'video'
    case 'audio':
    case 'voice':
    case 'video_to_audio':
      return 'audio'
    case 'asset':
    case 'image_asset':
    case 'video_asset':
    case 'audio_asset': {
      const word = getAssetNodeMediaType(data)
      // Words have no preview, so a library told to hold text is shown as pictures.
      return word === 'text' ? 'image' : word
    }
    case 'model_3d':
    case 'model_3d_asset': {
      const { mediaType } = data
      // A stored 3D format wins. Otherwise the address is examined, with splat suggested for
      // places and glb for everything else.
      if (mediaType === 'glb' || mediaType === 'splat') return mediaType
      return detect3DKind(getPrimaryAssetUrl(data), entityType === 'place' ? 'splat' : 'glb')
    }
    // Prompts, notes, texts and masks end here.
    default:
      return undefined
  }
}
