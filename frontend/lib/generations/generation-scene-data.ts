import type { SceneContext } from '@/frontend/lib/scenes/scene'

export interface ShotReference {
  entityType: 'character' | 'place' | 'item'
  imageUrl: string
}

/** What a page knows of the scene, panel or shot that something is made for. */
export interface GenerationSceneData {
  context?: Partial<SceneContext>
  /** A picture that a clip can start from: a panel, a still, the last frame of another clip. */
  currentPanelImageUrl?: string
  imageAspectRatioPrefill?: string
  shotReferencePrefill?: ShotReference[]
  gallery_images?: string[]
  title?: string
}
