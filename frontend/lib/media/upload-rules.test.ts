/*
 * Checks which kind a file is taken for, and which refusal it gets. The kind is found first, then
 * the size is checked, then the extension, so each row shows the first check that fails.
 */
import { expect, test } from 'vitest'
import { MAX_UPLOAD_BYTES, type UploadKind, validateUploadFile } from './upload-rules'

const untyped = 'application/octet-stream'
const mebibyte = 1024 * 1024

// A size equal to the limit passes. A media type outweighs both the expected kind and the name:
// "model.glb" sent as image/png is judged as an image and refused for its extension. An expected
// 3D kind changes only which refusal "mesh.bin" gets.
test.each<[name: string, type: string, size: number, expected: UploadKind | undefined, result: string]>([
  ['Scene.final.MP4', 'video/mp4', MAX_UPLOAD_BYTES, 'image', 'video'],
  ['mesh.glb', untyped, 300 * mebibyte, undefined, 'model_3d'],
  ['room.spz', '', 1, undefined, 'splat_3d'],
  ['rain.webm', 'video/webm', MAX_UPLOAD_BYTES + 1, undefined, 'File too large (max 1024 MB)'],
  ['room.spz', '', 300 * mebibyte, undefined, 'File too large (max 256 MB)'],
  ['mesh.bin', untyped, 1, 'model_3d', 'Unsupported file extension: .bin'],
  ['mesh.bin', untyped, 1, undefined, 'Only image, video, audio, GLB, and SPZ files are allowed'],
  ['model.glb', 'image/png', 1, undefined, 'Unsupported file extension: .glb'],
  ['clip', 'video/mp4', 1, undefined, 'Unsupported file extension: (none)'],
])('%s of type %j with %i bytes, for %s: %s', (name, type, size, expected, result) => {
  const answer = validateUploadFile({ name, type, size }, expected)
  expect(answer.ok ? answer.kind : answer.error).toBe(result)
})
