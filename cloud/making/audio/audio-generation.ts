/*
 * Prices and makes ordered sounds. `order` reads the request into a task and works out its price;
 * `make` has the sound made from that task and shapes the answer. For a new voice, the sound is
 * its preview.
 */
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import { estimateAudioPrice } from '@/frontend/lib/making/pricing/audio-price'
import type { Generator } from '../generations/generator'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { saveVoice } from '../voices/new-voice'
import { type AudioTask, makeOrderedSound, readSound } from './audio-task'

export const audioGeneration: Generator<AudioTask> = {
  operation: 'audio_generation',

  async order(call) {
    const settings = sentRecord(call.body.settings)
    const model = sentText(call.body.model) || SPEECH_MODEL
    const text = sentText(call.body.text) || sentText(call.body.prompt)
    const task = await readSound(call, { model, text, settings })
    // A film may be shorter than the sound that was asked for.
    const soundDuration = task.kind === 'effect' ? task.seconds : undefined
    const price = knownPrice(estimateAudioPrice(priceCatalog(call.database), { model, text, soundDuration }))
    const source = task.kind === 'effect' ? task.clip : undefined
    return { model, prompt: text || promptOf(task), price, source, task }
  },

  async make(task, work) {
    const newVoice = task.kind === 'speech' ? task.newVoice : undefined
    const path = await makeOrderedSound(task, work)
    return {
      files: [{ path, prefix: newVoice ? 'voices' : 'audios' }],
      // The voice is saved here and not earlier, because it is stored together with the address of
      // its preview.
      answer: ([url = '']) => ({
        audioUrl: url,
        ...(newVoice && { previewUrl: url, voiceId: saveVoice(work.store, newVoice, url) }),
      }),
    }
  },
}

/**
 * Used when no text was sent: a new voice is then listed with its sample sentence, music and
 * effects with the prompt from their settings.
 */
const promptOf = (task: AudioTask) => (task.kind === 'speech' ? task.text : task.prompt)
