/*
 * Decides by the kind of a node which service is asked and with what body. buildNodeRequest works
 * out the prompt once, finds the builder and hands it the step, the prompt and the scope. The
 * larger requests are put together in modules of their own and only wrapped here with their path
 * and owner, while the smaller ones are built in place. A builder does not throw for missing
 * input: it returns the request with a problem beside it, so a caller must look at that before
 * sending.
 */
import { text } from '@/frontend/lib/language/text'
import { build3DSettings } from '@/frontend/lib/making/generations/model-3d-settings'
import { upscaleRequestBody } from '@/frontend/lib/making/generations/upscaling-service'
import { isReasoningTextModel } from '@/frontend/lib/making/models/text-models'
import { clamp } from '@/frontend/lib/values/clamp'
import { sentTexts } from '@/frontend/lib/values/sent-values'
import { holdsPicks } from '../copy-template'
import { inferMediaTypeFromUrl } from '../media-words'
import { collectUpstreamMediaUrls } from '../node-inputs'
import { isAudioToolKind, isVideoToolKind, supportsWorkflow3d, type WorkflowNodeKind } from '../node-kinds'
import { getUpscaleFactor, numberSetting, textSetting } from '../setting-readers'
import { getNodeAssetUrls, getPrimaryAssetUrl, uniqueTrimmed } from '../workflow-graph'
import { resolveWorkflowModel } from '../workflow-models'
import type { WorkflowScopeRef } from '../workflow-scope'
import { buildWorkflowAudioRequest } from './audio-request'
import { buildWorkflowImageRequest } from './image-request'
import { buildWorkflowVideoRequest } from './video-request'
import {
  getEffectivePrompt,
  listInputUrls,
  mediaOn,
  type NodeRequest,
  type WorkflowStep,
} from './workflow-step'

/**
 * All builders share this shape so that they can stand in one table, though some leave an argument
 * unused.
 */
type Build = (step: WorkflowStep, prompt: string, scope: WorkflowScopeRef) => NodeRequest

/** What the service is asked for a node, or nothing where it has no part in it. */
export function buildNodeRequest(step: WorkflowStep, scope: WorkflowScopeRef): NodeRequest | undefined {
  // The optional call turns a kind without a builder into undefined, and no request is made for
  // it.
  return findBuilder(step.node.data.kind)?.(step, getEffectivePrompt(step), scope)
}

function findBuilder(kind: WorkflowNodeKind): Build | undefined {
  // The video and audio tools are asked for as groups before the table is read, so an entry for
  // one of them in "builders" would never be reached.
  if (kind === 'video' || isVideoToolKind(kind)) return videoRequest
  if (kind === 'audio' || isAudioToolKind(kind)) return audioRequest
  return builders[kind]
}

/** The results join the gallery of whom they are made for. */
const galleryOf = ({ entityType, universeId, projectId, entityId }: WorkflowScopeRef) => ({
  entityType,
  universeId,
  projectId,
  entityId,
  purpose: 'gallery',
})

const videoRequest: Build = (step, prompt, scope) => {
  // The problem is taken out of the rest, so that it stands beside the body and is not sent within
  // it.
  const { problem, ...request } = buildWorkflowVideoRequest(step, prompt)
  return { path: 'generate-video', body: { ...galleryOf(scope), ...request }, problem }
}

const audioRequest: Build = (step, prompt, scope) => {
  const { problem, ...request } = buildWorkflowAudioRequest(step, prompt)
  // readOutput later reads "text" and "model" back from this body, so they must stay at its top
  // level.
  return { path: 'generate-audio', body: { ...galleryOf(scope), ...request }, problem }
}

const imageRequest: Build = (step, prompt, scope) => {
  // The prompt is read back from the settings because a mask may have added its instruction there.
  // Both places then hold the same words.
  const { problem, model, settings } = buildWorkflowImageRequest(step, prompt)
  return {
    path: 'generate-image',
    body: { ...galleryOf(scope), prompt: settings.prompt, model, settings },
    problem,
  }
}

const textRequest: Build = (step, prompt, { universeId, projectId }) => {
  const { data } = step.node
  const model = resolveWorkflowModel('text', data.model)
  // Only pictures on this port are shown to the model, and without one the field stays undefined
  // rather than an empty list.
  const pictures = mediaOn(step, 'image_inputs', 'image')
  return {
    path: 'generate-text',
    body: {
      type: 'content',
      context: prompt,
      universeId,
      isProject: Boolean(projectId),
      model,
      maxTokens: getMaxTokens(data),
      temperature: isReasoningTextModel(model)
        ? undefined
        : clamp(numberSetting(data, 'temperature', 0.7), 0, 2),
      systemPrompt: textSetting(data, 'systemPrompt').trim() || undefined,
      reasoningEffort: textSetting(data, 'reasoningEffort') || undefined,
      verbosity: textSetting(data, 'verbosity') || undefined,
      imageInput: pictures.length > 0 ? pictures : undefined,
    },
    problem: prompt ? undefined : `Text model node "${data.label}" needs a prompt or text input.`,
  }
}

