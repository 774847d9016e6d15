import { Refusal } from '@/cloud/records/refusal'
import { text } from '@/frontend/lib/language/text'
import { film, ffmpegOutput } from '../media-tool'
import type { Place } from '../place'
import { type Cue, linesOf, secondsToSay } from './cues'

const model = '/usr/share/pocketsphinx/model/en-us'
const unheard = text('No English words could be made out in this film. Add the subtitles as SRT text.')

/** What is said in a film, which must be something. */
export async function listen(clip: string, place: Place): Promise<Cue[]> {
  const cues = await hearWords(clip, place)
  if (cues.length === 0) throw new Refusal(422, unheard)
  return cues
}

/** The recogniser knows English only, and lies where `scripts/prepare.mjs` installs it. */
export async function hearWords(clip: string, { folder, signal }: Place): Promise<Cue[]> {
  const recognise = `asr=rate=16000:hmm=${model}/en-us:dict=${model}/cmudict-en-us.dict:lm=${model}/en-us.lm.bin`
  // It speaks up when a breath ends, so the last one needs some silence behind it.
  const filters = `aresample=16000,apad=pad_dur=1,${recognise},ametadata=print:key=lavfi.asr.text:file=-`
  const output = await ffmpegOutput([...film(clip), '-vn', '-af', filters, '-f', 'null', '-'], {
    folder,
    signal,
  }).catch(() => {
    signal?.throwIfAborted()
    throw new Refusal(422, unheard)
  })
  const cues: Cue[] = []
  for (const [, end = '0', words = ''] of output.matchAll(/pts_time:([\d.]+)\s+lavfi\.asr\.text=(.*)/g)) {
    const to = Number(end)
    const from = Math.max(cues.at(-1)?.to ?? 0, to - secondsToSay(words))
    if (words.trim() && to > from) cues.push({ from, to, text: words.trim() })
  }
  return cues
    .flatMap(linesOf)
    .map((cue) => ({ ...cue, text: cue.text.slice(0, 1).toUpperCase() + cue.text.slice(1) }))
}
