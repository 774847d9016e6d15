/*
 * Works out what the card of a scene shows: a still picture, a video and a line of text. For media
 * the sources are tried in a fixed order, and the first filled address wins.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { Scene } from '@/frontend/lib/records/scene'

/**
 * Uses || and not ??, so that an empty address falls through to the next source as a missing one
 * does.
 */
export function sceneCardImageUrl(scene: Scene): string | undefined {
  return (
    scene.profile_image ||
    firstFilled(scene.storyboard_urls) ||
    firstFilled(scene.storyboard_image_urls?.flat()) ||
    firstFilled(scene.shot_frame_urls)
  )
}

export function sceneCardVideoUrl(scene: Scene): string | undefined {
  return firstFilled(scene.storyboard_videos) || firstFilled(scene.storyboard_video_urls?.flat())
}

/**
 * A missing list counts as empty and gives undefined; [undefined, "b.png"] gives "b.png".
 */
const firstFilled = (urls: readonly string[] = []) => urls.find(Boolean)

/** Its number, and how many characters, places and items it refers to. */
export function sceneDescriptor({ context }: Scene, number: number, copy: StudioCopy): string {
  // Two characters, one place and no items in scene 4 make "Scene 4 · 3 assets"; with none, the
  // name stands alone.
  const assets = context.characters.length + context.places.length + context.items.length
  const name = copy('Scene {0}', number)
  return assets > 0 ? `${name} · ${copy(assets === 1 ? '{0} asset' : '{0} assets', assets)}` : name
}
