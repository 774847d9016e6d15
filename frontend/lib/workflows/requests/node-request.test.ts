/*
 * Runs small graphs through buildNodeRequest and looks at what would be sent or why it is refused.
 * Each case describes one node called "made" and the nodes that lead to it. requestOf builds the
 * graph, narrows it to what lies directly before that node and flattens the request, so that a
 * case can name a field without knowing how deep it sits. The first table holds requests that must
 * go through, the second the exact sentences of refusal.
 */
import { expect, test } from 'vitest'
import { linksInto } from '../graph-links'
import { listSources } from '../node-inputs'
import { findNode, testGraph } from '../test-workflow'
import type { WorkflowNodeData } from '../workflow-graph'
import { buildNodeRequest } from './node-request'

type Data = Partial<WorkflowNodeData>

/**
 * The cases all run for a character, so what depends on the type of entity takes that branch.
 */
const scope = { universeId: 'u', entityId: 'c', entityType: 'character' }
const mask = 'data:image/png;base64,mask'
/**
 * pictures(2) gives /images/0.png and /images/1.png. The ending matters, because the code under
 * test tells pictures from clips by their address.
 */
const pictures = (count: number) => Array.from({ length: count }, (_, place) => `/images/${place}.png`)
/**
 * Recognised as a video by its ending, which the merge relies on when it filters its inputs.
 */
const clip = '/videos/clip.mp4'

/** The request of the node "made", to which the others lead. */
function requestOf(made: Data, before: Record<string, Data> = {}, ...links: string[]) {
  // The label comes before the spread, so a case may set its own. The refusals below count on
  // "Mine".
  const graph = testGraph({ ...before, made: { label: 'Mine', ...made } }, ...links)
  const edges = linksInto(graph, 'made')
  // Only the links into "made" and the nodes at their other end are kept, since parts of the code
  // read all edges of "before" without asking where they lead.
  const step = { node: findNode(graph, 'made'), before: { edges, nodes: listSources(edges, graph) } }
  // A kind without a builder gives undefined, which the defaults turn into an empty request.
  const { body = {}, problem } = buildNodeRequest(step, scope) ?? {}
  // The settings are spread over the body and win where both have a name, as with the prompt of
  // music. The problem comes last, so neither can hide it.
  return { ...body, ...(body.settings as object), problem }
}

const nano = 'google/nano-banana-3'
const gpt = 'openai/gpt-image-2.6/flare/text-to-image'
/**
 * However many pictures there are, they sit on one library node, so a single link brings them all.
 */
const references = (count: number): Record<string, Data> => ({
  library: { kind: 'image_asset', assetUrls: pictures(count) },
})
/**
 * Read as source node, target node and the port on the target.
 */
const fromLibrary = 'library > made:reference_images'

