import { join } from 'node:path'
import type { AtlasCamera } from '@/frontend/lib/sets/atlas-camera'
import { draw } from '../making/artists'
import { pathOfOwnFile } from '../media/own-files'
import { sentCameras } from './sent-cameras'
import type { DeepView, SetTask } from './set-task'
import { deepSourceViews } from './source-views'

const mostCameras = 16

/** Shows a set from further cameras. */
export const furtherViews: SetTask<{ source: DeepView; cameras: AtlasCamera[] }> = {
  kind: 'set_camera_views',
  async order(call, owner) {
    const { views, about } = deepSourceViews(call, owner)
    const [source] = views
    const cameras = sentCameras(call.body.targets, mostCameras)
    // The cameras stand beside that of the first view.
    return { price: 'set/camera-views', task: { source, cameras }, about }
  },
  async make({ source, cameras }, work) {
    const { folder, signal, onProgress } = work
    const { world } = source
    const targets = cameras.map((camera, index) => ({
      camera,
      picture: join(folder, `${index}.png`),
      depth: join(folder, `${index}-depth.png`),
    }))
    if (!world) {
      const picture = pathOfOwnFile(work, source.picture)
      const depth = pathOfOwnFile(work, source.depth)
      await draw('shiftView', { picture, depth, camera: source.camera, targets }, signal)
      return { views: targets }
    }
    let taken = 0
    await Promise.all(
      targets.map(async (target) => {
        const { width, height } = target.camera.intrinsics
        await draw('photographWorld', { ...target, world, size: { width, height } }, signal)
        onProgress(++taken / targets.length)
      }),
    )
    return { views: targets.map((target) => ({ ...target, world })) }
  },
}
