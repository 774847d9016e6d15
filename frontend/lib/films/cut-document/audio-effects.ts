/*
 * Turns the effects stored on a clip into the ordered stages that its sound passes through.
 * `clipAudioEffectChain` picks the enabled sound effects whose preset is recognised, and its
 * entries feed the audibility test, the signature and `audioStages`. Settings are read with a
 * fallback at each use, since an effect may lack some of them.
 */
import { text } from '@/frontend/lib/language/text'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr } from '@/frontend/lib/values/document-values'
import type { ClipEffect, TimelineClip } from './cut-types'
import { randomId } from './text-clips'

/** The sound effects that a clip can have, with the settings they start with. */
export const audioEffectPresets = [
  { id: 'gain', name: text('Gain'), params: { gainDb: 0 } },
  { id: 'eq', name: text('EQ'), params: { low: 0, mid: 0, high: 0 } },
  { id: 'reverb', name: text('Reverb'), params: { wet: 0.25, roomSize: 0.5 } },
  { id: 'lowPass', name: text('Low-pass'), params: { frequency: 8000 } },
  { id: 'highPass', name: text('High-pass'), params: { frequency: 120 } },
] as const

export type AudioEffectPreset = (typeof audioEffectPresets)[number]
/**
 * The ids come from the preset list itself. A new preset therefore fails to compile until
 * `audible` has a test for it, but `stages` gives no such error: without a row there, the effect
 * makes no stage.
 */
export type AudioEffectPresetId = AudioEffectPreset['id']

/**
 * The settings are spread into a new object, so editing an effect leaves the preset alone.
 * `presetId` goes in with them because `resolveAudioEffectPreset` looks for it there.
 */
export const createAudioEffect = ({ id, name, params }: AudioEffectPreset): ClipEffect => ({
  id: randomId(),
  kind: 'audio',
  name,
  enabled: true,
  params: { presetId: id, ...params },
})

export interface AudioChainEntry {
  presetId: AudioEffectPresetId
  effect: ClipEffect
}

/**
 * Drops case and spaces but keeps hyphens: "Low Pass" becomes "lowpass" and matches the id
 * `lowPass`, while "Low-pass" matches the preset's name.
 */
const plain = (text: string) => text.toLowerCase().replace(/\s+/g, '')

/** Effects written elsewhere may carry only the name of their preset. */
export function resolveAudioEffectPreset(effect: ClipEffect): AudioEffectPresetId | undefined {
  // A known id wins over the name. An unknown or missing id falls through to the name.
  const byId = audioEffectPresets.find(({ id }) => id === effect.params?.presetId)
  const name = plain(effect.name ?? '')
  const byName = audioEffectPresets.find((preset) => plain(preset.name) === name || plain(preset.id) === name)
  return (byId ?? byName)?.id
}

export function clipAudioEffectChain(clip: Pick<TimelineClip, 'effects'>): AudioChainEntry[] {
  return clip.effects.flatMap((effect) => {
    // An effect without `enabled` counts as switched on; only `false` turns it off.
    const presetId =
      effect.kind === 'audio' && effect.enabled !== false ? resolveAudioEffectPreset(effect) : undefined
    return presetId ? [{ presetId, effect }] : []
  })
}

const setting = ({ effect }: AudioChainEntry, name: string, otherwise: number) =>
  finiteOr(effect.params?.[name], otherwise)

/** The presets' own starting values count as no effect. */
const audible: Record<AudioEffectPresetId, (entry: AudioChainEntry) => boolean> = {
  gain: (entry) => Math.abs(setting(entry, 'gainDb', 0)) > 0.001,
  eq: (entry) => ['low', 'mid', 'high'].some((band) => Math.abs(setting(entry, band, 0)) > 0.001),
  reverb: (entry) => setting(entry, 'wet', 0) > 0.001,
  // The filter counts once it lies more than 1 below its starting frequency: 8000 doesn't, 7000
  // does. The high-pass mirrors this upwards from 120.
  lowPass: (entry) => setting(entry, 'frequency', 8000) < 7999,
  highPass: (entry) => setting(entry, 'frequency', 120) > 121,
}

