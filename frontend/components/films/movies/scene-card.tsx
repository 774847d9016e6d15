/*
 * Draws one scene as a poster card that links to the scene, and makes it draggable where the list
 * asks for that. The outer component decides on the drag wrapper and hands the remaining props to
 * the inner one, which takes picture, video and descriptor from the card model.
 */
import { memo } from 'react'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { DraggableCard } from '@/frontend/components/worlds/entity-chrome/draggable-card'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import type { MoveCard } from '@/frontend/components/worlds/entity-chrome/use-card-drag'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import { sceneCardImageUrl, sceneCardVideoUrl, sceneDescriptor } from './scene-card-model'

export interface SceneCardProps {
  scene: Scene
  /** Its place in the list shown. */
  index: number
  /**
   * Falls back to index + 1, so the card at index 0 reads "Scene 1".
   */
  sceneNumber?: number
  /**
   * The memo compares props by identity, so a list that passes a new function at each draw has its
   * cards drawn anew.
   */
  getSlugUrl: (scene: Scene) => string
  enableDragDrop?: boolean
  moveScene?: MoveCard
}

/** A scene of a movie. Where its list allows it, the card can be dragged to another place. */
export const SceneCard = memo(function SceneCard({
  enableDragDrop = false,
  moveScene,
  ...card
}: SceneCardProps) {
  // Both are needed: with the flag but no callback to report a move to, the card is drawn plain.
  return enableDragDrop && moveScene ? (
    <DraggableCard kind="scene" id={card.scene.id} index={card.index} moveCard={moveScene}>
      <SceneCardContent {...card} />
    </DraggableCard>
  ) : (
    <SceneCardContent {...card} />
  )
})

function SceneCardContent({ scene, index, sceneNumber = index + 1, getSlugUrl }: SceneCardProps) {
  const copy = useStudioCopy()
  return (
    <PosterCard
      href={getSlugUrl(scene)}
      prefetch={false}
      title={sceneTitle(scene, copy)}
      descriptor={sceneDescriptor(scene, sceneNumber, copy)}
      imageUrl={sceneCardImageUrl(scene)}
      videoUrl={sceneCardVideoUrl(scene)}
      focalPoint={scene.focal_point}
      ratio={16 / 9}
      emptyLabel={copy('No scene image yet')}
      emptyType="scene"
      overlay={<CardTypeMark type="scene" />}
    />
  )
}
