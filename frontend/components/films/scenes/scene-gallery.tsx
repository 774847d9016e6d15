/*
 * Shows one kind of a scene's media in the shared gallery and gives it the text from which clips
 * and sounds are made. The media type picks a prompt function, which is called with the scene and
 * its script, and the scene's relationships are then appended.
 */
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { EntityGallery } from '@/frontend/components/worlds/entity-media/entity-gallery'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { useRelationshipContext } from '@/frontend/lib/worlds/relationships/use-relationship-context'
import { sceneAudioPrompt, sceneVideoPrompt } from './scene-prompts'

interface SceneGalleryProps {
  address: SceneAddress
  /**
   * `name` is the title as shown. The prompts use `title` from the record instead.
   */
  scene: Scene & { name: string }
  universeName: string | undefined
  scriptText: string
  /**
   * Comes from the page, so that the gallery shares its state with the header.
   */
  galleries: EntityGalleries
  mediaType: GalleryMediaType
}

/** The pictures, clips or sounds of a scene. Clips and sounds are made of its script and its cast. */
export function SceneGallery({
  address: { universeId, projectId, sceneId },
  scene,
  universeName,
  scriptText,
  galleries,
  mediaType,
}: SceneGalleryProps) {
  const { formatRelationshipContext, appendRelationshipContext } = useRelationshipContext(universeId)
  // Picks the function without calling it. For images it is undefined, which leaves
  // `customContext` undefined as well.
  const prompt = { image: undefined, video: sceneVideoPrompt, audio: sceneAudioPrompt }[mediaType]
  // Formatted for each media type, but used only where there is a prompt to append it to.
  const relationships = formatRelationshipContext({
    sceneContext: scene.context,
    heading: 'SCENE RELATIONSHIPS',
  })
  return (
    <EntityGallery
      entityType="scene"
      entityId={sceneId}
      universeId={universeId}
      projectId={projectId}
      universeName={universeName}
      entity={scene}
      mediaType={mediaType}
      galleries={galleries}
      customContext={prompt && appendRelationshipContext(prompt(scene, scriptText), relationships)}
      // A scene is known by a picture only.
      showProfileOption={mediaType === 'image'}
    />
  )
}