export const isAudioEffectAudible = (entry: AudioChainEntry) => audible[entry.presetId](entry)

export const hasAudibleAudioEffect = (clip: Pick<TimelineClip, 'effects'>) =>
  clipAudioEffectChain(clip).some(isAudioEffectAudible)

/** Chains with equal signatures sound the same. */
export const audioChainSignature = (entries: readonly AudioChainEntry[]) =>
  JSON.stringify(entries.map(({ presetId, effect }) => ({ presetId, params: effect.params ?? {} })))

/** One step of the sound's way to the output. The preview makes audio nodes of them, the renderer filters. */
export type AudioStage =
  | { kind: 'highpass' | 'lowpass'; frequency: number }
  | { kind: 'lowshelf' | 'highshelf'; frequency: number; gainDb: number }
  | { kind: 'peaking'; frequency: number; q: number; gainDb: number }
  | { kind: 'gain'; gain: number }
  | { kind: 'reverb'; dry: number; wet: number; roomSize: number }

/**
 * Holds the frequency between 20 and 20000, so a stored 5 becomes 20.
 */
const cutoff = (entry: AudioChainEntry, otherwise: number) =>
  clamp(setting(entry, 'frequency', otherwise), 20, 20000)

/** In the order in which the sound passes through them. */
const stages: [AudioEffectPresetId, (entry: AudioChainEntry) => AudioStage[]][] = [
  ['highPass', (entry) => [{ kind: 'highpass', frequency: cutoff(entry, 120) }]],
  ['lowPass', (entry) => [{ kind: 'lowpass', frequency: cutoff(entry, 8000) }]],
  [
    'eq',
    (entry) => [
      { kind: 'lowshelf', frequency: 200, gainDb: setting(entry, 'low', 0) },
      { kind: 'peaking', frequency: 1000, q: 1, gainDb: setting(entry, 'mid', 0) },
      { kind: 'highshelf', frequency: 4000, gainDb: setting(entry, 'high', 0) },
    ],
  ],
  ['gain', (entry) => [{ kind: 'gain', gain: 10 ** (setting(entry, 'gainDb', 0) / 20) }]],
  [
    'reverb',
    (entry) => {
      // The dry sound fades as the wet one grows but doesn't vanish: wet 0.25 leaves 0.7875 of it,
      // and wet 1 leaves 0.15.
      const wet = clamp(setting(entry, 'wet', 0.25), 0, 1)
      const roomSize = clamp(setting(entry, 'roomSize', 0.5), 0.05, 1)
      return [{ kind: 'reverb', dry: 1 - 0.85 * wet, wet, roomSize }]
    },
  ],
]

/**
 * The order comes from `stages`, not from the clip: a gain stored before a high-pass still comes
 * after it. Effects of the same preset keep their order among themselves, and each makes its own
 * stages.
 */
export function audioStages(entries: readonly AudioChainEntry[]): AudioStage[] {
  return stages.flatMap(([presetId, make]) =>
    entries.filter((entry) => entry.presetId === presetId).flatMap(make),
  )
}

/** The echo of a room as one channel of samples: noise that dies away. Two channels are drawn separately. */
export function reverbImpulse(sampleRate: number, roomSize: number, random = Math.random): Float32Array {
  // A room size of 0.5 gives 0.4 + 0.8 = 1.2 seconds, which is 57600 frames at a rate of 48000.
  // The noise falls to about a twentieth (e to the power of -3) by the end. There is at least one
  // frame, however low the rate.
  const frames = Math.max(1, Math.floor(sampleRate * (0.4 + 1.6 * roomSize)))
  return Float32Array.from(
    { length: frames },
    (_, frame) => (random() * 2 - 1) * Math.exp((-3 * frame) / frames),
  )
}
