/*
 * Sets up renderer, camera, controls, members and handles around one canvas, and returns the few
 * functions that steer them. Changes come in through `show`, go to the members first and then to
 * the handles, and end in a redraw that is put off to the next frame. Shadows are drawn anew only
 * when asked for, so whatever moves an object has to go through `moved` or set the flag itself.
 * Aborting the signal takes everything down.
 */
import {
  Box3,
  Color,
  DirectionalLight,
  GridHelper,
  Group,
  HemisphereLight,
  PerspectiveCamera,
  Raycaster,
  Scene,
  Sphere,
  Vector3,
  WebGLRenderer,
} from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { leadByKeys } from '@/frontend/components/media/viewers-3d/lead-by-keys'
import { createStageModelLoader } from '@/frontend/components/media/viewers-3d/stage-models'
import { openTurningPoint } from '@/frontend/components/media/viewers-3d/turning-point'
import { text } from '@/frontend/lib/language/text'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import type { SceneLayoutObject } from '@/frontend/lib/sets/building/layout-document'
import { layoutFov } from '@/frontend/lib/sets/building/layout-objects'
import { applyAtlasCamera, applyLens, givenLens, toAtlasCamera } from './layout-camera'
import { type HandleReports, LayoutHandles, type ShownHandles } from './layout-handles'
import { LayoutMembers, type ModelsStatus } from './layout-members'
import { type PreparedLayoutViews, prepareViews } from './prepare-views'

export interface ShownLayout extends ShownHandles {
  objects: readonly SceneLayoutObject[]
}

export interface LayoutReports extends HandleReports {
  onModelsStatus: (status: ModelsStatus) => void
}

/** What people see of a layout, for whoever leads it. */
export interface LayoutView {
  show: (shown: ShownLayout) => void
  /** From where it looks. */
  camera: () => AtlasCamera
  /** Brings an object into the middle, or all. */
  frame: (id?: string) => void
  /** Looks through a camera of the layout. Its frame stays, also in a view of another shape. */
  preview: (camera: AtlasCamera) => void
  capture: (cameras: readonly AtlasCamera[]) => Promise<PreparedLayoutViews>
  /** Asks anew for the models that could not be loaded. */
  retryModels: () => void
}

interface LayoutViewOptions {
  /** Ends the view. */
  signal: AbortSignal
  /** The graphics memory is gone, and the view has to be opened anew. */
  onLost: () => void
  reports: () => LayoutReports
}

