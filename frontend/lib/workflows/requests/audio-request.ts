import {
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { clamp } from '@/frontend/lib/values/clamp'
import { inferMediaTypeFromUrl, type WorkflowMediaType } from '../media-words'
import type { WorkflowPortId } from '../ports'
import { numberSetting, textSetting } from '../setting-readers'
import type { WorkflowNodeData } from '../workflow-graph'
import { resolveWorkflowModel } from '../workflow-models'
import { listInputUrls, mediaOn, type WorkflowStep } from './workflow-step'

/** Something to hear, or a voice. */
export function buildWorkflowAudioRequest(step: WorkflowStep, prompt: string) {
  const { data } = step.node
  const model = resolveWorkflowModel(data.kind, data.model)
  const words = prompt || standInPrompt(model, data)
  const settings = modelSettings(model, step)
  return {
    prompt: words,
    text: words,
    model,
    audioType: { [MUSIC_MODEL]: 'music', [KLING_VIDEO_TO_AUDIO_MODEL]: 'sound-effect' }[model] ?? 'speech',
    settings,
    problem: findProblem(model, data.label, { ...settings, words }),
  }
}

/** Speech has none: it would be said aloud, and paid for. */
function standInPrompt(model: string, data: WorkflowNodeData): string {
  switch (model) {
    case MUSIC_MODEL:
      return textSetting(data, 'musicPrompt').trim() || 'Compose a cinematic music track.'
    case VOICE_DESIGN_MODEL:
      return 'Design a natural studio voice.'
    case VOICE_CLONE_MODEL:
      return 'Speak naturally with the cloned voice.'
    case SPEECH_MODEL:
      // The empty string counts as missing in findProblem, so speech without a prompt ends in "is
      // empty" rather than in a paid request.
      return ''
    default:
      return 'Generate a spoken narration for this scene.'
  }
}

function findProblem(model: string, label: string, sent: Record<string, unknown>): string | undefined {
  // Whatever is falsy counts as missing: a key left out, undefined or an empty string.
  const needs = (name: string, sentence: string) => (sent[name] ? undefined : sentence)
  switch (model) {
    case MUSIC_MODEL:
      return needs('lyrics', `Audio node "${label}" (Music Generation) needs lyrics.`)
    case VOICE_CLONE_MODEL:
      return needs('voice_file', `"${label}" (Clone voice) needs an incoming audio reference.`)
    case KLING_VIDEO_TO_AUDIO_MODEL:
      return needs('video_url', `"${label}" (Video to audio) needs an incoming video.`)
    default:
      return needs('words', `Audio node "${label}" is empty.`)
  }
}

function modelSettings(model: string, step: WorkflowStep): Record<string, unknown> {
  const { data } = step.node
  const said = (name: string) => textSetting(data, name).trim()
  // The node's own prompt field, not the prompt handed to the builder. It fills in below for more
  // specific fields that are blank.
  const own = said('prompt')
  const audioFormat = textSetting(data, 'audioFormat', 'mp3')
  const voiceName = said('voiceName') || 'Workflow Voice'
  switch (model) {
    case SPEECH_MODEL: {
      const emotion = said('emotion')
      // Blank and "auto" both leave the key out, since spreading a falsy value adds nothing.
      return { audio_format: audioFormat, ...(emotion && emotion !== 'auto' && { emotion }) }
    }
    case MUSIC_MODEL:
      // Blank lyrics are left out, which the check then reports. Numbers are floored and then held
      // in range: a typed sample rate of 96000 becomes 48000, a bitrate of 10 becomes 64000.
      return {
        prompt: said('musicPrompt') || own,
        ...(said('lyrics') && { lyrics: said('lyrics') }),
        audio_format: audioFormat,
        sample_rate: clamp(Math.floor(numberSetting(data, 'sampleRate', 44_100)), 16_000, 48_000),
        bitrate: clamp(Math.floor(numberSetting(data, 'bitrate', 256_000)), 64_000, 320_000),
      }
    case VOICE_CLONE_MODEL:
      // A file named on the node wins over a linked one. Both clean-up switches are on unless they
      // are exactly false, and an accuracy of 0.3 is raised to 0.5.
      return {
        voice_file: said('voiceFile') || findMedium(step, 'voice_audio', 'audio'),
        voice_name: voiceName,
        need_noise_reduction: data.needNoiseReduction !== false,
        need_volume_normalization: data.needVolumeNormalization !== false,
        accuracy: clamp(numberSetting(data, 'accuracy', 0.8), 0.5, 1),
      }
    case VOICE_DESIGN_MODEL:
      return { preview_text: said('previewText') || own, voice_name: voiceName }
    case KLING_VIDEO_TO_AUDIO_MODEL:
      // Unlike the switches of a cloned voice, this mode is off unless it is exactly true.
      return {
        video_url: said('videoUrl') || findMedium(step, 'source_video', 'video'),
        sound_effect_prompt: said('soundEffectPrompt') || own,
        background_music_prompt: said('backgroundMusicPrompt') || own,
        asmr_mode: data.asmrMode === true,
      }
    default:
      return {}
  }
}

function findMedium(step: WorkflowStep, port: WorkflowPortId, word: WorkflowMediaType): string | undefined {
  // The port meant for it comes first. Failing that, the first input on whichever port whose
  // address looks like the wanted medium will do.
  return (
    mediaOn(step, port, word, true)[0] ??
    listInputUrls(step).find((url) => inferMediaTypeFromUrl(url) === word)
  )
}
