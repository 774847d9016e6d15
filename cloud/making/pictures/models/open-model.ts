/*
 * Reads a model from disk into a glTF document, whether it is binary or JSON. The reader from
 * modelFiles comes first, since it holds the decoders for compressed meshes, and is then handed to
 * openModel.
 */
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
  // Outside the try: a missing file rejects, while unreadable content gives a warning and
  // undefined.
  const content = await readFile(path)
  try {
    if (content.toString('latin1', 0, 4) === 'glTF') return await files.readBinary(content)
    return await files.readJSON({ json: JSON.parse(content.toString()) as GLTF.IGLTF, resources: {} })
  } catch (error) {
    console.warn('A model could not be read:', error)
    return undefined
  }
}
