/*
 * Parses a GLB file and shows it in a given element with three.js. The content is centred and
 * scaled to a fixed size, then placed in a lit scene with a shadow on the ground. An animation
 * loop updates the controls on each frame but draws only when the view has changed. The caller
 * owns the returned handle and must call dispose, which stops the loop and frees what was made for
 * the view.
 */
import {
  AmbientLight,
  Box3,
  DirectionalLight,
  Group,
  Mesh,
  NeutralToneMapping,
  type Object3D,
  PCFShadowMap,
  PerspectiveCamera,
  PMREMGenerator,
  Scene,
  Texture,
  Timer,
  Vector3,
  WebGLRenderer,
} from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { RoomEnvironment } from 'three/addons/environments/RoomEnvironment.js'
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js'
import { contactShadow } from './contact-shadow'
import { makeMatte, materialsOf } from './matte'

export interface ModelView {
  turn: (isTurning: boolean) => void
  dispose: () => void
}

/** From corner to corner: however a model was measured, it fills the view and stays inside. */
const modelSize = 1.6

/** Shows the content of a GLB file in a box, under a soft light. People turn, move and enlarge it. */
export async function openModelView(box: HTMLElement, file: ArrayBuffer): Promise<ModelView> {
  // Parsing comes first, so a file that cannot be read rejects before a WebGL context exists.
  const { scene: content } = await new GLTFLoader().parseAsync(file, '')
  const renderer = new WebGLRenderer({ antialias: true, alpha: true })
  renderer.toneMapping = NeutralToneMapping
  renderer.shadowMap.enabled = true
  renderer.shadowMap.type = PCFShadowMap
  // Neither the model nor the light moves.
  renderer.shadowMap.autoUpdate = false
  // With automatic updates off, this asks for the shadow map to be drawn once, on the next render.
  renderer.shadowMap.needsUpdate = true
  renderer.setPixelRatio(Math.min(devicePixelRatio, 2))

  const scene = litScene(renderer)
  const { model, ground } = centred(content)
  scene.add(model)
  scene.add(contactShadow(renderer, model, ground, modelSize * 1.6))

  const camera = new PerspectiveCamera(40, 1, 0.05, 50)
  camera.position.set(1.5, 1.1, 1.5)
  const controls = new OrbitControls(camera, renderer.domElement)
  Object.assign(controls, { minDistance: 0.85, maxDistance: 10, autoRotateSpeed: 0.9 })

  let isStale = true
  const timer = new Timer()
  const fit = () => {
    const { clientWidth, clientHeight } = box
    // A hidden box measures 0, which would give a useless aspect; the last good size stays until
    // the box shows again.
    if (!clientWidth || !clientHeight) return
    renderer.setSize(clientWidth, clientHeight)
    camera.aspect = clientWidth / clientHeight
    camera.updateProjectionMatrix()
    isStale = true
  }
  const sizes = new ResizeObserver(fit)
  sizes.observe(box)
  box.append(renderer.domElement)
  fit()
  renderer.setAnimationLoop((time) => {
    timer.update(time)
    // A model that stands still costs nothing.
    if (controls.update(timer.getDelta()) || isStale) renderer.render(scene, camera)
    isStale = false
  })
  return {
    turn(isTurning) {
      // Turning makes controls.update report a change, and that keeps the frames coming.
      controls.autoRotate = isTurning
    },
    dispose() {
      // The loop stops first, so no frame is drawn with resources that are already released.
      renderer.setAnimationLoop(null)
      sizes.disconnect()
      controls.dispose()
      scene.traverse(release)
      renderer.dispose()
      // Browsers keep only a few contexts, and would else wait for the next tidying.
      renderer.forceContextLoss()
      renderer.domElement.remove()
    },
  }
}

function litScene(renderer: WebGLRenderer): Scene {
  const scene = new Scene()
  const room = new PMREMGenerator(renderer)
  scene.environment = room.fromScene(new RoomEnvironment(), 0.04).texture
  scene.environmentIntensity = 0.15
  // Frees the generator's working resources; the finished environment texture stays in use.
  room.dispose()

  const key = new DirectionalLight('white', 0.65 * Math.PI)
  key.position.set(3.5, 6, 2.5)
  key.castShadow = true
  key.shadow.mapSize.set(1024, 1024)
  key.shadow.normalBias = 0.02
  // A shadow area 3 units wide and high, enough for a model whose diagonal is 1.6.
  Object.assign(key.shadow.camera, { left: -1.5, right: 1.5, top: 1.5, bottom: -1.5 })
  const fill = new DirectionalLight('white', 0.3 * Math.PI)
  fill.position.set(-3, 2, -2)
  scene.add(new AmbientLight('white', 0.45 * Math.PI), key, fill)
  return scene
}

/** The model around the middle of the view, and how high the ground lies. */
function centred(content: Object3D): { model: Group; ground: number } {
  makeMatte(content)
  content.traverse((part) => {
    part.castShadow = true
    part.receiveShadow = true
  })
  const bounds = new Box3().setFromObject(content)
  const size = bounds.getSize(new Vector3())
  // A model of 3 by 4 by 12 has a diagonal of 13, so the scale is about 0.123 and the ground lies
  // near -0.246. An empty or pointlike model has length 0 and is divided by 1 instead.
  const scale = modelSize / (size.length() || 1)
  const model = new Group()
  model.add(content)
  // The shift is in the file's own units; the group around it scales the shift along with the
  // content.
  content.position.sub(bounds.getCenter(new Vector3()))
  model.scale.setScalar(scale)
  return { model, ground: (-size.y / 2) * scale }
}

function release(part: Object3D) {
  if (!(part instanceof Mesh)) return
  part.geometry.dispose()
  for (const material of materialsOf(part)) {
    // Textures sit in various properties of a material, and disposing the material does not free
    // them.
    for (const value of Object.values(material)) if (value instanceof Texture) value.dispose()
    material.dispose()
  }
}
