import { readFile } from 'node:fs/promises'
import { type Document, type GLTF, NodeIO } from '@gltf-transform/core'
import { ALL_EXTENSIONS } from '@gltf-transform/extensions'
import draco from 'draco3d'
import { MeshoptDecoder } from 'three/addons/libs/meshopt_decoder.module.js'

export async function modelFiles(): Promise<NodeIO> {
  return new NodeIO().registerExtensions(ALL_EXTENSIONS).registerDependencies({
    'draco3d.decoder': await draco.createDecoderModule(),
    'meshopt.decoder': MeshoptDecoder,
  })
}

/** Given as bytes, a model can't have further files of this machine read. */
export async function openModel(files: NodeIO, path: string): Promise<Document | undefined> {
  const content = await readFile(path)
  try {
    const isBinary = content.toString('latin1', 0, 4) === 'glTF'
    const model = isBinary
      ? await files.binaryToJSON(content)
      : { json: JSON.parse(content.toString()) as GLTF.IGLTF, resources: {} }
    if (claimedPoints(model.json) > mostClaimed) throw new Error('It claims more points than it can hold.')
    return await files.readJSON(model)
  } catch (error) {
    console.warn('A model could not be read:', error)
    return undefined
  }
}

const mostClaimed = 50_000_000

/** Without numbers of its own, a list of points is as long as it says, and a small file could fill all memory. */
const claimedPoints = ({ accessors = [] }: GLTF.IGLTF): number =>
  accessors.reduce(
    (sum, { bufferView, count }) => (bufferView === undefined ? sum + Math.abs(count) : sum),
    0,
  )
