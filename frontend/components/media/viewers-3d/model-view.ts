import { DirectionalLight, PerspectiveCamera, type Scene, Timer, type WebGLRenderer } from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { isBreak, work } from './breaks'
import { leadByKeys } from './lead-by-keys'
import { loadModel } from './load-model'
import { buildStage, releaseScene, stageModel } from './model-stage'
import { PosableSkeleton } from './posable-skeleton'
import { isPreparing, prepareInTurn, prepareNext } from './preparation-queue'
import { prepareDrawing } from './prepare-drawing'
import { loadOwnModel, shareModel } from './shared-models'
import { viewAngle } from './view-angle'

export interface ModelView {
  turn: (isTurning: boolean) => void
  reset: () => void
  /** Names of the joints that can be bent, if the view was opened for that. */
  joints: readonly string[]
  /** Bends one joint by so many degrees. */
  pose: (joint: string | undefined, degrees: number) => void
  showSkeleton: (isShown: boolean) => void
}

interface ModelViewOptions {
  /** One that is looked at, in contrast to a tile among others. */
  isLarge: boolean
  /** Its joints are to be bent. */
  isPosable?: boolean
  /** Ends the view. */
  signal: AbortSignal
  /** The graphics memory is gone, as after a crash of the driver: the view has to be opened anew. */
  onLost: () => void
}

interface OpenView extends ModelViewOptions {
  canvas: HTMLCanvasElement
  scene: Scene
  camera: PerspectiveCamera
  controls: OrbitControls
  /** Has moved since it was drawn. */
  isStale: boolean
  /** How many times in a row its drawing took long. */
  slowDrawings: number
}

/**
 * Browsers drop the oldest of more than sixteen drawing contexts. So there is one for all models, and each is copied
 * from it into a canvas of its own, which keeps its last picture for as long as it stands.
 */
let stage: WebGLRenderer | undefined
let farewell: ReturnType<typeof setTimeout> | undefined
/** All who look at a model or wait for one. */
const visitors = new Set<ModelViewOptions>()
const views = new Set<OpenView>()
const timer = new Timer()
/** Seconds. */
const longestStep = 0.1
/** Milliseconds. A tile that takes longer several times in a row stands still from then on. */
const longestDrawing = 16
const mostSlowDrawings = 3

/** Shows the model of an address on a canvas. */
export async function openModelView(
  canvas: HTMLCanvasElement,
  url: string,
  options: ModelViewOptions,
): Promise<ModelView> {
  const { isLarge, isPosable, signal } = options
  const present = enterStage(options)
  const load = async (address: string, stop: AbortSignal) => {
    const content = await loadModel(address, stop)
    return prepareInTurn(address, async () => {
      stop.throwIfAborted()
      const scene = stageModel(present, content)
      await prepareDrawing(present, scene)
      return scene
    })
  }
  const loaded = (isPosable ? loadOwnModel : shareModel)(url, signal, load, releaseScene)
  if (isLarge) prepareNext(url)
  const scene = await loaded
  signal.throwIfAborted()

  const camera = new PerspectiveCamera(40, 1, 0.05, 50)
  camera.position.set(1.5, 1.1, 1.5)
  // A tile leaves the pointer to what it lies on, and the wheel to the page.
  const controls = new OrbitControls(camera, isLarge ? canvas : null)
  const reach = { minDistance: 0.85, maxDistance: 10 }
  // Damping would go on turning a tile that is to stand still.
  Object.assign(controls, { ...reach, autoRotateSpeed: 0.9, enableDamping: isLarge })
  if (isLarge) leadByKeys(controls, canvas)
  const view = { ...options, canvas, scene, camera, controls, isStale: false, slowDrawings: 0 }
  controls.addEventListener('change', () => (view.isStale = true))
  const skeleton = isPosable ? new PosableSkeleton(scene) : undefined
  work(() => draw(present, view))
  views.add(view)
  signal.addEventListener('abort', () => {
    views.delete(view)
    skeleton?.dispose()
    if (isLarge) controls.dispose()
    // Tiles need no board as large as a window.
    if (isLarge) present.setSize(1, 1, false)
  })
  return {
    turn(isTurning) {
      controls.autoRotate = isTurning
    },
    reset: () => controls.reset(),
    joints: skeleton?.joints ?? [],
    pose(joint, degrees) {
      skeleton?.pose(joint, degrees)
      for (const part of scene.children) {
        if (part instanceof DirectionalLight) part.shadow.needsUpdate = true
      }
      view.isStale = true
    },
    showSkeleton(isShown) {
      skeleton?.show(isShown)
      view.isStale = true
    },
  }
}

