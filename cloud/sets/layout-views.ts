/*
 * Turns a stored layout and the views its cameras rendered into a priced task. The request is
 * checked against the stored revision first, then its cameras, depth pictures and style, and last
 * the files of the models are looked up. The task holds the world and the cameras, but not the
 * depth pictures, which are measured here and then left behind.
 */
import { text } from '@/frontend/lib/language/text'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import type { LayoutWorld } from '../artists/pictures/sets/layout-world'
import { ownFile, ownPicture } from '../media/own-files'
import { findAsset } from '../media/stored-assets'
import { Refusal } from '../records/refusal'
import { sentRecord, sentSeed, sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import type { Call } from '../requests/family'
import { sentCameras } from './sent-cameras'
import type { SetOrder } from './set-task'
import { readStoredLayout } from './stored-layout'

export interface LayoutTask {
  world: LayoutWorld
  cameras: AtlasCamera[]
}

const mostCameras = 16

/** Reads what is to become of a stored layout, as its cameras see it. */
export async function orderLayoutViews(call: Call, owner: StoredRecord): Promise<SetOrder<LayoutTask>> {
  const { store, body } = call
  const { id, document } = readStoredLayout(store, owner)
  // The sent views were rendered from one revision. With another one stored, they would outline a
  // different layout than the objects read here.
  if (!document || id !== body.scene_revision) {
    throw new Refusal(409, text('The layout has changed. Prepare its views again.'))
  }
  if (document.objects.length === 0) throw new Refusal(422, text('Add geometry before preparing views.'))
  // Anything but a list becomes an empty one, which sentCameras refuses because it wants at least
  // one camera.
  const sent = (Array.isArray(body.rendered_views) ? body.rendered_views : []).map(sentRecord)
  const cameras = sentCameras(
    sent.map(({ camera }) => camera),
    mostCameras,
  )
  for (const [index, { depth_png: depth }] of sent.entries()) {
    const { width, height } = await ownPicture(call, sentText(depth))
    const lens = cameras[index]?.intrinsics
    // Pictures and cameras belong together by index. A picture 50 wide for a camera of 192 is
    // refused.
    if (width !== lens?.width || height !== lens.height) {
      throw new Refusal(422, 'A depth picture has another size than its camera says.')
    }
  }
  const style = findAsset(store, body.style_image_id)
  // Sending no style is fine, but an id that finds nothing is refused rather than dropped.
  if (body.style_image_id && !style) {
    throw new Refusal(422, text('The style reference no longer exists. Choose another one.'))
  }
  const objects = await Promise.all(
    document.objects.map(async ({ url, ...object }) => ({
      ...object,
      model: object.kind === 'model' && url ? await ownFile(call, url) : undefined,
    })),
  )
  const world: LayoutWorld = {
    objects,
    direction: sentText(body.prompt),
    style: style && (await ownPicture(call, style.url)).key,
    seed: sentSeed(body.seed),
  }
  return { price: 'set/scene-views', task: { world, cameras }, about: { scene_revision: id } }
}
