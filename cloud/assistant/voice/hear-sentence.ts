import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { ffmpegOutput } from '@/cloud/making/media-tool'
import { countWordRuns, languageModel, shareOfUsual } from './language-model'
import { dictionaryOf } from './pronunciations'
import type { Vocabulary } from './vocabulary'

/** Where the recogniser's English lies, if it is installed. */
export const speechModel = '/usr/share/pocketsphinx/model/en-us'

/** Gives the words of a spoken sentence, which comes as G.722. None when it is no English that anybody would say here. */
export type Ears = (sound: Buffer, signal: AbortSignal) => Promise<string>

/** Prepares a folder to listen for what is likely to be said. */
export async function openEars({ sentences }: Vocabulary, folder: string): Promise<Ears> {
  const known = await readFile(`${speechModel}/cmudict-en-us.dict`, 'utf8')
  const runs = countWordRuns(sentences)
  await Promise.all([
    writeFile(join(folder, 'words.dict'), dictionaryOf(runs[0], known)),
    writeFile(join(folder, 'words.lm'), languageModel(runs)),
  ])

  return async (sound, signal) => {
    const heard = await recognise(sound, folder, signal)
    // The recogniser always finds some words. Those that it makes of noise or of German hardly ever stand together.
    return heard && shareOfUsual(heard.split(' '), runs) >= 0.5 ? heard : ''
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