function enterStage(visitor: ModelViewOptions): WebGLRenderer {
  const { signal } = visitor
  signal.throwIfAborted()
  clearTimeout(farewell)
  if (!stage) {
    const built = buildStage()
    stage = built
    built.setAnimationLoop(drawViews)
    built.domElement.addEventListener('webglcontextlost', () => {
      if (stage !== built) return
      stage = undefined
      for (const { onLost } of visitors) onLost()
    })
  }
  visitors.add(visitor)
  signal.addEventListener('abort', () => {
    visitors.delete(visitor)
    // Whoever goes from one model to the next finds the lights still on.
    if (visitors.size === 0) farewell = setTimeout(leaveStage, 3000)
  })
  return stage
}

function leaveStage() {
  if (!stage) return
  const renderer = stage
  stage = undefined
  renderer.setAnimationLoop(null)
  renderer.dispose()
  // Browsers would else keep the context until they next tidy up.
  renderer.forceContextLoss()
}

function drawViews(time: number) {
  if (!stage || isBreak()) return
  const present = stage
  timer.update(time)
  // After a break, models go on from where they stood.
  const passed = Math.min(timer.getDelta(), longestStep)
  const all = [...views].filter(({ isLarge, canvas }) => !isLarge || isInWindow(canvas))
  // Beneath a model that is looked at large, the tiles rest.
  const isOneLarge = all.some(({ isLarge }) => isLarge)
  if (!isOneLarge && isPreparing()) return
  for (const view of all) {
    if (view.isLarge !== isOneLarge) continue
    view.controls.update(passed)
    if (!view.isStale && fits(view.canvas)) continue
    const isSlow = work(() => draw(present, view)) > longestDrawing
    view.slowDrawings = isSlow ? view.slowDrawings + 1 : 0
    if (!view.isLarge && view.slowDrawings >= mostSlowDrawings) view.controls.autoRotate = false
  }
}

function draw(renderer: WebGLRenderer, view: OpenView) {
  const { canvas, scene, camera } = view
  view.isStale = false
  const { width, height } = sizeOf(canvas)
  if (!width || !height) return
  if (!fits(canvas)) Object.assign(canvas, { width, height })
  camera.aspect = width / height
  camera.fov = viewAngle(40, camera.aspect)
  camera.updateProjectionMatrix()
  const { domElement: board } = renderer
  if (board.width < width || board.height < height) {
    renderer.setSize(Math.max(board.width, width), Math.max(board.height, height), false)
  }
  renderer.setViewport(0, 0, width, height)
  renderer.setScissor(0, 0, width, height)
  renderer.render(scene, camera)
  const paper = canvas.getContext('2d')
  paper?.clearRect(0, 0, width, height)
  // The board counts from below.
  paper?.drawImage(board, 0, board.height - height, width, height, 0, 0, width, height)
}

/** One that was scrolled away needs no drawing. */
function isInWindow(canvas: HTMLCanvasElement): boolean {
  const { top, bottom } = canvas.getBoundingClientRect()
  return bottom > 0 && top < innerHeight
}

function sizeOf({ clientWidth, clientHeight }: HTMLCanvasElement) {
  const density = Math.min(devicePixelRatio, 2)
  return { width: Math.round(clientWidth * density), height: Math.round(clientHeight * density) }
}

function fits(canvas: HTMLCanvasElement): boolean {
  const { width, height } = sizeOf(canvas)
  return canvas.width === width && canvas.height === height
}
