import type { SceneContext } from '@/frontend/lib/records/scene'
import type { ReferenceImage } from './frame-references'

/** What a page knows of the scene, panel or shot that something is made for. */
export interface GenerationSceneData {
  context?: Partial<SceneContext>
  /** A picture that a clip can start from: a panel, a still, the last frame of another clip. */
  currentPanelImageUrl?: string
  imageAspectRatioPrefill?: string
  /** Pictures of what the scene or panel must show. */
  shotReferencePrefill?: ReferenceImage[]
  /** The storyboard's direction of the shot. */
  shotMetadataPrefill?: ShotDirection
  /** The visual language of the whole storyboard. */
  artDirection?: string
  gallery_images?: string[]
  /** One list for each panel. */
  storyboard_image_urls?: string[][]
  storyboard_urls?: string[]
  title?: string
  /** The words of the scene; pages have them under one of these names. */
  fullSceneContent?: string
  content?: string
  description?: string
  text?: string
  story?: string
}

/** What a storyboard says of the shot that a picture or clip is made for. */
export interface ShotDirection {
  frame_generation_model?: string
  frame_generation_image_size?: string
  /** Whom the shot shows; missing while nobody has chosen. */
  shot_references?: unknown
  /** In seconds. */
  duration?: number
  mood?: string
  lighting?: string
  movement?: string
  movement_detail?: string
  lens?: string
  action_dialogue?: string
  location_map?: string
  first_frame?: string
  format_mode?: string
  action_timing?: string
  acting?: string
  positive_locks?: string
  camera_mode?: string
}
