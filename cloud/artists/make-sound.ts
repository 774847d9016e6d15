import { join } from 'node:path'
import { draw } from './artists'
import { atLevel, type Layer, levels } from './levels'
import { checkSpeakable, isSpeakable, makeSpeech } from './make-speech'
import { ffmpeg } from './media-tool'
import { finishOne, type Place } from './place'
import { soundFile, type SoundFormat } from './sound-file'
import { takeSound } from './take-from-film'

export interface EffectOrder extends SoundFormat {
  /** What is heard: "Car tires screech on wet asphalt". */
  prompt: string
  seconds: number
  /** A film whose sound it becomes. */
  clip?: string
  /** Keeps what is heard in the film, so also its words. */
  keepSpeech?: boolean
  /** Music below the effects, described in words. */
  music?: string
  seed: number
}

export interface MusicOrder extends SoundFormat {
  /** Mood, genre, tempo and instruments in words. */
  prompt: string
  lyrics?: string
  /** As long as the lyrics need when left out. */
  seconds?: number
  seed: number
}

/** Path of a sound that lasts exactly as long as ordered. */
export function makeEffect(order: EffectOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const { prompt, seconds, seed, music, clip, keepSpeech } = order
    const { signal } = place
    const work = { folder, signal }
    const own = clip && keepSpeech ? await takeSound({ clip }, work) : undefined
    const layers: Layer[] = own ? [{ path: own, loud: 1 }] : []

    const effect = { prompt, seconds, seed, path: join(folder, 'effect.wav') }
    await draw('playEffect', effect, signal)
    layers.push(await atLevel(effect.path, own ? levels.noises : levels.effects, work))
    if (music) {
      const below = { ...effect, prompt: music, path: join(folder, 'music.wav') }
      await draw('playMusic', below, signal)
      layers.push(await atLevel(below.path, levels.music, work))
    }
    const { name, options } = soundFile(order)
    await ffmpeg([...mixed(layers), '-t', String(seconds), ...options, name], work)
    return name
  })
}

/** What lies over each other, as loud as it was. */
function mixed(layers: readonly Layer[]): string[] {
  const parts = layers.map(({ loud }, index) => `[${index}:a]volume=${loud},apad[part${index}]`).join(';')
  const names = layers.map((_, index) => `[part${index}]`).join('')
  const mix = `${parts};${names}amix=inputs=${layers.length}:normalize=0,alimiter=limit=0.95[mix]`
  return [...layers.flatMap(({ path }) => ['-i', path]), '-filter_complex', mix, '-map', '[mix]']
}

/** Mixes sounds of the place's folder into another one there, and gives its name. */
export async function mixSounds(
  layers: readonly Layer[],
  seconds: number,
  { folder, signal }: Place,
): Promise<string> {
  await ffmpeg([...mixed(layers), '-t', String(seconds), 'mixed.wav'], { folder, signal })
  return 'mixed.wav'
}

const longest = 240

/** Path of a piece of music. Its lyrics are spoken to the beat, since nobody here can sing. */
export function makeMusic(order: MusicOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const { signal } = place
    const work = { folder, signal }
    const lines = versesOf(order.lyrics)
    const seconds = Math.min(longest, order.seconds ?? Math.max(45, lines.length * 5.5 + 16))
    const music = { prompt: order.prompt, seconds, seed: order.seed, path: join(folder, 'music.wav') }
    const { bar } = await draw('playMusic', music, signal)
    place.onProgress?.(0.6)
    const voices = await Promise.all(
      lines.map((text) => makeSpeech({ text, voice: 'Calm_Woman', speed: 0.92, format: 'wav' }, work)),
    )
    const start = bar * 4
    const space = Math.max(bar * 2, (seconds - start - bar) / Math.max(1, lines.length))
    const parts = voices.map((_, index) => {
      const delay = Math.round((start + Math.floor((index * space) / bar) * bar) * 1000)
      return `[${index + 1}:a]aecho=0.8:0.6:90|180:0.3|0.18,adelay=${delay}:all=1[line${index}]`
    })
    const names = voices.map((_, index) => `[line${index}]`).join('')
    const mix = [
      ...parts,
      `[0:a]${names}amix=inputs=${voices.length + 1}:normalize=0,alimiter=limit=0.95[mix]`,
    ]
    const { name, options } = soundFile(order)
    const sources = ['music.wav', ...voices].flatMap((path) => ['-i', path])
    const output = ['-map', '[mix]', '-t', String(seconds), ...options, name]
    await ffmpeg([...sources, '-filter_complex', mix.join(';'), ...output], work)
    return name
  })
}

/** The lines that can be spoken, without marks such as "[Chorus]". */
function versesOf(lyrics = ''): string[] {
  return withoutMarks(lyrics)
    .split('\n')
    .map((line) => line.trim())
    .filter(isSpeakable)
    .slice(0, 40)
}

const withoutMarks = (lyrics: string) => lyrics.replace(/\[.*?\]|\(.*?\)|##/g, '')

/** Refuses lyrics that nobody here can read. Without any, the music plays alone. */
export function checkSingable(lyrics: string): void {
  const words = withoutMarks(lyrics)
  if (words.trim()) checkSpeakable(words)
}
