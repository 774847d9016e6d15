import { TextureLoader, type Object3D } from 'three'
import { MeshoptDecoder } from 'three/addons/libs/meshopt_decoder.module.js'
import { DRACO_GLTF_CONFIG, DRACOLoader } from 'three/addons/loaders/DRACOLoader.js'
import { GLTFLoader, type GLTFParser } from 'three/addons/loaders/GLTFLoader.js'
import { exchange } from '@/frontend/lib/api/exchange'

/** Their decoders are files of the build, and load with the first model that needs them. */
const loader = new GLTFLoader()
  .setDRACOLoader(new DRACOLoader().setDecoderPath(DRACO_GLTF_CONFIG))
  .setMeshoptDecoder(MeshoptDecoder)
  .register((parser) => {
    if (hasWrittenPictures(parser)) parser.textureLoader = new TextureLoader(parser.options.manager)
    return { name: 'written-pictures' }
  })

/** The content of a GLB file. */
export async function loadModel(url: string, signal: AbortSignal): Promise<Object3D> {
  const answer = await exchange(url, { signal })
  if (!answer.ok) throw new Error(`The model's address answered ${answer.status}.`)
  const { scene } = await loader.parseAsync(await answer.arrayBuffer(), '')
  return scene
}

/** Pictures that stand as `data:` in a model. The page may show these, but not fetch them. */
function hasWrittenPictures({ json }: GLTFParser): boolean {
  const { images = [] } = json as { images?: { uri?: string }[] }
  return images.some(({ uri }) => uri?.startsWith('data:'))
}
