/*
 * Covers both ways in which a node comes by its output: passing on what it already has, or reading
 * the answer of a service. Either way the result has the same shape, with the first address in
 * assetUrl and the full list in assetUrls. A node that can pass nothing on gets a problem sentence
 * at once. An answer without a result reads as undefined, for which describeMissingResult has the
 * words.
 */
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { VOICE_CLONE_MODEL, VOICE_DESIGN_MODEL } from '@/frontend/lib/making/models/audio-models'
import { sentText } from '@/frontend/lib/values/sent-values'
import type { WorkflowMediaType } from '../media-words'
import { isAssetNodeKind } from '../node-kinds'
import { getAssetNodeMediaType } from '../ports'
import { getNodeAssetUrls, uniqueTrimmed, type WorkflowNodeOutput } from '../workflow-graph'
import {
  getEffectivePrompt,
  listInputUrls,
  mediaOn,
  type NodeRequest,
  type WorkflowStep,
} from './workflow-step'

/** What a node passes on without anybody's work, or why it has nothing. */
export function passOn(step: WorkflowStep): { output: WorkflowNodeOutput } | { problem: string } {
  const { data } = step.node
  const { kind, label } = data
  const text = getEffectivePrompt(step)
  if (kind === 'prompt') {
    // The label stands in for an empty prompt, so only a node with neither is refused.
    const words = text || label.trim()
    return words ? { output: { text: words } } : { problem: `Prompt node "${label}" is empty.` }
  }
  if (kind === 'image_mask') {
    const source = findMaskSource(step)
    return source
      ? { output: { assetUrl: source, assetUrls: [source], text, mediaType: 'image' } }
      : { problem: `Image mask node "${label}" needs an image input.` }
  }
  if (isAssetNodeKind(kind)) {
    const own = getNodeAssetUrls(data)
    // All of its own files go on, but of the linked ones only the first.
    const urls = own.length > 0 ? own : listInputUrls(step).slice(0, 1)
    return urls.length > 0
      ? { output: { assetUrl: urls[0], assetUrls: urls, text, mediaType: getAssetNodeMediaType(data) } }
      : { problem: `Asset node "${label}" needs an asset URL.` }
  }
  // Other kinds are never refused here, even where the text is empty.
  return { output: { text } }
}

/** A picture that was picked for a mask counts before a linked one, and that before what an older run has left. */
export function findMaskSource(step: WorkflowStep): string | undefined {
  const { data } = step.node
  const own = getNodeAssetUrls(data)
  const linked = mediaOn(step, 'source_image', 'image', true)
  // assetMediaType is the mark of a picked picture. Without it, the node's own addresses count as
  // left from a run and serve only when nothing is linked.
  return (data.assetMediaType ? [...own, ...linked] : [...linked, ...own])[0]
}

/** What a node has of an answer, or nothing where that holds no result. */
export function readOutput(
  { path, body }: NodeRequest,
  answer: GenerationResult,
  text: string,
): WorkflowNodeOutput | undefined {
  const media = (mediaType: WorkflowMediaType, urls: readonly (string | undefined)[], words = text) => {
    // Gaps are dropped and doubles joined before the count, so a list of nothing but undefined
    // gives no output at all.
    const assetUrls = uniqueTrimmed(urls.filter((url) => url !== undefined))
    return assetUrls.length > 0 ? { assetUrl: assetUrls[0], assetUrls, text: words, mediaType } : undefined
  }
  const { url, urls = [] } = answer
  switch (path) {
    case 'generate-text': {
      // "content" is read only where "text" is null or undefined, and an answer of mere spaces
      // counts as none.
      const written = (answer.text ?? answer.content)?.trim()
      return written ? { text: written } : undefined
    }
    case 'generate-image':
    case 'upscale-image':
      return media('image', urls.length > 0 ? urls : [url])
    case 'generate-video':
    case 'merge-video-clips':
      return media('video', [answer.videoUrl])
    case 'generate-audio': {
      // The words that were sent, not the text handed in, stay with the sound.
      const words = sentText(body.text)
      const sound = media('audio', [answer.audioUrl || answer.previewUrl || answer.videoUrl], words)
      // A voice is made even where it gives no sample of itself.
      const isVoice = [VOICE_CLONE_MODEL, VOICE_DESIGN_MODEL].includes(sentText(body.model))
      // For a cloned or designed voice the output then has no address, only words. Other audio
      // without an address counts as a missing result.
      return sound ?? (isVoice ? { text: words, mediaType: 'audio' } : undefined)
    }
    case 'generate-3d-model':
      return media('glb', [url ?? urls[0]])
    default:
      // Of the paths listed in "expected", only build-set is left for this branch.
      return media('splat', [url])
  }
}

export function describeMissingResult({ path }: NodeRequest, label: string): string {
  // Gives, for example, 'Video node "Mine" did not return a video URL.'
  const [node, result] = expected[path]
  return `${node} node "${label}" ${path === 'generate-text' ? 'returned no' : 'did not return'} ${result}.`
}

/**
 * The type asks for an entry for every path, so a new path does not compile until it has its words
 * here.
 */
const expected: Record<NodeRequest['path'], [node: string, result: string]> = {
  'generate-text': ['Text model', 'text'],
  'generate-image': ['Image', 'an image URL'],
  'upscale-image': ['Upscale', 'an image URL'],
  'generate-video': ['Video', 'a video URL'],
  'merge-video-clips': ['Video clip merge', 'a video URL'],
  'generate-audio': ['Audio', 'an audio URL'],
  'generate-3d-model': ['3D', 'a model URL'],
  'build-set': ['3D', 'a model URL'],
}
