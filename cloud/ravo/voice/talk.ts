import { randomUUID } from 'node:crypto'
import { rmSync } from 'node:fs'
import { mkdir, mkdtemp } from 'node:fs/promises'
import { join } from 'node:path'
import { sentText } from '@/cloud/records/sent-values'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { type Ears, openEars } from './hear-sentence'
import { type Line, openLine } from './line'
import { noticeSentences } from './notice-sentences'
import { speak } from './speak'
import type { Topic } from './vocabulary'
import { writtenSentence } from './written-sentence'

/** With whom somebody talks. */
export interface Partner {
  /** What may be spoken of by now. */
  topic: () => Topic
  /** Any id: the same one always sounds the same. */
  voice: string
  /** What they say to a sentence. Without it, the page answers in its chat, as if the sentence had been typed. */
  answer?: (said: string) => string
}

const notUnderstood =
  'I couldn’t make that out. I understand English, and best of all the names in your stories.'

/** Whoever says this has heard enough. What Ravo makes of it can be read. */
const needNoAnswer = new Set(['stop', 'enough', 'thanks', 'thank you'])

/** Talks with a page until either side ends it. Gives the answer to the page's offer. */
export async function beginTalk(
  offer: string,
  partner: Partner,
  { workFolder, ended }: { workFolder: string; ended: AbortSignal },
): Promise<string> {
  await mkdir(workFolder, { recursive: true })
  const folder = await mkdtemp(join(workFolder, 'talk-'))
  const over = new AbortController()
  let line: Line | undefined
  let ears: Ears | undefined
  let names = ''
  /** What is being said is broken off by whoever speaks next. */
  let turn = new AbortController()
  let heard: Promise<unknown> = Promise.resolve()
  let isUnderstood = true
  const awaited = new Map<string, (reply: string) => void>()

  const end = () => {
    if (over.signal.aborted) return
    over.abort()
    turn.abort()
    line?.end()
    ended.removeEventListener('abort', end)
    process.off('exit', end)
    // At once: the service may be ending.
    rmSync(folder, { recursive: true, force: true })
  }
  ended.addEventListener('abort', end)
  process.once('exit', end)

  /** Who was only just made shall be understood, too. */
  async function learn() {
    const topic = partner.topic()
    const current = String(topic.known.map(({ name }) => name))
    if (ears && names === current) return
    ears = await openEars(topic, folder, over.signal)
    names = current
  }

  /** Lets an answer be heard and read. */
  async function reply(text: string, isShown: boolean) {
    if (over.signal.aborted || !text.trim()) return
    turn.abort()
    turn = new AbortController()
    if (isShown) line?.tell({ type: 'response.output_audio_transcript.done', transcript: text })
    if (line) await speak(text, line, { id: partner.voice, folder, signal: turn.signal })
    line?.tell({ type: 'response.done', response: { id: randomUUID() } })
  }

  async function answer(words: string) {
    const hasComplained = !isUnderstood
    isUnderstood = words !== ''
    // Said once: it may be somebody else's talk, or a film.
    if (!words) return hasComplained ? undefined : reply(notUnderstood, true)
    const said = writtenSentence(words, ears?.written ?? new Map())
    if (!partner.answer) {
      const answer = await answerInChat(said)
      heard = heard.then(learn).catch(complain)
      return needNoAnswer.has(words) ? undefined : reply(answer, false)
    }
    line?.tell({ type: 'conversation.item.input_audio_transcription.completed', transcript: said })
    return reply(partner.answer(said), true)
  }

  function answerInChat(message: string): Promise<string> {
    const callId = randomUUID()
    line?.tell({
      type: 'response.function_call_arguments.done',
      name: 'answer_in_chat',
      call_id: callId,
      arguments: JSON.stringify({ message }),
    })
    return new Promise((resolve) => awaited.set(callId, resolve))
  }

  const complain = (failure: unknown) => {
    if (!over.signal.aborted) console.error('A spoken sentence was lost:', failure)
  }
  const notice = noticeSentences({
    onHint: () => line?.hush(),
    onBegin: () => turn.abort(),
    onSentence(sound) {
      // Heard one by one. An answer that takes its time holds up no other.
      heard = heard
        .then(() => ears?.hear(sound))
        .then((words) => void answer(words ?? '').catch(complain), complain)
    },
  })

  try {
    await learn()
    line = await openLine(offer, {
      onSound: notice,
      onEvent({ type, item }) {
        if (type !== 'conversation.item.create') return
        const { call_id: callId, output } = (item ?? {}) as { call_id?: unknown; output?: unknown }
        const resolve = awaited.get(String(callId))
        awaited.delete(String(callId))
        resolve?.(sentText(parseRecord(sentText(output)).reply))
      },
      onEnd: end,
    })
    if (over.signal.aborted) line.end()
    return line.sdp
  } catch (failure) {
    end()
    throw failure
  }
}
