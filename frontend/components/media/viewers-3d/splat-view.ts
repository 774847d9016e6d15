import type { SplatMesh } from '@sparkjsdev/spark'
import { type PerspectiveCamera, Scene, Timer, type WebGLRenderer } from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import type { SplatViewCamera } from '@/frontend/lib/sets/building/start-camera'
import type { PickSplat } from '@/frontend/lib/sets/stages/stage-picker'
import type { Pixel, View } from '@/frontend/lib/space/view-ray'
import { sortSplats, type SplatCentres } from './splat-grid'
import { SplatNavigationController } from './splat-navigation'
import { createSplatPainter } from './splat-painter'
import { frameSplat, openSplatScene } from './splat-scene'
import { openTurningPoint } from './turning-point'
import { angleWithin, type Lens, viewAngle } from './view-angle'

/** A splat that is looked at, with all that a stage on it needs. */
export interface SplatView {
  canvas: HTMLCanvasElement
  camera: PerspectiveCamera
  controls: OrbitControls
  navigation: SplatNavigationController
  /** What stands here is part of the set: splats hide it, and it hides splats. */
  scene: Scene
  /** Lies over the set, and is on no picture. */
  guides: Scene
  /** To be called after any change: a view that stands still isn't drawn. */
  redraw: () => void
  /** Called before each drawing, for what follows the camera. */
  prepareDrawing: (() => void) | undefined
  lookFrom: (camera: ViewPoint) => void
  /** The point of the splat that shows there. */
  pick: PickSplat
  /** What is seen now. It stays so, however people look around meanwhile. */
  readView: () => View
  /** From where it is seen, for coming back in a window of any shape. The angle is told only if somebody chose it. */
  readPoint: () => ViewPoint
  /** Gives the way back to how the set is seen now, for whoever borrows the camera. */
  holdView: () => () => void
  /** Where something on the page lies in that view. */
  pixelOf: (place: { clientX: number; clientY: number }) => Pixel
  /** Draws the present view without guides, and gives what is copied of the canvas. A moment later it is empty. */
  takePicture: <Copy>(copy: (canvas: HTMLCanvasElement) => Copy) => Promise<Copy>
  /** How many pixels are drawn for one of the page, as for a picture of a certain width. None: as many as the screen has. */
  setPixelRatio: (ratio?: number) => void
  /** While a film is taken, draws nothing but its pictures, as large as these. The window shows them with bars. */
  setFilmSize: (size?: { width: number; height: number }) => void
  /** Nothing is drawn for a hidden view. */
  setResting: (isResting: boolean) => void
  reset: () => void
}

