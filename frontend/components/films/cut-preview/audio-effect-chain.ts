import {
  audioChainSignature,
  type AudioStage,
  audioStages,
  clipAudioEffectChain,
  hasAudibleAudioEffect,
  reverbImpulse,
} from '@/frontend/lib/films/cut-document/audio-effects'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'

interface Route {
  source: MediaElementAudioSourceNode
  signature: string
  nodes: readonly AudioNode[]
}

/** An element that has joined an audio context plays only through it from then on. */
const routes = new WeakMap<HTMLMediaElement, Route>()
let shared: AudioContext | undefined

/** Lets an element be heard with the effects of a clip. Its own volume comes first, as without them. */
export function applyAudioEffects(element: HTMLMediaElement, clip: Pick<TimelineClip, 'effects'>): void {
  const entries = hasAudibleAudioEffect(clip) ? clipAudioEffectChain(clip) : []
  const known = routes.get(element)
  if (!known && entries.length === 0) return
  shared ??= new AudioContext()
  if (shared.state === 'suspended') void shared.resume()
  const signature = audioChainSignature(entries)
  if (known?.signature === signature) return

  const source = known?.source ?? shared.createMediaElementSource(element)
  for (const node of [source, ...(known?.nodes ?? [])]) node.disconnect()
  const nodes: AudioNode[] = []
  let end: AudioNode = source
  for (const stage of audioStages(entries)) {
    const made = appendStage(end, stage)
    nodes.push(...made)
    end = made.at(-1) ?? end
  }
  end.connect(shared.destination)
  routes.set(element, { source, signature, nodes })
}

/** An open sound device costs power, also in silence. The next sound with effects wakes it. */
export const restAudioEffects = () => void shared?.suspend()

/** Gives the nodes that it added, the new end of the chain as the last. */
function appendStage(end: AudioNode, stage: AudioStage): AudioNode[] {
  const { context } = end
  if (stage.kind === 'gain') return [end.connect(new GainNode(context, { gain: stage.gain }))]
  if (stage.kind !== 'reverb') {
    const { kind: type, frequency } = stage
    const gain = 'gainDb' in stage ? stage.gainDb : 0
    const Q = 'q' in stage ? stage.q : 1
    return [end.connect(new BiquadFilterNode(context, { type, frequency, gain, Q }))]
  }
  const { sampleRate } = context
  const channels = [reverbImpulse(sampleRate, stage.roomSize), reverbImpulse(sampleRate, stage.roomSize)]
  const buffer = new AudioBuffer({ length: channels[0]?.length ?? 1, numberOfChannels: 2, sampleRate })
  for (const [channel, samples] of channels.entries()) buffer.getChannelData(channel).set(samples)
  const dry = end.connect(new GainNode(context, { gain: stage.dry }))
  const echo = end.connect(new ConvolverNode(context, { buffer }))
  const wet = echo.connect(new GainNode(context, { gain: stage.wet }))
  const mix = dry.connect(new GainNode(context))
  wet.connect(mix)
  return [dry, echo, wet, mix]
}
