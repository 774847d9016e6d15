/*
 * Builds the body of a video request from a workflow step and its prompt, with a `problem` beside
 * it when the picture or film it needs is missing. The step's pictures are sorted by part first,
 * and then the model decides the way. A model listed in `toolNames` works on a film, which is
 * looked up by port and then among all addresses, and has its options put under `settings`. Any
 * other model makes a clip that begins with a picture, and `clipSettings` gives its fields.
 * Options are read from the node's data with a default for each number, and numbers are brought
 * into range before they go into the body.
 */
import { buildSubtitlesSettings } from '@/frontend/lib/making/generations/subtitles-settings'
import { KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import {
  LIP_SYNC_MODEL,
  MMAUDIO_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  SUBTITLES_MODEL,
  VIDEO_UPSCALER_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import { clamp } from '@/frontend/lib/values/clamp'
import { inferFlatMediaTypeFromUrl, inferMediaTypeFromUrl } from '../media-words'
import { getSeedanceResolution, numberSetting, textSetting } from '../setting-readers'
import { getNodeAssetUrls, uniqueTrimmed, type WorkflowNodeData } from '../workflow-graph'
import { resolveWorkflowModel } from '../workflow-models'
import { listInputUrls, mediaOn, type WorkflowStep } from './workflow-step'

/** What a clip is made of. All are addresses. */
interface ClipInputs {
  /** With which it begins, wherever that comes from. */
  start: string
  /** The pictures that were given a part of their own. */
  startImage: string
  endImage: string
  references: string[]
}

/** A new clip, or another form of the one that is linked. */
export function buildWorkflowVideoRequest(step: WorkflowStep, prompt: string) {
  const { data } = step.node
  const model = resolveWorkflowModel(data.kind, data.model)
  // Undefined for a model that makes a clip; that alone parts the two ways below.
  const tool = toolNames.get(model)
  const inputs = readClipInputs(step)
  const request = {
    prompt: prompt || 'Create a cinematic shot from the reference image.',
    model,
    start_image: inputs.start,
  }
  // `clipSettings` gives fields of the body itself, not only what belongs under `settings`, so its
  // result is spread beside the prompt. The problem is told along with the body rather than
  // thrown, because a request that can't be sent can still be priced.
  if (!tool) {
    const problem = inputs.start
      ? undefined
      : `Video node "${data.label}" needs an incoming image or an asset URL.`
    return { ...request, ...clipSettings(model, data, inputs), problem }
  }
  // Linked addresses stand before the node's own, so a linked film wins over one that the node
  // holds itself.
  const candidates = [...listInputUrls(step), ...getNodeAssetUrls(data)]
  // Gives an empty string where nothing fits, which the check for `problem` below reads as
  // missing.
  const find = (word: 'video' | 'audio') =>
    candidates.find((url) => inferFlatMediaTypeFromUrl(url) === word) ?? ''
  // A film on its own port comes first. An empty list has no item 0, so `??` goes on to the search
  // through all addresses.
  const video = mediaOn(step, 'source_video', 'video', true)[0] ?? find('video')
  const audio = mediaOn(step, 'source_audio', 'audio', true)[0] ?? find('audio')
  return {
    ...request,
    settings:
      model === SUBTITLES_MODEL
        ? subtitleSettings(data, video)
        : { video_url: video, ...toolSettings(model, data, prompt, audio) },
    problem: video ? undefined : `Video input is required for ${tool}.`,
  }
}

/**
 * The start is looked for in steps: the start port or an unnamed link, then the first picture
 * among all addresses, then one whose kind can't be told. An address known to be a film or a sound
 * is not taken. With only `/b.png` on the reference port, `startImage` stays empty while `start`
 * becomes `/b.png`.
 */
function readClipInputs(step: WorkflowStep): ClipInputs {
  const [startImage = ''] = mediaOn(step, 'start_image', 'image', true)
  // Unnamed links are not asked for here, or the same picture could be both the beginning and the
  // end of the clip.
  const [endImage = ''] = mediaOn(step, 'end_image', 'image')
  const all = [...listInputUrls(step), ...getNodeAssetUrls(step.node.data)]
  const start =
    startImage ||
    all.find((url) => inferMediaTypeFromUrl(url) === 'image') ||
    all.find((url) => inferMediaTypeFromUrl(url) === undefined) ||
    ''
  return { start, startImage, endImage, references: mediaOn(step, 'reference_images', 'image') }
}

/** What works on a finished film, and what it is called where one is missing. */
const toolNames = new Map([
  [LIP_SYNC_MODEL, 'Kling Lip Sync'],
  [MMAUDIO_MODEL, 'MMAudio v2'],
  [SFX_VIDEO_TO_VIDEO_MODEL, 'SFX 2.0'],
  [VIDEO_UPSCALER_MODEL, 'Video Upscaler'],
  [SUBTITLES_MODEL, 'VEED Subtitles'],
])

/**
 * Rounds down before it clamps: with a range of 3 to 20, 7.9 gives 7, and 2.9 gives 2, which is
 * raised to 3. Without `high` there is only a lower bound, as for seeds.
 */
const readWhole = (data: WorkflowNodeData, name: string, usual: number, low: number, high = Infinity) =>
  clamp(Math.floor(numberSetting(data, name, usual)), low, high)

/**
 * A blank value leaves the whole key out of the body instead of sending it empty.
 */
const filled = (name: string, value: string) => (value.trim() ? { [name]: value.trim() } : {})

/**
 * The prompt comes in as it was given, even when empty; the stock sentence about a cinematic shot
 * stands only at the top of the body. The default case serves the upscaler, because subtitles are
 * dealt with by the caller. A new tool in `toolNames` needs a case here, or it would be sent a
 * `scale`.
 */
function toolSettings(model: string, data: WorkflowNodeData, prompt: string, audio: string): object {
  switch (model) {
    // Sound wins over words: the prompt is sent as `text` only when there is no audio, and never
    // both.
    case LIP_SYNC_MODEL:
      return {
        ...(audio ? { audio_file: audio } : { text: prompt }),
        ...filled('voice_id', textSetting(data, 'lipSyncVoiceId')),
        voice_speed: numberSetting(data, 'lipSyncVoiceSpeed', 1),
      }
    // Durations, steps and seeds are whole numbers, while `cfg_strength` keeps its fraction: 4.5
    // stays 4.5, and 20 becomes 15.
    case MMAUDIO_MODEL:
      return {
        prompt,
        duration: readWhole(data, 'mmaudioDuration', 8, 1, 60),
        num_steps: readWhole(data, 'numSteps', 25, 10, 80),
        cfg_strength: clamp(numberSetting(data, 'cfgStrength', 4.5), 0.5, 15),
        seed: readWhole(data, 'seed', 0, 0),
        ...filled('negative_prompt', textSetting(data, 'negativePrompt')),
        mask_away_clip: Boolean(data.maskAwayClip),
      }
    case SFX_VIDEO_TO_VIDEO_MODEL:
      return {
        text_prompt: prompt,
        num_samples: readWhole(data, 'numSamples', 2, 1, 4),
        seed: readWhole(data, 'seed', 8069, 0),
        duration: readWhole(data, 'duration', 10, 1, 30),
        start_offset: Math.max(0, numberSetting(data, 'startOffset', 0)),
      }
    default:
      return { scale: readWhole(data, 'videoScale', 2, 2, 4) }
  }
}

/**
 * The tier is the one text with a default of its own; the others become empty when unset. Weights
 * and the duration are whole and not below 0.
 */
function subtitleSettings(data: WorkflowNodeData, video: string) {
  const said = (name: string) => textSetting(data, name).trim()
  return buildSubtitlesSettings({
    videoUrl: video,
    veedPreset: said('veedPreset'),
    veedLanguage: said('veedLanguage'),
    veedSrtContent: said('veedSrtContent'),
    veedSrtFileUrl: said('veedSrtFileUrl'),
    veedPosition: said('veedPosition'),
    veedShadow: said('veedShadow'),
    veedBaselineFont: said('veedBaselineFont'),
    veedBaselineColor: said('veedBaselineColor'),
    veedBaselineWeight: readWhole(data, 'veedBaselineWeight', 0, 0),
    veedHighlightedFont: said('veedHighlightedFont'),
    veedHighlightedColor: said('veedHighlightedColor'),
    veedHighlightedWeight: readWhole(data, 'veedHighlightedWeight', 0, 0),
    veedResolutionTier: textSetting(data, 'veedResolutionTier', '1080_or_below'),
    veedSourceDurationSeconds: readWhole(data, 'veedSourceDurationSeconds', 0, 0),
  })
}

/**
 * The known families are asked for first, and each puts its options under `settings`. What is left
 * gets the plain fields at the end, which lie at the top of the body.
 */
function clipSettings(model: string, data: WorkflowNodeData, inputs: ClipInputs): object {
  if (model === KLING_V4_MODEL) return klingSettings(data, inputs)
  if (isSeedanceModel(model)) {
    // A seed of 0 or less counts as none: `false` spread into an object adds nothing, so the key
    // is left out.
    const seed = numberSetting(data, 'seedanceSeed', 0)
    return {
      settings: {
        seedance_mode: textSetting(data, 'seedanceMode', 'normal'),
        image_urls: seedancePictures(inputs),
        resolution: getSeedanceResolution(data),
        aspect_ratio: textSetting(data, 'seedanceAspectRatio', '16:9'),
        seedance_duration: textSetting(data, 'seedanceDuration', 'auto'),
        generate_audio: data.seedanceGenerateAudio !== false,
        ...(seed > 0 && { seed }),
      },
    }
  }
  // Only the start is passed on here; an end picture or references that are linked don't reach the
  // request.
  if (isVeoModel(model)) {
    return {
      settings: {
        image_url: inputs.start,
        aspect_ratio: textSetting(data, 'veo3AspectRatio', '16:9'),
        duration: textSetting(data, 'veo3Duration', '8s'),
      },
    }
  }
  return {
    duration: readWhole(data, 'videoDuration', 5, 3, 20),
    cfg_scale: clamp(numberSetting(data, 'videoCfgScale', 0.7), 0.1, 3),
    aspect_ratio: textSetting(data, 'videoAspectRatio', '16:9'),
  }
}

/**
 * Any other tier, or none, falls back to 720p in `klingSettings`.
 */
const klingResolutions = new Map([
  ['4k', '4k'],
  ['pro', '1080p'],
])

function klingSettings(data: WorkflowNodeData, { endImage, references }: ClipInputs) {
  // Read once and sent in two places, at the top and under `settings`, so the two can't differ. 45
  // becomes 30 in both.
  const duration = readWhole(data, 'videoDuration', 5, 3, 30)
  const seed = numberSetting(data, 'videoSeed', 0)
  return {
    duration,
    ...filled('end_image', endImage),
    settings: {
      resolution: klingResolutions.get(textSetting(data, 'klingTier')) ?? '720p',
      duration,
      generate_audio: data.videoGenerateAudio !== false,
      image_urls: references,
      ...(seed > 0 && { seed }),
    },
  }
}

const mostSeedancePictures = 30

/** What was given a part counts; only without any of it, the clip begins with whatever picture there is. */
function seedancePictures({ start, startImage, endImage, references }: ClipInputs): string[] {
  // Keeps the order of the clip: start, references, end. A start of `a`, references `b` and `a`
  // and an end of `c` give `a`, `b`, `c`. The test of the length relies on blanks being dropped,
  // and the cut to 30 takes from the back.
  const given = uniqueTrimmed([startImage, ...references, endImage])
  return (given.length > 0 ? given : uniqueTrimmed([start])).slice(0, mostSeedancePictures)
}
