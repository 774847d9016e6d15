/*
 * Creates voices in two steps. The first checks the request and settles the name, provider and id
 * of the new voice without storing anything; the second saves that voice and, if a character was
 * named, gives it to them. The id is composed here from words that describe the voice, not fetched
 * from a provider.
 */
import { randomUUID } from 'node:crypto'
import { ownSound } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import {
  KLING_CREATE_VOICE_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import type { VoiceProvider } from '@/frontend/lib/making/voices/custom-voices'

export interface AudioRequest {
  model: string
  text: string
  settings: Fields
}

export interface NewVoice {
  id: string
  name: string
  provider: VoiceProvider
  /** Who speaks with it from now on. */
  character?: string
}

const voiceMakers = [VOICE_DESIGN_MODEL, VOICE_CLONE_MODEL, KLING_CREATE_VOICE_MODEL]

/** A voice made after a description, or after a sound of the person's own. */
export async function readVoice(call: Errand, { model, text, settings }: AudioRequest): Promise<NewVoice> {
  if (!voiceMakers.includes(model)) throw new Refusal(422, 'This model makes no sounds.')
  const isDescribed = model === VOICE_DESIGN_MODEL
  if (isDescribed && !text) throw new Refusal(422, 'Describe the voice first.')
  if (!isDescribed) {
    // A file takes precedence over an address when both were sent.
    const sample = sentText(settings.voice_file) || sentText(settings.voice_url)
    if (!sample) throw new Refusal(422, 'Choose a sound to make the voice from.')
    // The result isn't needed: the call stands here so that a sound it rejects ends the request
    // before a voice is composed.
    await ownSound(call, sample)
  }
  const { entityType, entityId } = call.body
  const description = isDescribed ? text : 'My voice'
  const firstWords = description.split(/\s+/).slice(0, 4).join(' ')
  // The name that was sent wins. Otherwise the first four words serve, without punctuation at
  // their end: “An old sailor, hoarse, from the north” gives “An old sailor, hoarse”.
  const name = sentText(settings.voice_name) || firstWords.replace(/[,;:.–—-]+$/, '')
  const provider = model === KLING_CREATE_VOICE_MODEL ? 'kling' : 'minimax'
  return {
    id: voiceId(provider, isDescribed ? description : name),
    name,
    provider,
    character: entityType === 'character' ? sentText(entityId) : undefined,
  }
}

/** An id says how the voice sounds: whoever speaks with it later knows nothing else of it. */
function voiceId(provider: VoiceProvider, description: string): string {
  // Words of fewer than three letters and all characters outside a to z drop out. “An old sailor”
  // from minimax becomes “ttv-voice-old-sailor-” and eight random characters, which keep two
  // voices of the same description apart.
  const words = description.toLowerCase().match(/[a-z]{3,}/g) ?? []
  // Where no provider is named, the beginning tells it.
  return [
    provider === 'minimax' ? 'ttv-voice' : 'kling-voice',
    ...words.slice(0, 12),
    randomUUID().slice(0, 8),
  ].join('-')
}

export function saveVoice(store: Store, voice: NewVoice, previewUrl: string): string {
  const { id, name, provider, character } = voice
  store.create('customVoice', { name, voice_id: id, provider, preview_url: previewUrl })
  // The voice is already saved by now, so it stays in the list even if the character can't be
  // found.
  const speaker = character && store.find('character', character)
  // Each provider has its own field, so a new Kling voice leaves the character's other voice in
  // place.
  if (speaker) store.change(speaker, { [provider === 'kling' ? 'kling_voice_id' : 'voice_id']: id })
  return id
}
