import {
  DirectionalLight,
  Group,
  HemisphereLight,
  Mesh,
  NeutralToneMapping,
  type Object3D,
  PCFShadowMap,
  Scene,
  SkinnedMesh,
  Texture,
  Vector3,
  WebGLRenderer,
} from 'three'
import { contactShadow } from './contact-shadow'
import { makeMatte, materialsOf } from './matte'
import { modelBounds } from './model-bounds'

/** From corner to corner: however a model was measured, it fills the view and stays inside. */
const modelSize = 1.6

/** What all models are drawn with. */
export function buildStage(): WebGLRenderer {
  const renderer = new WebGLRenderer({ antialias: true, alpha: true })
  renderer.toneMapping = NeutralToneMapping
  renderer.shadowMap.enabled = true
  renderer.shadowMap.type = PCFShadowMap
  renderer.setScissorTest(true)
  return renderer
}

/** A model in the middle of the view, under a soft light, with its shadow on the ground. */
export function stageModel(renderer: WebGLRenderer, content: Object3D): Scene {
  const scene = new Scene()
  const { model, ground } = centred(content)
  scene.add(...lights(), model, contactShadow(renderer, model, ground, modelSize * 1.6))
  return scene
}

function lights() {
  const key = new DirectionalLight('white', 0.65 * Math.PI)
  key.position.set(3.5, 6, 2.5)
  key.castShadow = true
  key.shadow.mapSize.set(1024, 1024)
  key.shadow.normalBias = 0.02
  // Neither the model nor the light moves.
  key.shadow.autoUpdate = false
  key.shadow.needsUpdate = true
  Object.assign(key.shadow.camera, { left: -1.5, right: 1.5, top: 1.5, bottom: -1.5 })
  const fill = new DirectionalLight('white', 0.3 * Math.PI)
  fill.position.set(-3, 2, -2)
  // As in a bright room. Matte models mirror nothing, and a whole room to light them would take seconds to prepare.
  const room = new HemisphereLight('white', '#e5e5e5', 0.75 * Math.PI)
  return [room, key, fill]
}

/** The model around the middle, and how high the ground lies. */
function centred(content: Object3D): { model: Group; ground: number } {
  makeMatte(content)
  content.traverse((part) => {
    part.castShadow = true
    part.receiveShadow = true
  })
  const bounds = modelBounds(content)
  if (bounds.isEmpty()) throw new Error('The model holds nothing to see.')
  const size = bounds.getSize(new Vector3())
  const scale = modelSize / (size.length() || 1)
  const model = new Group()
  model.add(content)
  content.position.sub(bounds.getCenter(new Vector3()))
  model.scale.setScalar(scale)
  return { model, ground: (-size.y / 2) * scale }
}

/** Gives back the graphics memory of all that a scene holds. */
export function releaseScene(scene: Scene) {
  scene.traverse((part) => {
    if (part instanceof DirectionalLight) part.dispose()
    if (!(part instanceof Mesh)) return
    part.geometry.dispose()
    if (part instanceof SkinnedMesh) part.skeleton.dispose()
    for (const material of materialsOf(part)) {
      for (const value of Object.values(material)) if (value instanceof Texture) value.dispose()
      material.dispose()
    }
  })
}
