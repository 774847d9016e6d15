/*
 * Turns a request for sound into a task, and a task into a sound file. `readSound` chooses by
 * model between a film's effect, music, a new voice and plain speech, fills gaps with defaults and
 * refuses what can't be made. `makeOrderedSound` hands the task to the maker of its kind. A task
 * names its film by storage key, which becomes a path only when the sound is made.
 */
import { cutFilm } from '@/cloud/artists/cut-film'
import {
  checkSingable,
  type EffectOrder,
  makeEffect,
  makeMusic,
  type MusicOrder,
} from '@/cloud/artists/make-sound'
import { checkSpeakable, makeSpeech, type SpeechOrder } from '@/cloud/artists/make-speech'
import type { SoundFormat } from '@/cloud/artists/sound-file'
import type { Work } from '@/cloud/jobs/job-kind'
import { ownFilm, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText, sentNumber, sentSeed, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import {
  isVideoToAudioModel,
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { voiceOfCharacter } from '../voices/character-voice'
import { type AudioRequest, type NewVoice, readVoice } from '../voices/new-voice'

/** What is to be heard. The film of an effect is a storage key. */
export type AudioTask =
  | ({ kind: 'speech'; newVoice?: NewVoice } & SpeechOrder)
  | ({ kind: 'music' } & MusicOrder)
  /** `from` is where in the film it begins, in seconds. */
  | ({ kind: 'effect'; from?: number } & EffectOrder)

export async function readSound(call: Errand, request: AudioRequest): Promise<AudioTask> {
  const { model, text, settings } = request
  const format = formatOf(settings)
  const seed = sentSeed(settings.seed)
  if (isVideoToAudioModel(model))
    return { kind: 'effect', ...format, seed, ...(await readEffect(call, request)) }
  if (model === MUSIC_MODEL) {
    const prompt = sentText(settings.prompt) || text
    const lyrics = sentText(settings.lyrics) || findSentText(call.body.lyrics)
    if (!prompt && !lyrics) throw new Refusal(422, 'Describe the music, or write its words.')
    checkSingable(lyrics ?? '')
    return { kind: 'music', ...format, prompt, lyrics, seed }
  }
  // A model that got this far and isn't the speech model means a new voice. What is spoken is then
  // its preview sentence, not the request's text.
  if (model !== SPEECH_MODEL) {
    const newVoice = await readVoice(call, request)
    const sample = sentText(settings.preview_text) || 'Hello, this is a preview of my custom voice!'
    checkSpeakable(sample)
    return { kind: 'speech', ...format, text: sample, voice: newVoice.id, newVoice }
  }
  if (!text) throw new Refusal(422, 'Enter the words to speak.')
  checkSpeakable(text)
  // A voice chosen in the settings comes before the character's own; with neither, `voice` stays
  // undefined.
  return {
    kind: 'speech',
    ...format,
    text,
    voice: findSentText(settings.voice_id) ?? findOwnVoice(call),
    speed: sentNumber(settings.speed, 1),
    volume: sentNumber(settings.volume, 1),
    pitch: sentNumber(settings.pitch, 0),
    emotion: findSentText(settings.emotion),
  }
}

/** Who makes a character speak without choosing a voice means the character's. */
function findOwnVoice({ store, body }: Errand): string | undefined {
  const speaker = body.entityType === 'character' && store.find('character', sentText(body.entityId))
  return speaker ? voiceOfCharacter(speaker) : undefined
}

async function readEffect(call: Errand, { model, text, settings }: AudioRequest) {
  if (!sentText(settings.video_url)) throw new Refusal(422, 'Choose a source video first.')
  const { key: clip, duration } = await ownFilm(call, sentText(settings.video_url))
  // This model gets the whole film: the length is the film's own, and without `from` nothing is
  // cut later.
  if (model === KLING_VIDEO_TO_AUDIO_MODEL) {
    return {
      clip,
      prompt: sentText(settings.sound_effect_prompt) || text,
      music: findSentText(settings.background_music_prompt),
      seconds: duration,
    }
  }
  const from = sentNumber(settings.clip_start, 0)
  // The length is the least of what was asked, what the film has left after `from`, and 600
  // seconds. Of a film of 12 seconds, begun at 5, a wish for 10 gives 7. `order` in the audio
  // generation prices an effect by this number.
  return {
    clip,
    prompt: sentText(settings.text_prompt) || text,
    seconds: Math.max(1, Math.min(sentNumber(settings.duration, 10), duration - from, 600)),
    keepSpeech: settings.preserve_speech !== false,
    from,
  }
}

function formatOf({ audio_format: name, sample_rate, bitrate, channel }: Fields): SoundFormat {
  // Bare samples can't be played; the same in a WAV file can.
  const format = name === 'pcm' ? 'wav' : (name ?? 'mp3')
  if (format !== 'mp3' && format !== 'wav' && format !== 'flac')
    throw new Refusal(422, 'Choose MP3, WAV or FLAC.')
  // Numbers outside a range move to its nearer end instead of being refused: a sample rate of
  // 96,000 becomes 48,000, one of 4,000 becomes 8,000. Whatever isn't 'mono' gives two channels.
  return {
    format,
    sampleRate: Math.min(Math.max(8000, sentNumber(sample_rate, 44_100)), 48_000),
    bitrate: Math.min(Math.max(32_000, sentNumber(bitrate, 128_000)), 320_000),
    channels: channel === 'mono' ? 1 : 2,
  }
}

export async function makeOrderedSound(task: AudioTask, work: Work): Promise<string> {
  if (task.kind === 'speech') return makeSpeech(task, work)
  if (task.kind === 'music') return makeMusic(task, work)
  const film = pathOfOwnFile(work, task.clip ?? '')
  // With no start, or a start of 0, the film goes in uncut. Otherwise the part is cut out first,
  // and its path takes the place of the storage key in the order below.
  const clip = task.from ? await cutFilm({ clip: film, from: task.from, seconds: task.seconds }, work) : film
  return makeEffect({ ...task, clip }, work)
}
