import { SparkRenderer, SplatFileType, SplatMesh } from '@sparkjsdev/spark'
import { type Box3, PerspectiveCamera, Scene, Vector3, WebGLRenderer } from 'three'
import { fetchSetJob } from '@/frontend/lib/sets/building/set-requests'
import { findStartCamera, type SplatViewCamera } from '@/frontend/lib/sets/building/start-camera'
import { wait } from '@/frontend/lib/values/wait'
import { fetchSplatBytes } from './spz'

export interface SplatScene {
  renderer: WebGLRenderer
  spark: SparkRenderer
  splat: SplatMesh
  scene: Scene
  camera: PerspectiveCamera
  bounds: Box3
  /** Of a set that was built here, the camera of its first picture. */
  start: SplatViewCamera | undefined
}

/** Milliseconds. */
const longestSearch = 5000

/** Loads a splat and sets up all that draws it, until the signal ends it. */
export async function openSplatScene(
  url: string,
  signal: AbortSignal,
  { isPicture = false } = {},
): Promise<SplatScene> {
  const search = Promise.race([findStartCamera(url, fetchSetJob), wait(longestSearch)])
  const fileBytes = await fetchSplatBytes(url, signal)
  const splat = new SplatMesh({ fileBytes, fileType: SplatFileType.SPZ })
  signal.addEventListener('abort', () => splat.dispose())
  await splat.initialized
  const start = await search
  signal.throwIfAborted()
  // Colours that change with the angle cost much memory and show little.
  splat.maxSh = 0
  // Most splats come upside down. Those of sets are made upright.
  if (!url.includes('/splats/atlas/')) splat.quaternion.set(1, 0, 0, 0)

  // A single picture is to last until it has been copied.
  const renderer = new WebGLRenderer({ alpha: true, preserveDrawingBuffer: isPicture })
  const spark = new SparkRenderer({ renderer, enableLod: false })
  signal.addEventListener('abort', () => {
    spark.dispose()
    renderer.dispose()
    // Browsers keep only some contexts, and would else hold this one until they next tidy up.
    renderer.forceContextLoss()
  })
  const scene = new Scene()
  scene.add(spark, splat)
  splat.updateMatrixWorld()
  const bounds = splat.getBoundingBox(true).applyMatrix4(splat.matrixWorld)
  return { renderer, spark, splat, scene, camera: new PerspectiveCamera(50, 1, 0.01, 1000), bounds, start }
}

/** Looks at the middle of a splat from within its reach, as much higher as `lift` says. Gives that place. */
export function frameSplat({ camera, bounds }: Pick<SplatScene, 'camera' | 'bounds'>, lift: number) {
  const middle = bounds.getCenter(new Vector3())
  const reach = Math.max(bounds.getSize(new Vector3()).length() / 2, 0.5)
  camera.position.set(0.38 * reach, 0.28 * reach + lift, 0.82 * reach).add(middle)
  camera.lookAt(middle)
  return { position: camera.position.toArray(), target: middle.toArray() }
}
