/*
 * Draws further views of a set from cameras that the request sends. The order keeps the first
 * stored source view and passes its world on only if that view belongs to the world. The making
 * then takes one of two ways: a known world is photographed anew from the cameras, and otherwise
 * the source picture is shifted to them with the help of its depth.
 */
import { join } from 'node:path'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import { draw } from '../artists/artists'
import type { World } from '../artists/pictures/sets/photograph-world'
import { pathOfOwnFile } from '../media/own-files'
import { photographAll } from './photograph-all'
import { sentCameras } from './sent-cameras'
import type { DeepView, SetTask } from './set-task'
import { deepSourceViews } from './source-views'

const mostCameras = 16

interface FurtherViewsTask {
  source: DeepView
  /** What it shows, if that can be photographed. */
  world?: World
  cameras: AtlasCamera[]
}

/** Shows a set from further cameras. */
export const furtherViews: SetTask<FurtherViewsTask> = {
  kind: 'set_camera_views',
  async order(call, owner) {
    const { views, world, about } = deepSourceViews(call, owner)
    const [source] = views
    const cameras = sentCameras(call.body.targets, mostCameras)
    // The cameras stand beside that of the first view.
    return {
      price: 'set/camera-views',
      task: { source, cameras, world: source.isInWorld ? world : undefined },
      about,
    }
  },
  async make({ source, world, cameras }, work) {
    // Keeps these views out of the gallery of a place when the job stores them.
    const areForSetOnly = true
    if (world) return { views: await photographAll(world, cameras, work), world, areForSetOnly }
    const targets = cameras.map((camera, index) => ({
      camera,
      picture: join(work.folder, `${index}.png`),
      depth: join(work.folder, `${index}-depth.png`),
    }))
    // Stored views name their files by storage key, so both become paths before they are drawn
    // from.
    const [picture, depth] = [pathOfOwnFile(work, source.picture), pathOfOwnFile(work, source.depth)]
    await draw('shiftView', { picture, depth, camera: source.camera, targets }, work.signal)
    return { views: targets, areForSetOnly }
  },
}
