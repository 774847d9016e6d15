import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { ffmpegOutput } from '@/cloud/making/media-tool'
import { languageModel } from './language-model'
import { dictionaryOf } from './pronunciations'
import type { Vocabulary } from './vocabulary'

/** Where the recogniser's English lies, if it is installed. */
export const speechModel = '/usr/share/pocketsphinx/model/en-us'

/** Writes down what the recogniser listens for. */
export async function prepareHearing({ sentences }: Vocabulary, folder: string): Promise<void> {
  const known = await readFile(`${speechModel}/cmudict-en-us.dict`, 'utf8')
  await mkdir(folder, { recursive: true })
  await Promise.all([
    writeFile(
      join(folder, 'words.dict'),
      dictionaryOf(new Set(sentences.flatMap(({ words }) => words)), known),
    ),
    writeFile(join(folder, 'words.lm'), languageModel(sentences)),
  ])
}

/**
 * The words of a spoken sentence, as G.722 brings them. The recogniser gets used to a voice while it listens, so it
 * hears everything twice, and the second time counts.
 */
export async function hearWords(sound: Buffer, folder: string, signal: AbortSignal): Promise<string> {
  await writeFile(join(folder, 'said.g722'), Buffer.concat([sound, pause, sound, pause]))
  const recognise = `asr=rate=16000:hmm=${speechModel}/en-us:dict=words.dict:lm=words.lm`
  const filters = `aresample=16000,aeval='val(0)+0.01*(random(0)-0.5)':c=same,${recognise},ametadata=print:key=lavfi.asr.text:file=-`
  const options = ['-f', 'g722', '-i', 'said.g722', '-af', filters, '-f', 'null', '-']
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
