/*
 * Tests what a node receives from the nodes linked into it, and what its card says about it.
 * `testGraph` builds each graph from node data and links such as 'note > film:prompt', where the
 * part after the colon names the port and may be missing. The cases follow texts and addresses
 * through the links, then check the choice of reference pictures, the image model that results
 * from it, and the wording of the card.
 */
import { expect, test } from 'vitest'
import { collectNodeInputs, collectPortInputs, collectUpstreamMediaUrls } from './node-inputs'
import { getNodeContentPreview, getNodeModelLine } from './node-summary'
import { applyImageModelSwitching, getReferenceImages } from './reference-images'
import { findNode, testGraph } from './test-workflow'
import type { WorkflowNodeData } from './workflow-graph'

const tove = '/images/tove.png'
const lamp = '/images/lamp.png'

test('a node is handed everything once, in the order of its links', () => {
  const graph = testGraph(
    {
      note: { kind: 'note', prompt: 'At night' },
      prompt: { kind: 'prompt', prompt: ' At night ' },
      made: { kind: 'image', prompt: 'Draw her', outputText: 'Tove', assetUrls: [tove, lamp] },
      library: { kind: 'image_asset', assetUrls: [lamp] },
      film: { kind: 'video' },
    },
    'note > film:prompt',
    'made > film:start_image',
    'library > film:end_image',
    'prompt > film',
  )
  // The lamp arrives from two nodes and 'At night' from two others, once with spaces around it;
  // each is kept once, at its first place. 'Tove' replaces 'Draw her', because written output goes
  // before the prompt.
  expect(collectNodeInputs('film', graph)).toEqual({
    assetUrls: [tove, lamp],
    textBlocks: ['At night', 'Tove'],
  })
  expect(collectPortInputs('film', ['end_image'], graph).assetUrls).toEqual([lamp])
  // The link from `prompt` names no port, so its text comes through only when unnamed links are
  // let in. Without them just the library is left, and it has no words.
  expect(collectPortInputs('film', ['end_image'], graph, true).textBlocks).toEqual(['At night'])
  expect(collectPortInputs('film', ['end_image'], graph).textBlocks).toEqual([])
})

test('a 3D model takes a file that nobody can name for a picture', () => {
  const graph = testGraph(
    { files: { kind: 'image_asset', assetUrls: ['/file/1', '/videos/2'] }, model: { kind: 'model_3d' } },
    'files > model:reference_images',
  )
  // '/file/1' reveals no medium and therefore counts as a picture, while '/videos/2' is recognized
  // as a clip. Each address turns up for one of the two words only.
  expect(collectUpstreamMediaUrls('model', ['reference_images'], graph, 'image')).toEqual(['/file/1'])
  expect(collectUpstreamMediaUrls('model', ['reference_images'], graph, 'video')).toEqual(['/videos/2'])
})

// Each row gives the source's data, the image node's own data, the expected references and, if
// needed, part of the expected model id. That last part defaults to '/edit' with references and
// '/text-to-image' without. The unmade picture needs it spelled out: it has no address yet, but
// the node must already run on an edit model.
test.each([
  ['nothing', {}, {}, []],
  ['a clip with a picture of its own', { mediaType: 'video', assetUrls: [tove] }, {}, []],
  ['a library with a picture and a model', { assetUrls: [tove, '/models/a.glb'] }, {}, [tove]],
  ['its own earlier picture', {}, { assetUrls: [lamp] }, [lamp]],
  ['nothing of its own where it starts anew', {}, { assetUrls: [lamp], startsAnew: true }, []],
  ['a picture that is yet to be made', { kind: 'image' }, {}, [], '/edit'],
  [
    'the pictures of its prompt, as that numbers them',
    {
      kind: 'prompt',
      promptMediaType: 'image',
      flux2EditBackgroundImageUrl: lamp,
      flux2EditCharacterImageUrls: ['', tove],
    },
    {},
    [lamp, tove],
  ],
] as [string, Partial<WorkflowNodeData>, Partial<WorkflowNodeData>, string[], string?][])(
  'an image node starts from: %s',
  (_name, source, own, references, model = references.length > 0 ? '/edit' : '/text-to-image') => {
    // The spread comes after `kind`, so a row can turn the source from a library into another kind
    // of node.
    const graph = testGraph(
      { source: { kind: 'image_asset', ...source }, picture: { kind: 'image', ...own } },
      'source > picture:reference_images',
    )
    expect(getReferenceImages(findNode(graph, 'picture'), graph)).toEqual(references)
    const nodes = applyImageModelSwitching(graph)
    // Relies on `picture` being the second node handed to `testGraph`.
    expect(nodes[1]?.data.model).toContain(model)
    // A second pass must return the very same array, not an equal copy, so that an unchanged graph
    // can be told by identity.
    expect(applyImageModelSwitching({ ...graph, nodes })).toBe(nodes)
  },
)

// Each row gives the data, the model line and the preview, where `undefined` means no preview.
// Counts are brought into range: '7' pictures become 4, and 0 leaves the count out. An upscale
// factor of 0 falls back to 2. A single picture is previewed by its address, several files by
// their number, and a mask address of mere spaces counts as no mask.
test.each([
  [{ kind: 'prompt', promptMediaType: 'audio', prompt: 'Rain' }, 'Prompt · Audio', 'Rain'],
  [{ kind: 'video_asset', assetUrls: ['/1', '/2', '/3'] }, 'Asset · video (3)', '3 assets selected'],
  [{ kind: 'image_asset', assetUrls: [tove] }, 'Asset · image (1)', tove],
  [
    { kind: 'model_3d_asset', assetUrls: ['/splats/1', '/splats/2'] },
    'Asset · splat (2)',
    '2 3D assets selected',
  ],
  [{ kind: 'image', imageNumImages: '7' }, 'FLUX 3.1 · 4 images', undefined],
  [{ kind: 'image', imageNumImages: 0, prompt: ' A lamp ' }, 'FLUX 3.1', 'A lamp'],
  [{ kind: 'image_upscale', upscaleFactor: 0 }, 'Crystal Upscaler · 2×', undefined],
  [{ kind: 'image_upscale', upscaleFactor: 2.5 }, 'Crystal Upscaler · 2.5×', undefined],
  [{ kind: 'video_sound' }, 'Add sound · MMAudio v2', undefined],
  [{ kind: 'lip_sync' }, 'Lip sync', undefined],
  [{ kind: 'video_merge', assetUrls: ['/videos/1'] }, 'FFmpeg clip merge', undefined],
  [{ kind: 'image_mask', assetUrls: [tove], imageMaskUrl: ' ' }, 'Mask painter', 'Source selected'],
] as [Partial<WorkflowNodeData>, string, string | undefined][])(
  'the node %j runs on "%s" and says "%s"',
  (data, modelLine, preview) => {
    const graph = testGraph({ node: data })
    const node = findNode(graph, 'node')
    expect(getNodeModelLine(node)).toBe(modelLine)
    expect(getNodeContentPreview(node)).toBe(preview)
  },
)
