import { randomFrom } from './random'

/** Who speaks, and how. */
export interface Delivery {
  /** Any id or description: the same one always sounds the same. */
  voice?: string
  /** 1 is usual. */
  speed?: number
  volume?: number
  /** Half tones. */
  pitch?: number
  emotion?: string
}

/** The recorded voices that others are made of, with the tone that each has by nature. */
const voices = { man: 'rms', otherMan: 'awb', woman: 'slt' }

const feelings: Record<string, { speed: number; pitch: number; loud: number }> = {
  happy: { speed: 1.07, pitch: 1.2, loud: 1.05 },
  surprised: { speed: 1.05, pitch: 2, loud: 1.05 },
  sad: { speed: 0.87, pitch: -1.2, loud: 0.85 },
  angry: { speed: 1.08, pitch: 0.4, loud: 1.25 },
  fearful: { speed: 1.1, pitch: 1.6, loud: 0.9 },
  disgusted: { speed: 0.93, pitch: -0.8, loud: 1 },
  whisper: { speed: 0.95, pitch: 0, loud: 0.6 },
}

/** A voice from its name: who is called "Wise_Woman" sounds like one, and every other name has a voice of its own. */
export function voiceOf(order: Delivery): { source: string; filters: string } {
  const { voice = 'narrator', speed = 1, volume = 1, pitch = 0, emotion = '' } = order
  const random = randomFrom(voice)
  const name = voice.toLowerCase().replaceAll('_', ' ')
  const says = (words: RegExp) => words.test(name)
  const female =
    says(/woman|girl|lady|female|queen|abbess|mother|aunt|frau|femme|mujer|donna/) ||
    (!says(/\bman\b|boy|guy|male|knight|king|father|uncle|gentleman|mann|homme|hombre|uomo/) &&
      random() > 0.5)
  const source = voices[female ? 'woman' : random() > 0.4 ? 'man' : 'otherMan']
  const young = says(/girl|boy|child|kid|young|lovely|sweet|lively/) ? 2.6 : 0
  const deep = says(/deep|wise|old|imposing|giant|grand/) ? -2.4 : 0
  const { speed: pace, pitch: lift, loud } = feelings[emotion] ?? { speed: 1, pitch: 0, loud: 1 }
  // Half of it changes how large the speaker is, half of it only the tone.
  const tones = young + deep + (random() - 0.5) * 3.4
  const size = 2 ** (tones / 2 / 12)
  const tone = 2 ** ((tones / 2 + pitch + lift) / 12)
  const tempo = Math.min(4, Math.max(0.25, (speed * pace * (0.96 + random() * 0.08)) / size))
  return {
    source,
    filters: [
      `aresample=48000,asetrate=${Math.round(48_000 * size)},aresample=48000`,
      `rubberband=tempo=${tempo.toFixed(4)}:pitch=${tone.toFixed(4)}:formant=preserved`,
      `highpass=f=75,treble=g=${(2 + random() * 3).toFixed(1)}:f=3600`,
      'acompressor=threshold=0.12:ratio=2.5:makeup=2',
      `volume=${(volume * loud).toFixed(3)},alimiter=limit=0.95`,
    ].join(','),
  }
}