/** The longest text that it writes. */
export function getMaxTokens(data: Parameters<typeof numberSetting>[0]): number {
  // Zero, a negative number or NaN gives the default of 800. A fraction such as 0.5 is floored to
  // 0 and then raised to 1, and 12000 is cut to 8000.
  const wanted = numberSetting(data, 'maxTokens', 800)
  return wanted > 0 ? clamp(Math.floor(wanted), 1, 8000) : 800
}

const model3dRequest: Build = ({ node, before }, prompt, scope) => {
  const { data } = node
  const { entityType, universeId, entityId } = scope
  // Only the first linked picture is used, and an empty string stands for none.
  const [linked = ''] = collectUpstreamMediaUrls(node.id, ['reference_images'], before, 'image')
  // A place takes another path with another body. Its picture is optional, first the linked one
  // and then the first that is stored on the node, so no problem is given for its absence.
  if (entityType === 'place') {
    const imageUrl = linked || (sentTexts(data.worldImageUrls)[0] ?? '')
    return { path: 'build-set', body: { universeId, entityId, prompt, imageUrl } }
  }
  const model = resolveWorkflowModel('model_3d', data.model, entityType)
  const settings = build3DSettings(model, data)
  const missing = linked ? undefined : text('Choose or paste a source image before generating a 3D model.')
  // An entity that cannot have a model is named before a missing picture, since linking one would
  // not help there.
  return {
    path: 'generate-3d-model',
    body: { entityType, entityId, universeId, imageUrl: linked, model, settings },
    problem: supportsWorkflow3d(entityType)
      ? missing
      : `3D node "${data.label}" must run on a character, item, or place workflow.`,
  }
}

/** The picture that becomes larger. */
export const findUpscaleSource = (step: WorkflowStep): string =>
  mediaOn(step, 'source_image', 'image', true)[0] ??
  listInputUrls(step)[0] ??
  getPrimaryAssetUrl(step.node.data)

const upscaleRequest: Build = (step, prompt, scope) => {
  const { data } = step.node
  // The order is the picture on its port, then the first input of whatever port, then the node's
  // own. An empty string means that all three were lacking.
  const imageUrl = findUpscaleSource(step)
  // The purpose is held back from upscaleRequestBody and set again on the finished body, so that
  // it is there whatever that function returns.
  const { purpose, ...owner } = galleryOf(scope)
  const settings = {
    model: resolveWorkflowModel('image_upscale', data.model),
    upscaleFactor: getUpscaleFactor(data),
  }
  return {
    path: 'upscale-image',
    body: { ...upscaleRequestBody({ type: 'upscale', prompt, imageUrl, settings, ...owner }), purpose },
    problem: imageUrl ? undefined : `Upscale node "${data.label}" needs an incoming image or an asset URL.`,
  }
}

const mergeRequest: Build = (step, _prompt, { entityType, universeId, projectId, entityId }) => {
  const { data } = step.node
  // Its own film is the former result. Only clips that were picked for it join again.
  const own = holdsPicks(data) ? getNodeAssetUrls(data) : []
  // Linked clips come before picked ones, and doubles are joined before the count. The same clip
  // linked twice is therefore one, and the node is refused as having fewer than two.
  const videoUrls = uniqueTrimmed([...listInputUrls(step), ...own]).filter(
    (url) => inferMediaTypeFromUrl(url) === 'video',
  )
  return {
    path: 'merge-video-clips',
    body: { videoUrls, entityType, universeId, projectId, entityId },
    problem:
      videoUrls.length < 2
        ? `Video clip merge node "${data.label}" needs at least two video inputs.`
        : undefined,
  }
}

/**
 * Read only when a request is built, so it may stand below the builders it names. A kind added
 * here with a new path also needs a branch in readOutput, or its answer is read as a splat.
 */
const builders: Partial<Record<WorkflowNodeKind, Build>> = {
  text: textRequest,
  image: imageRequest,
  image_upscale: upscaleRequest,
  model_3d: model3dRequest,
  video_merge: mergeRequest,
}
