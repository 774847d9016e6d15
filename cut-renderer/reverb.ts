import { reverbImpulse } from '@/frontend/lib/cut-document/audio-effects'
import { options, readOutput, sampleRate } from './media-process'

/**
 * A room's echo for both sides, as interleaved samples. It is brought to the loudness that web audio gives an impulse
 * before it uses it, so that a reverb is as strong in the film as in the preview.
 */
export function roomImpulse(roomSize: number): Buffer {
  const sides = [reverbImpulse(sampleRate, roomSize), reverbImpulse(sampleRate, roomSize)]
  const frames = sides[0]?.length ?? 0
  const energy = sides.reduce(
    (sum, side) => sum + side.reduce((total, sample) => total + sample * sample, 0),
    0,
  )
  const power = Math.max(0.000125, Math.sqrt(energy / (sides.length * frames)))
  const gain = (0.00125 * 44100) / sampleRate / power
  const samples = new Float32Array(sides.length * frames)
  for (const [side, channel] of sides.entries()) {
    for (const [frame, sample] of channel.entries()) samples[frame * sides.length + side] = sample * gain
  }
  return Buffer.from(samples.buffer)
}

/** FFmpeg would bring impulses to a loudness of its own, and its versions name the way to prevent that differently. */
export async function convolutionFilter(ffmpeg: string, signal: AbortSignal): Promise<string> {
  const help = await readOutput(ffmpeg, options('-hide_banner -h filter=afir'), signal)
  return help.includes('irnorm') ? 'afir=irnorm=-1' : 'afir=gtype=none'
}
