/*
 * Renders a scene as a poster card, wrapped in a draggable frame when its list permits moving.
 * `SceneCard` chooses between the two forms, and both end in `SceneCardContent`, which derives
 * title, descriptor, image and video from the scene.
 */
import { memo } from 'react'
import { CardTypeMark } from '@/frontend/components/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/entity-chrome/poster-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/scenes/scene'
import { sceneTitle } from '@/frontend/lib/scenes/scene-title'
import { type MoveCard, useCardDrag } from './use-card-drag'
import { sceneCardImageUrl, sceneCardVideoUrl, sceneDescriptor } from './scene-card-model'

export interface SceneCardProps {
  scene: Scene
  /** Its place in the list shown. */
  index: number
  sceneNumber?: number
  /**
   * The card is memoized by shallow comparison, so a new function on each render of the list would
   * make every card render again.
   */
  getSlugUrl: (scene: Scene) => string
  enableDragDrop?: boolean
  /**
   * Needed together with `enableDragDrop`; with only one of them the card stays fixed.
   */
  moveScene?: MoveCard
}

/** A scene of a movie. Where its list allows it, the card can be dragged to another place. */
export const SceneCard = memo(function SceneCard({
  enableDragDrop = false,
  moveScene,
  ...card
}: SceneCardProps) {
  return enableDragDrop && moveScene ? (
    <DraggableSceneCard {...card} moveScene={moveScene} />
  ) : (
    <SceneCardContent {...card} />
  )
})

/**
 * A component of its own because `useCardDrag` is a hook and can't be called conditionally inside
 * `SceneCard`.
 */
function DraggableSceneCard({ moveScene, ...card }: SceneCardProps & { moveScene: MoveCard }) {
  const { isDragged, dragProps } = useCardDrag('scene', card.scene.id, card.index, moveScene)
  // Cards arrive one after another: index 0 starts at once, index 4 after 0.2 seconds.
  return (
    <div
      {...dragProps}
      style={{ animationDelay: `${card.index * 0.05}s` }}
      className={`animate-ws-arrive cursor-move transition-opacity duration-200 motion-reduce:animate-none ${isDragged ? 'opacity-50' : ''}`}
    >
      <SceneCardContent {...card} />
    </div>
  )
}

/**
 * Without a number, the card counts from its place: index 0 becomes scene 1.
 */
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
