/*
 * Turns a request to alter a finished film into a task, and later carries that task out.
 * `readClipChange` refuses what can't be done and keeps storage keys; `makeOrderedChange` turns
 * the keys into paths, cuts or repeats the film where a length was chosen, and hands all of it to
 * `changeClip`. The `change` field, set from the model while reading, decides which other fields a
 * task has and which keys need a path.
 */
import { readFile, stat } from 'node:fs/promises'
import { changeClip, type ClipChange, type SubtitleLook } from '@/cloud/artists/change-clip'
import { cutFilm } from '@/cloud/artists/cut-film'
import { checkSpeakable } from '@/cloud/artists/make-speech'
import { largestSide } from '@/cloud/artists/picture-size'
import type { Work } from '@/cloud/jobs/job-kind'
import { ownFile, type OwnFilm, ownSound, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText, sentNumber, sentRecord, sentSeed, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { isKlingReferenceToVideoModel, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import {
  LIP_SYNC_MODEL,
  SUBTITLES_MODEL,
  VIDEO_UPSCALER_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import type { VideoRequest } from '@/frontend/lib/making/pricing/video-request'
import { clipSize } from './clip-size'
import { pictureOf } from './clip-task'

/** What is done to a finished film, with storage keys in place of paths. */
export type ClipChangeTask = ClipChange & {
  clip: string
  /** How long the result is, where that can be chosen: a shorter film begins anew. */
  seconds?: number
}

export async function readClipChange(
  call: Errand,
  request: VideoRequest,
  film: OwnFilm | undefined,
  length: number | undefined,
): Promise<ClipChangeTask> {
  if (!film) throw new Refusal(422, 'Choose a source video first.')
  const change = await readChange(call, request, film)
  // The longer side counts after scaling: 1920 by 1080 with a factor of 4 is measured as 7680.
  // This stands here because `readChange` checks only the factor itself.
  if (change.change === 'size' && Math.max(film.width, film.height) * change.scale > largestSide) {
    throw new Refusal(422, text('The video would become too large. Choose a smaller factor.'))
  }
  // Other models drop the chosen length, and without `seconds` the film is later used uncut.
  const seconds = isKlingReferenceToVideoModel(request.model) ? length : undefined
  return { clip: film.key, ...change, seconds }
}

/**
 * The model alone decides the kind of change. Any model that none of the conditions names ends at
 * the last return and gets a sound, so a new kind needs its own branch above that.
 */
async function readChange(
  call: Errand,
  { model, settings, prompt, references, resolution, aspectRatio }: VideoRequest,
  film: OwnFilm,
): Promise<ClipChange> {
  const seed = sentSeed(settings.seed)
  if (model === VIDEO_UPSCALER_MODEL) {
    const scale = sentNumber(settings.scale, 2)
    if (scale < 1 || scale > 4) throw new Refusal(422, 'Choose a factor from 1 to 4.')
    return { change: 'size', scale }
  }
  if (model === SUBTITLES_MODEL) {
    return { change: 'subtitles', srt: await subtitlesOf(call, settings), look: subtitleLook(settings) }
  }
  if (model === LIP_SYNC_MODEL) {
    const sound = sentText(settings.audio_file)
    const text = sentText(settings.text)
    // A sound wins where both are sent: the words are then neither checked nor passed on, and the
    // voice settings go with them.
    if (!sound && !text) throw new Refusal(422, 'Enter the words to speak, or choose a sound.')
    if (!sound) checkSpeakable(text)
    const voice = {
      voice: findSentText(settings.voice_id),
      speed: sentNumber(settings.voice_speed, 1),
    }
    return { change: 'speech', lines: [sound ? { sound: await ownSound(call, sound) } : { text, ...voice }] }
  }
  if (isKlingVideoToVideoModel(model)) {
    if (!prompt) throw new Refusal(422, 'Say what should change.')
    const pictures = await Promise.all(references.map((address) => ownFile(call, address)))
    // An explicit `keep_audio: false` wins over `generate_audio: true`, since `??` passes over
    // only null and undefined. Anything but a real `true`, even the word "true", means no sound is
    // kept.
    const keepSound = (settings.keep_audio ?? settings.generate_audio) === true
    // Beside Kling's own settings, where it has no name for it, the request tells whether the film's shape is meant.
    const shape = sentText(call.body.aspect_ratio) || aspectRatio
    // Without a resolution the size is left open. With one, only the models that work from
    // references may change the shape: "720p" makes a film of 1920 by 1080 into 1280 by 720 under
    // `auto`, but 720 by 1280 if "9:16" was sent.
    const size = resolution
      ? clipSize(resolution, isKlingReferenceToVideoModel(model) ? shape : 'auto', film)
      : undefined
    return { change: 'look', prompt, references: pictures, keepSound, size, seed }
  }
  return {
    change: 'sound',
    prompt: sentText(settings.text_prompt) || sentText(settings.prompt) || prompt,
    keepSpeech: settings.preserve_speech === true,
    seed,
  }
}

/** In bytes; those of the longest films stay far below. */
const longestSubtitles = 2_000_000

/** Words, not a path that FFmpeg would read: it takes subtitles only from a file of its own. */
async function subtitlesOf(call: Errand, { srt_content: content, srt_file_url: address }: Fields) {
  // Words sent directly win over a file, and with neither of them `srt` stays undefined.
  if (sentText(content)) return sentText(content)
  if (!sentText(address)) return undefined
  const path = pathOfOwnFile(call, await ownFile(call, sentText(address)))
  // The size is asked for before reading, so that a huge file never gets into memory.
  if ((await stat(path)).size > longestSubtitles) throw new Refusal(422, 'Choose a file of subtitles.')
  return readFile(path, 'utf8')
}

/**
 * The settings are nested three deep and any level may be absent; `sentRecord` comes before each
 * destructuring, which would throw on undefined. A weight of 0 becomes undefined, like a look that
 * wasn't chosen.
 */
function subtitleLook({ preset, customization }: Fields): SubtitleLook {
  const { position, shadow, text_customizations: texts } = sentRecord(customization)
  const { baseline, highlighted } = sentRecord(texts)
  const { font, weight, color } = sentRecord(baseline)
  return {
    preset: findSentText(preset),
    position: findSentText(position),
    shadow: findSentText(shadow),
    font: findSentText(font),
    weight: sentNumber(weight, 0) || undefined,
    color: findSentText(color),
    highlightColor: findSentText(sentRecord(highlighted).color),
  }
}

/**
 * In each call `clip` stands after the spread, so that the path replaces the storage key of the
 * same name. The other way round, `changeClip` would get the key.
 */
export async function makeOrderedChange({ seconds, ...task }: ClipChangeTask, work: Work): Promise<string> {
  const film = pathOfOwnFile(work, task.clip)
  // The cut comes first, so the change is made to a film that already has its final length.
  const clip = seconds ? await cutFilm({ clip: film, from: 0, seconds, repeats: true }, work) : film
  if (task.change === 'look') {
    // A reference may itself be a film; `pictureOf` then gives its first frame.
    const references = await Promise.all((task.references ?? []).map((key) => pictureOf(key, work)))
    return changeClip({ ...task, clip, references }, work)
  }
  if (task.change === 'speech') {
    // A line of words has no sound, and `&&` keeps that undefined instead of asking for a path.
    const lines = task.lines.map((line) => ({
      ...line,
      sound: line.sound && pathOfOwnFile(work, line.sound),
    }))
    return changeClip({ ...task, clip, lines }, work)
  }
  return changeClip({ ...task, clip }, work)
}