/** Without an angle, the present one stays. */
export type ViewPoint = Omit<SplatViewCamera, 'fov'> & Partial<Pick<SplatViewCamera, 'fov'>>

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
  const splat = await openSplatScene(url, signal)
  const start: ViewPoint = splat.start ?? frameSplat(splat, 1.65)

  const { renderer, scene, camera } = splat
  const canvas = renderer.domElement
  const guides = new Scene()
  const painter = createSplatPainter(splat, signal, (isPicture) => {
    view.prepareDrawing?.()
    renderer.render(scene, camera)
    if (!isPicture && guides.visible && guides.children.length > 0) drawOver(renderer, guides, camera)
  })
  const controls = new OrbitControls(camera, canvas)
  controls.addEventListener('change', painter.ask)
  controls.enableDamping = true
  // Straight from above, nothing would tell any more which way is up.
  Object.assign(controls, { minPolarAngle: 0.01, maxPolarAngle: Math.PI - 0.01 })
  const navigation = new SplatNavigationController(camera, controls, box)
  const turning = openTurningPoint({ camera, controls, meet: (ray) => view.pick(ray) })

  let lens: Lens | undefined
  let film: { width: number; height: number } | undefined
  const focus = () => {
    camera.fov = lens ? angleWithin(lens, camera.aspect) : viewAngle(50, camera.aspect)
    camera.updateProjectionMatrix()
    painter.ask()
  }
  const fit = () => {
    const { width, height } = film ?? { width: box.clientWidth, height: box.clientHeight }
    if (!width || !height) return
    renderer.setSize(width, height, !film)
    if (film) Object.assign(canvas.style, { width: '100%', height: '100%', objectFit: 'contain' })
    camera.aspect = width / height
    focus()
  }
  const lookFrom = ({ position, target, fov, aspect }: ViewPoint) => {
    // Whatever still swings out would carry the camera on from there.
    controls.enableDamping = false
    controls.update()
    if (fov) lens = { fov, aspect }
    camera.position.fromArray(position)
    controls.target.fromArray(target)
    controls.update()
    controls.enableDamping = true
    turning.isGuessed = true
    focus()
  }
  const sizes = new ResizeObserver(fit)
  sizes.observe(box)
  box.append(canvas)

  const timer = new Timer()
  const tick = (time: number) => {
    timer.update(time)
    if (film) return
    const passed = timer.getDelta()
    if (navigation.isFlying) {
      if (navigation.move(passed)) {
        turning.isGuessed = true
        painter.ask()
      }
    } else {
      // The camera swings out by steps. Where frames are rare, it would go on for a minute.
      const steps = Math.min(Math.max(Math.round(passed * 60), 1), 60)
      for (let step = 0; step < steps; step++) controls.update()
    }
    painter.tick()
  }
  canvas.addEventListener('webglcontextlost', onLost, { signal })
  signal.addEventListener('abort', () => {
    renderer.setAnimationLoop(null)
    sizes.disconnect()
    navigation.dispose()
    controls.dispose()
    canvas.remove()
  })

  let pick: PickSplat | undefined
  const view: SplatView = {
    canvas,
    camera,
    controls,
    navigation,
    scene,
    guides,
    redraw: painter.ask,
    prepareDrawing: undefined,
    lookFrom,
    pick(ray) {
      pick ??= sortSplats(centresOf(splat.splat))
      return pick(ray)
    },
    readView: () => ({
      position: camera.position.toArray(),
      target: controls.target.toArray(),
      fov: camera.fov,
      width: canvas.clientWidth,
      height: canvas.clientHeight,
    }),
    readPoint: () => ({
      position: camera.position.toArray(),
      target: controls.target.toArray(),
      // A set's own lens fits itself to the window.
      fov: lens?.aspect ? undefined : lens?.fov,
    }),
    holdView() {
      const held = { lens, position: camera.position.toArray(), target: controls.target.toArray() }
      return () => {
        lens = held.lens
        lookFrom(held)
      }
    },
    pixelOf({ clientX, clientY }) {
      const { left, top } = canvas.getBoundingClientRect()
      return { x: clientX - left, y: clientY - top }
    },
    takePicture: (copy) => painter.takePicture(() => copy(canvas), Boolean(film)),
    setPixelRatio(ratio = Math.min(devicePixelRatio, 2)) {
      renderer.setPixelRatio(ratio)
      painter.ask()
    },
    setFilmSize(size) {
      film = size
      view.setPixelRatio(size && 1)
      fit()
    },
    setResting: (isResting) => renderer.setAnimationLoop(isResting ? null : tick),
    reset() {
      lens = undefined
      lookFrom(start)
      // Other splats are seen from around their middle.
      turning.isGuessed = Boolean(splat.start)
    },
  }
  view.setPixelRatio()
  fit()
  view.reset()
  view.setResting(false)
  return view
}

function drawOver(renderer: WebGLRenderer, guides: Scene, camera: PerspectiveCamera) {
  renderer.autoClear = false
  renderer.render(guides, camera)
  renderer.autoClear = true
}

/** What can hardly be seen can't be pointed at. */
const faintest = 0.1

function centresOf(splat: SplatMesh): SplatCentres {
  // Its own count is of those that are drawn, which may be fewer.
  const centres = new Float32Array((splat.splats?.getNumSplats() ?? 0) * 4)
  let next = 0
  splat.forEachSplat((_, centre, { x, y, z }, _rotation, opacity) => {
    if (opacity < faintest) return
    centre.applyMatrix4(splat.matrixWorld).toArray(centres, next)
    // Twice as far, a splat can no longer be seen.
    centres[next + 3] = ((x + y + z) * 2) / 3
    next += 4
  })
  return centres.subarray(0, next)
}
