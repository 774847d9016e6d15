import type { Scene } from 'three'

interface SharedModel {
  scene: Promise<Scene>
  viewers: number
  stop: AbortController
}

const models = new Map<string, SharedModel>()

/**
 * The model of an address, loaded once for all who look at it: whoever opens a tile large sees it at once. It leaves
 * the memory with its last viewer, and a failed one is asked for anew.
 */
export function shareModel(
  url: string,
  signal: AbortSignal,
  load: (url: string, signal: AbortSignal) => Promise<Scene>,
  release: (scene: Scene) => void,
): Promise<Scene> {
  const stop = new AbortController()
  const model = models.get(url) ?? { scene: load(url, stop.signal), viewers: 0, stop }
  models.set(url, model)
  model.viewers += 1
  signal.addEventListener('abort', () => {
    model.viewers -= 1
    if (model.viewers > 0) return
    models.delete(url)
    model.stop.abort()
    model.scene.then(release, () => {})
  })
  return model.scene
}

/** A model that nobody else sees, for whoever bends it. */
export function loadOwnModel(
  url: string,
  signal: AbortSignal,
  load: (url: string, signal: AbortSignal) => Promise<Scene>,
  release: (scene: Scene) => void,
): Promise<Scene> {
  const scene = load(url, signal)
  signal.addEventListener('abort', () => void scene.then(release, () => {}))
  return scene
}