// The columns are the name, the node itself, the nodes before it, the links and the fields to
// expect. Several inputs lie out of range on purpose: 25 pictures become 4, a clip of 45 becomes
// 30, and 12000 tokens become 8000. In the merge, both nodes hold the same clip, which must appear
// once.
test.each<[string, Data, Record<string, Data>, string[], object]>([
  [
    'FLUX in pro quality, with and without references',
    { kind: 'image', flux2Quality: 'pro', outputFormat: 'jpg', imageNumImages: '25' },
    references(2),
    [fromLibrary],
    {
      model: 'blackforestlabs/flux-3.1/edit-image',
      image_urls: pictures(2),
      output_format: 'jpeg',
      num_images: 4,
    },
  ],
  ['FLUX', { kind: 'image' }, {}, [], { model: 'blackforestlabs/flux-3.1/fast/text-to-image' }],
  [
    'the mask behind the references of Nano Banana, in its own words for sizes',
    { kind: 'image', model: nano, nanoResolution: '8K', prompt: 'A hat', imageMaskUrl: mask },
    references(13),
    [fromLibrary],
    {
      model: `${nano}/edit`,
      image_urls: [...pictures(13), mask],
      resolution: '8K',
      prompt: expect.stringMatching(/^A hat\n\nUse the last reference image as a/),
    },
  ],
  [
    'the mask apart from those of GPT Image',
    { kind: 'image', model: gpt, prompt: 'A hat' },
    { ...references(20), mask: { kind: 'image_mask', imageMaskUrl: mask } },
    [fromLibrary, 'mask > made:reference_images'],
    { image_urls: pictures(16), mask_url: mask, image_size: 'auto' },
  ],
  [
    'only the shape that FLUX shows',
    { kind: 'image', imageSize: 'portrait_16_9', imageAspectRatio: '21:9' },
    {},
    [],
    { image_size: 'portrait_16_9', aspect_ratio: '9:16' },
  ],
  [
    'a clip as long as its model makes it',
    { kind: 'video', videoDuration: 45, klingTier: 'pro' },
    references(1),
    ['library > made:start_image'],
    { start_image: pictures(1)[0], duration: 30, resolution: '1080p', generate_audio: true },
  ],
  [
    'only the picture that Seedance was given a part for',
    { kind: 'video', model: 'bytedance/seedance-2.5/image-to-video' },
    references(1),
    ['library > made:end_image'],
    { image_urls: pictures(1), seedance_duration: 'auto' },
  ],
  [
    'lips that follow a sound, and no words',
    { kind: 'lip_sync', prompt: 'Ahoy' },
    {
      film: { kind: 'video_asset', assetUrls: [clip] },
      sound: { kind: 'audio_asset', assetUrls: ['/a.mp3'] },
    },
    ['film > made:source_video', 'sound > made:source_audio'],
    { video_url: clip, audio_file: '/a.mp3' },
  ],
  [
    'subtitles by their text rather than by a file',
    { kind: 'veed_subtitles', veedSrtContent: ' 1 ', veedSrtFileUrl: '/a.srt', veedPosition: '' },
    { film: { kind: 'video_asset', assetUrls: [clip] } },
    ['film > made:source_video'],
    { preset: 'glass', srt_content: '1', resolution_tier: '1080_or_below' },
  ],
  [
    'typed numbers within their limits',
    { kind: 'audio', model: 'minimax/music-2.6', sampleRate: '96000', bitrate: '10', lyrics: 'La' },
    {},
    [],
    { sample_rate: 48_000, bitrate: 64_000, audioType: 'music', text: 'Compose a cinematic music track.' },
  ],
  [
    'the longest text that a model may write',
    { kind: 'text', maxTokens: 12_000, prompt: 'Who is she?' },
    references(1),
    ['library > made:image_inputs'],
    { context: 'Who is she?', maxTokens: 8000, temperature: 0.7, imageInput: pictures(1) },
  ],
  [
    'linked clips and never its own last film',
    { kind: 'video_merge', assetUrls: ['/videos/merged.mp4'], mediaType: 'video' },
    { one: { kind: 'video', assetUrls: [clip] }, two: { kind: 'video', assetUrls: [clip, '/videos/2.mp4'] } },
    ['one > made:clips', 'two > made:clips'],
    { videoUrls: [clip, '/videos/2.mp4'] },
  ],
])('sends %s', (_name, made, before, links, expected) => {
  const request = requestOf(made, before, ...links)
  // Fields that a case does not name are ignored, but a list must match in full. That is how an
  // extra picture, or the merge node's own last film, would be noticed.
  expect(request).toMatchObject(expected)
  // A request can carry the right fields and still be refused, so this is checked apart.
  expect(request.problem).toBeUndefined()
})

// There is no column for links here. A case with a library gets the one link from it, and the
// others stand alone. The fourteen pictures pass the limit only because the mask makes fifteen.
test.each<[Data, Record<string, Data>, string]>([
  [{ kind: 'audio' }, {}, 'Audio node "Mine" is empty.'],
  [{ kind: 'text' }, {}, 'Text model node "Mine" needs a prompt or text input.'],
  [{ kind: 'video', assetUrls: [clip] }, {}, 'Video node "Mine" needs an incoming image or an asset URL.'],
  [{ kind: 'lip_sync', prompt: 'Ahoy' }, {}, 'Video input is required for Kling Lip Sync.'],
  [{ kind: 'voice' }, {}, '"Mine" (Clone voice) needs an incoming audio reference.'],
  [
    { kind: 'video_merge', assetUrls: [clip] },
    {},
    'Video clip merge node "Mine" needs at least two video inputs.',
  ],
  [
    { kind: 'image', model: nano, imageMaskUrl: mask },
    references(14),
    'Nano Banana accepts up to 14 reference images in total, including the mask.',
  ],
  [
    { kind: 'image', imageMaskUrl: mask },
    {},
    'Image node "Mine" mask requires at least one image reference and edit mode.',
  ],
])('refuses %j', (made, before, problem) => {
  expect(requestOf(made, before, ...(before.library ? [fromLibrary] : [])).problem).toBe(problem)
})