/** Shows a layout in a box. It draws only what has changed, and nothing while the box has no size. */
export function openLayoutView(
  box: HTMLElement,
  canvas: HTMLCanvasElement,
  { signal, onLost, reports }: LayoutViewOptions,
): LayoutView {
  const renderer = new WebGLRenderer({ canvas, antialias: true, preserveDrawingBuffer: true })
  renderer.shadowMap.enabled = true
  const camera = new PerspectiveCamera(layoutFov, 16 / 9, 0.05, 200)
  camera.position.set(7, 5, 9)
  const orbit = new OrbitControls(camera, canvas)
  orbit.target.set(0, 1, 0)
  orbit.update()
  leadByKeys(orbit, canvas)
  const { scene, sun, guides } = buildScene()

  let frame = 0
  const redraw = () => {
    // A frame number other than 0 means a drawing is already due, so many changes before it cost
    // one drawing.
    frame ||= requestAnimationFrame(() => {
      frame = 0
      if (box.clientWidth && box.clientHeight) renderer.render(scene, camera)
    })
  }
  // For changes to objects. Camera movements call `redraw` alone and keep the shadows as they are.
  const moved = () => {
    sun.shadow.needsUpdate = true
    redraw()
  }
  const members = new LayoutMembers(createStageModelLoader(signal), () => {
    reports().onModelsStatus(members.status)
    moved()
  })
  scene.add(members.group)
  orbit.addEventListener('change', redraw)
  const turning = openTurningPoint({
    camera,
    controls: orbit,
    // Gives the nearest point on an object along the ray, or undefined if it meets none. Grid and
    // handles are not in this group and so can't be hit.
    meet: ({ from, direction }) =>
      new Raycaster(new Vector3(...from), new Vector3(...direction))
        .intersectObject(members.group)[0]
        ?.point.toArray(),
  })
  const handles = new LayoutHandles({
    camera,
    canvas,
    orbit,
    members,
    signal,
    reports,
    redraw,
    onMove: moved,
  })
  // Among the guides, the handles are hidden together with the grid while pictures are prepared.
  guides.add(handles.guide)

  const fit = () => {
    const { clientWidth: width, clientHeight: height } = box
    if (!width || !height) return
    const lens = givenLens(camera)
    renderer.setPixelRatio(Math.min(devicePixelRatio, 2))
    // A lens stays with the camera from the first preview on, so every later change of size comes
    // this way too.
    if (lens) {
      // The largest size that fits without changing the shape: a lens of 1600 by 800 in a box of
      // 800 by 800 gets a scale of 0.5, and a canvas of 800 by 400.
      const scale = Math.min(width / lens.width, height / lens.height)
      renderer.setSize(lens.width * scale, lens.height * scale)
      applyLens(camera)
    } else {
      renderer.setSize(width, height)
      camera.aspect = width / height
      camera.updateProjectionMatrix()
    }
    // A canvas of another size is empty until it is drawn.
    renderer.render(scene, camera)
  }
  const sizes = new ResizeObserver(fit)
  sizes.observe(box)

  // The signal has removed this listener before the context is given up below, so closing the view
  // doesn't count as losing it.
  canvas.addEventListener('webglcontextlost', onLost, { signal })
  signal.addEventListener('abort', () => {
    cancelAnimationFrame(frame)
    sizes.disconnect()
    orbit.dispose()
    // Frees each member, and has models still on their way released when they arrive.
    members.show([])
    sun.dispose()
    renderer.dispose()
    // Browsers keep only some contexts, and would else hold this one until they next tidy up.
    renderer.forceContextLoss()
  })

  let shownObjects: ShownLayout['objects'] | undefined
  return {
    show({ objects, ...shown }) {
      // Compared by identity: an array changed in place would go unnoticed.
      if (objects !== shownObjects) {
        members.show(objects)
        reports().onModelsStatus(members.status)
        sun.shadow.needsUpdate = true
      }
      shownObjects = objects
      // After the members, because the handles look up the groups and objects of the new layout
      // there.
      handles.show(shown)
      redraw()
    },
    camera: () => toAtlasCamera(camera),
    frame(id) {
      // Without an id, or with an unknown one, this takes in all objects. A model that hasn't
      // loaded has no bounds, and the camera stays.
      const bounds = new Box3().setFromObject(members.placeOf(id) ?? members.group)
      if (bounds.isEmpty()) return
      const { center, radius } = bounds.getBoundingSphere(new Sphere())
      // Half the smaller of the two viewing angles. With 60 degrees and a wide view it is 30, so a
      // radius of 1 gives a distance of 1 / 0.5 * 1.15 = 2.3. In a view half as wide as high it is
      // about 16, and the camera stands further off.
      const narrow = Math.atan(Math.tan((camera.fov * Math.PI) / 360) * Math.min(1, camera.aspect))
      // Keeps the side from which the object is seen; only the distance changes.
      const direction = new Vector3().subVectors(camera.position, orbit.target).normalize()
      camera.position.copy(center).addScaledVector(direction, (radius / Math.sin(narrow)) * 1.15)
      orbit.target.copy(center)
      turning.isGuessed = false
      orbit.update()
      redraw()
    },
    preview(atlas) {
      applyAtlasCamera(camera, atlas)
      // A layout camera names no point to turn around, so one is assumed 3 units ahead of it.
      orbit.target.copy(camera.getWorldDirection(new Vector3())).multiplyScalar(3).add(camera.position)
      turning.isGuessed = true
      fit()
    },
    async capture(cameras) {
      // A failed model stops this as well as one still loading, so no picture lacks an object
      // unnoticed.
      if (members.status !== 'ready') {
        throw new Error(text('Wait for all 3D models to load, or remove unavailable models.'))
      }
      // Every object has a group here, even before its model loads, so no children means an empty
      // layout.
      if (members.group.children.length === 0) throw new Error(text('Add geometry before preparing views.'))
      return prepareViews({ renderer, scene, guides }, cameras)
    },
    retryModels: () => members.retry(),
  }
}

function buildScene() {
  const scene = new Scene()
  scene.background = new Color('#161618')
  const sun = new DirectionalLight('white', 3)
  sun.position.set(5, 8, 4)
  sun.castShadow = true
  sun.shadow.mapSize.set(1024, 1024)
  Object.assign(sun.shadow, { bias: -0.0005, normalBias: 0.04 })
  // Looking around moves no shadow.
  sun.shadow.autoUpdate = false
  // Shadows fall only within this box, 30 units wide and high as seen from the sun and reaching 60
  // units away from it.
  Object.assign(sun.shadow.camera, { left: -15, right: 15, top: 15, bottom: -15, far: 60 })
  const grid = new GridHelper(100, 100, '#404046', '#303036')
  Object.assign(grid.material, { opacity: 0.45, transparent: true })
  // Below zero height, so that it doesn't flicker through surfaces lying exactly there.
  grid.position.y = -0.11
  const guides = new Group().add(grid)
  scene.add(new HemisphereLight('white', '#555555', 3), sun, guides)
  return { scene, sun, guides }
}
