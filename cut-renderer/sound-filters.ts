import {
  type AudioStage,
  audioStages,
  clipAudioEffectChain,
  hasAudibleAudioEffect,
} from '@/frontend/lib/films/cut-document/audio-effects'
import { normalizeClipAudioFades } from '@/frontend/lib/films/cut-document/clip-fades'
import type { AudioFade } from '@/frontend/lib/films/cut-document/cut-types'
import { fadeInGainAt, fadeOutGainAt } from '@/frontend/lib/films/cut-document/fade-curves'
import type { PlayedSound } from './film-plan'
import { sampleRate } from './media-process'
import { decimal } from './picture-filters'

/** The sound of one channel for both sides, as the preview plays it. */
const toStereo = (channels: number) => (channels === 1 ? ['pan=stereo|c0=c0|c1=c0'] : [])
const format = 'aformat=sample_fmts=fltp:channel_layouts=stereo'

/** A fade is followed in steps of this many samples, too short to be heard. */
const fadeStep = 64
const fadePoints = 32

const soundStages = (clip: PlayedSound['clip']) =>
  hasAudibleAudioEffect(clip) ? audioStages(clipAudioEffectChain(clip)) : []

export const hasReverb = ({ clip }: PlayedSound) => soundStages(clip).some(({ kind }) => kind === 'reverb')

export interface SoundGraph {
  /** From the clip's source (input 0) to the output "sound". */
  graph: string
  /** Room sizes of the reverbs; each takes one more input with its impulse. */
  rooms: number[]
}

/** All that happens to a clip's sound before it is mixed. */
export function soundGraph(
  { clip, level }: PlayedSound,
  /** How many samples it gives, and for how many seconds the source plays unheard before them. */
  { length, lead }: { length: number; lead: number },
  channels: number,
  convolve: string,
): SoundGraph {
  const rooms: number[] = []
  const toRoom = (stage: AudioStage) => {
    if (stage.kind !== 'reverb') return [stageFilter(stage)]
    const input = rooms.push(stage.roomSize)
    return [
      `asplit[dry${input}][in${input}];[dry${input}]volume=${decimal(stage.dry)}[quiet${input}]`,
      `;[in${input}][${input}:a]${convolve},volume=${decimal(stage.wet)}[room${input}]`,
      `;[quiet${input}][room${input}]amix=inputs=2:normalize=0`,
    ].join('')
  }
  const filters = [
    `aresample=${sampleRate}:async=1:first_pts=0`,
    ...(lead > 0 ? [`atrim=start=${decimal(lead)}`, 'asetpts=PTS-STARTPTS'] : []),
    ...toStereo(channels),
    format,
    ...soundStages(clip).flatMap(toRoom),
    ...fadeFilters(clip),
    `volume=${decimal(level)}`,
    `apad=whole_len=${length}`,
    `atrim=end_sample=${length}`,
  ]
  return { graph: `[0:a:0]${filters.join(',')}[sound]`, rooms }
}

/** The resonance that a page's sound filters have when none is set, 1 dB. */
const resonance = decimal(10 ** (1 / 20))

function stageFilter(stage: Exclude<AudioStage, { kind: 'reverb' }>): string {
  if (stage.kind === 'gain') return `volume=${decimal(stage.gain)}`
  const frequency = `f=${decimal(stage.frequency)}`
  if (!('gainDb' in stage)) return `${stage.kind}=${frequency}:t=q:w=${resonance}`
  if (stage.kind === 'peaking') return `equalizer=${frequency}:g=${decimal(stage.gainDb)}:t=q:w=${stage.q}`
  return `${stage.kind}=${frequency}:g=${decimal(stage.gainDb)}:t=s:w=1`
}

function fadeFilters(clip: PlayedSound['clip']): string[] {
  const { fadeIn, fadeOut } = normalizeClipAudioFades(clip) ?? {}
  if (!fadeIn && !fadeOut) return []
  const { duration } = clip
  const rising = fadeIn && fadeCurve(0, fadeIn, (time) => fadeInGainAt(time, fadeIn))
  const falling =
    fadeOut &&
    fadeCurve(duration - fadeOut.duration, fadeOut, (time) => fadeOutGainAt(time, duration, fadeOut))
  const gain = [rising, falling].filter(Boolean).join('*')
  return [`asetnsamples=n=${fadeStep}:p=0`, `volume=eval=frame:volume='${gain}'`, 'asetnsamples=n=1024:p=0']
}

/** The gain over time as straight lines between points of the one curve that the preview uses too. */
function fadeCurve(start: number, fade: AudioFade, gainAt: (time: number) => number): string {
  const step = fade.duration / fadePoints
  const point = (index: number) => gainAt(start + index * step)
  const position = `clip((t-${decimal(start)})/${decimal(step)},0,${fadePoints})`
  const between = (low: number, high: number): string => {
    if (high - low === 1) {
      return `${decimal(point(low))}+${decimal(point(high) - point(low))}*(ld(0)-${low})`.replace('+-', '-')
    }
    const middle = (low + high) / 2
    return `if(lt(ld(0),${middle}),${between(low, middle)},${between(middle, high)})`
  }
  return `(0*st(0,${position})+${between(0, fadePoints)})`
}
