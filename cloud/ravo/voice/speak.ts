import { readFile, rm } from 'node:fs/promises'
import { makeSpeech } from '@/cloud/artists/make-speech'
import { ffmpeg } from '@/cloud/artists/media-tool'
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import type { Line } from './line'

interface Voice {
  /** Any id: the same one always sounds the same. */
  id: string
  folder: string
  signal: AbortSignal
}

/** Speaks a text sentence by sentence. The next one is made while the last is heard. */
export async function speak(text: string, line: Pick<Line, 'play'>, voice: Voice): Promise<void> {
  const sentences = sentencesOf(text.replace(unspoken, '')).filter((sentence) =>
    /\p{Script=Latin}/u.test(sentence),
  )
  let next = soundOf(sentences[0], voice)
  for (const index of sentences.keys()) {
    const sound = await next
    next = soundOf(sentences[index + 1], voice)
    // It may fail while the last sentence is still heard.
    next.catch(() => undefined)
    await line.play(sound, voice.signal)
    if (voice.signal.aborted) return
  }
}

/** How somebody says it ("*Calm*"), and the links behind a sentence to where it stands. */
const unspoken = /^[*_][^*_\n]+[*_]$| ?\(\[[^\]]*\]\([^)]*\)\)/gm

async function soundOf(sentence: string | undefined, { id, folder, signal }: Voice): Promise<Buffer> {
  if (!sentence) return Buffer.alloc(0)
  const spoken = await makeSpeech({ text: sentence, voice: id, format: 'wav' }, { folder, signal })
  const sent = `${spoken}.g722`
  await ffmpeg(['-i', `file:${spoken}`, '-ar', '16000', '-ac', '1', '-f', 'g722', `file:${sent}`], { signal })
  const sound = await readFile(sent)
  await Promise.all([spoken, sent].map((path) => rm(path)))
  return sound
}
