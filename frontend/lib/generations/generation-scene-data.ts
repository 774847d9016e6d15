import type { SceneContext } from '@/frontend/lib/scenes/scene'
import type { ReferenceImage } from './frame-references'

/** What a page knows of the scene, panel or shot that something is made for. */
export interface GenerationSceneData {
  context?: Partial<SceneContext>
  /** A picture that a clip can start from: a panel, a still, the last frame of another clip. */
  currentPanelImageUrl?: string
  imageAspectRatioPrefill?: string
  /** Pictures of what the scene or panel must show. */
  shotReferencePrefill?: ReferenceImage[]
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
