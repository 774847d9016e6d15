import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isMinimaxH3FamilyModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'

/**
 * The sound of a clip is directed in one plain text: free lines, and lines such as "Music: …". What is to be spoken
 * stands in "Spoken words", written as JSON so that it stays on its line.
 */
export type AudioDirectionLabel = 'Voice' | 'Music' | 'Sound' | 'Spoken words'

export function readLabeledLine(text: string, label: AudioDirectionLabel): string {
  const start = `${label}: `
  const line = text.split('\n').find((candidate) => candidate.startsWith(start))
  return line?.slice(start.length) ?? ''
}

/** An empty value takes the line away. */
export function writeLabeledLine(text: string, label: AudioDirectionLabel, value: string): string {
  const others = text.split('\n').filter((line) => !line.startsWith(`${label}: `))
  const added = value.trim() ? [`${label}: ${value.trim()}`] : []
  return [...others, ...added].join('\n').trim()
}

/** Takes words also as people type them, without the quotes of JSON. */
export function decodeSpokenWords(value: string): string {
  try {
    const decoded = JSON.parse(value) as unknown
    return typeof decoded === 'string' ? decoded : value
  } catch {
    return value
  }
}

export type VideoAudioCapability = 'always' | 'toggle' | 'none'

export function getVideoAudioCapability(model: string): VideoAudioCapability {
  if (isMinimaxH3FamilyModel(model)) return 'always'
  const hasSwitch = ['kling-v4', 'kling/v4/reference-to-video', 'kling-v3'].includes(model)
  return hasSwitch || isSeedanceModel(model) || isVeoModel(model) ? 'toggle' : 'none'
}

export function isVideoAudioEnabled(settings: VideoGenerationSettings): boolean {
  const { model } = settings
  const capability = getVideoAudioCapability(model)
  if (capability !== 'toggle') return capability === 'always'
  if (isSeedanceModel(model)) return settings.seedanceGenerateAudio
  return isVeoModel(model) ? settings.veo3GenerateAudio : settings.klingNativeGenerateAudio
}
