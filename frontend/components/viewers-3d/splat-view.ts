import { SparkRenderer, SplatFileType, SplatMesh } from '@sparkjsdev/spark'
import { type Box3, PerspectiveCamera, Scene, Timer, Vector3, WebGLRenderer } from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { SplatNavigationController } from './splat-navigation'
import { fetchSplatBytes } from './spz'
import { viewAngle } from './view-angle'

interface SplatScene {
  renderer: WebGLRenderer
  spark: SparkRenderer
  scene: Scene
  camera: PerspectiveCamera
  bounds: Box3
}

/** Loads a splat and sets up all that draws it, until the signal ends it. */
export async function openSplatScene(
  url: string,
  signal: AbortSignal,
  onDirty?: () => void,
): Promise<SplatScene> {
  const fileBytes = await fetchSplatBytes(url, signal)
  const splat = new SplatMesh({ fileBytes, fileType: SplatFileType.SPZ })
  signal.addEventListener('abort', () => splat.dispose())
  await splat.initialized
  signal.throwIfAborted()
  // Colours that change with the angle cost much memory and show little.
  splat.maxSh = 0
  // Most splats come upside down. Those of sets are made upright.
  if (!url.includes('/splats/atlas/')) splat.quaternion.set(1, 0, 0, 0)

  // Whoever isn't told of changes draws one picture, which is to last until it has been copied.
  const renderer = new WebGLRenderer({ alpha: true, preserveDrawingBuffer: !onDirty })
  const spark = new SparkRenderer({ renderer, onDirty })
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
  return { renderer, spark, scene, camera: new PerspectiveCamera(50, 1, 0.01, 1000), bounds }
}

/** Looks at the middle of a splat from within its reach, as much higher as `lift` says. */
export function frameSplat({ camera, bounds }: Pick<SplatScene, 'camera' | 'bounds'>, lift: number): Vector3 {
  const middle = bounds.getCenter(new Vector3())
  const reach = Math.max(bounds.getSize(new Vector3()).length() / 2, 0.5)
  camera.position.set(0.38 * reach, 0.28 * reach + lift, 0.82 * reach).add(middle)
  camera.lookAt(middle)
  return middle
}

export interface SplatView {
  navigation: SplatNavigationController
  reset: () => void
}

interface SplatViewOptions {
  /** Ends the view. */
  signal: AbortSignal
  /** The graphics memory is gone, as after a crash of the driver: the view has to be opened anew. */
  onLost: () => void
}

/** Shows the splat of an address in a box, to be looked at and flown through. */
export async function openSplatView(
  box: HTMLElement,
  url: string,
  { signal, onLost }: SplatViewOptions,
): Promise<SplatView> {
  let isStale = true
  const splat = await openSplatScene(url, signal, () => (isStale = true))
  const { renderer, scene, camera } = splat
  const canvas = renderer.domElement
  renderer.setPixelRatio(Math.min(devicePixelRatio, 2))
  const controls = new OrbitControls(camera, canvas)
  controls.addEventListener('change', () => (isStale = true))
  controls.enableDamping = true
  controls.target.copy(frameSplat(splat, 1.65))
  controls.saveState()
  const navigation = new SplatNavigationController(camera, controls, box)

  const fit = () => {
    const { clientWidth, clientHeight } = box
    if (!clientWidth || !clientHeight) return
    renderer.setSize(clientWidth, clientHeight)
    camera.aspect = clientWidth / clientHeight
    camera.fov = viewAngle(50, camera.aspect)
    camera.updateProjectionMatrix()
    isStale = true
  }
  const sizes = new ResizeObserver(fit)
  sizes.observe(box)
  box.append(canvas)
  fit()
  const timer = new Timer()
  renderer.setAnimationLoop((time) => {
    timer.update(time)
    if (controls.enabled) controls.update()
    else if (navigation.move(timer.getDelta())) isStale = true
    if (!isStale) return
    isStale = false
    renderer.render(scene, camera)
  })
  canvas.addEventListener('webglcontextlost', onLost, { signal })
  signal.addEventListener('abort', () => {
    renderer.setAnimationLoop(null)
    sizes.disconnect()
    navigation.dispose()
    controls.dispose()
    canvas.remove()
  })
  return {
    navigation,
    reset: () => controls.reset(),
  }
}
