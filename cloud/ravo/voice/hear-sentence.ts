import { existsSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { crew } from '@/cloud/artists/crew'
import { ffmpegOutput } from '@/cloud/artists/media-tool'
import { shareOfUsual } from './language-model'
import type { Lessons } from './listener'
import { speechModel } from './speech-model'
import type { Topic } from './vocabulary'

export interface Ears {
  /** Gives the words of a spoken sentence, which comes as G.722. None when it is no English that anybody would say here. */
  hear: (sound: Buffer) => Promise<string>
  /** How names and whole questions are written, by how they sound. */
  written: ReadonlyMap<string, string>
}

/** Learning a universe's words takes half a second, in which the service has other people to answer. */
const learn = crew<Lessons>('ravo/voice/listener', 1)

/** Hearing takes the recogniser's English, and an FFmpeg that was built with a recogniser. */
export async function canHear(): Promise<boolean> {
  if (!existsSync(speechModel)) return false
  return (await ffmpegOutput(['-h', 'filter=asr']).catch(() => '')).startsWith('Filter asr')
}

/** Prepares a folder to listen for what is likely to be said. */
export async function openEars(topic: Topic, folder: string, signal: AbortSignal): Promise<Ears> {
  const written = await learn('learnWords', { topic, folder }, signal)
  const model = await readFile(join(folder, 'words.lm'), 'latin1')
  return {
    written,
    async hear(sound) {
      const heard = await recognise(sound, folder, signal)
      // The recogniser always finds some words. Those that it makes of noise or of German hardly ever stand together.
      return heard && shareOfUsual(heard.split(' '), model) >= 0.5 ? heard : ''
    },
  }
}

/** The recogniser gets used to a voice while it listens, so it hears everything twice, and the second time counts. */
async function recognise(sound: Buffer, folder: string, signal: AbortSignal): Promise<string> {
  await writeFile(join(folder, 'said.g722'), Buffer.concat([sound, pause, sound, pause]))
  const filters = [
    'aresample=16000',
    // Perfect silence would be taken for a word.
    "aeval='val(0)+0.0005*(random(0)-0.5)':c=same",
    `asr=rate=16000:hmm=${speechModel}/en-us:dict=words.dict:lm=words.lm`,
    'ametadata=print:key=lavfi.asr.text:file=-',
  ]
  const options = ['-f', 'g722', '-i', 'said.g722', '-af', filters.join(), '-f', 'null', '-']
  const output = await ffmpegOutput(options, { folder, signal })
  const second = (sound.length + pause.length) / bytesPerSecond
  return Array.from(output.matchAll(/pts_time:([\d.]+)\s+lavfi\.asr\.text=(.*)/g))
    .filter(([, time]) => Number(time) > second + 0.2)
    .map(([, , words = '']) => words.trim())
    .filter(Boolean)
    .join(' ')
}

const bytesPerSecond = 8000

/** The recogniser speaks up when a breath ends, which takes some silence. */
const pause = Buffer.alloc(bytesPerSecond, 0xfa)
