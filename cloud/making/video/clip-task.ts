/*
 * Reads an order for a new clip and later makes it. `readClip` looks up the files, gathers the
 * words and what is known of the world, and settles the size, leaving a task that holds storage
 * keys. `makeOrderedClip` turns the keys into paths, finds or draws a first frame, has the clip
 * made and lays a chosen soundtrack over it. `isNew` links the two: it decides whether references
 * are drawn into a new first frame or go to the clip as they are.
 */
import { changePicture } from '@/cloud/artists/change-picture'
import { type ClipOrder, makeClip } from '@/cloud/artists/make-clip'
import { describesClip, wantedEdit } from '@/cloud/artists/pictures/references/wanted-edit'
import { setSound } from '@/cloud/artists/set-sound'
import { showReferences } from '@/cloud/artists/show-references'
import { takeFrame } from '@/cloud/artists/take-from-film'
import type { Work } from '@/cloud/jobs/job-kind'
import { ownFile, ownFilm, ownPicture, ownSound, pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { sentSeed, sentText } from '@/cloud/records/sent-values'
import type { Errand } from '@/cloud/requests/family'
import {
  parseKlingShotDuration,
  totalKlingShotDuration,
} from '@/frontend/lib/making/generation-settings/kling-shots'
import { findLoraPresetByUrl } from '@/frontend/lib/making/models/minimax-h3'
import { getVideoModelCapability } from '@/frontend/lib/making/models/video-capabilities'
import type { VideoRequest } from '@/frontend/lib/making/pricing/video-request'
import { wishWithReferences } from '../prompts/chosen-references'
import { knownWorld, styleOfWorld } from '../prompts/known-world'
import { withSeenLooks } from '../prompts/seen-looks'
import { clipSize } from './clip-size'

/** A new clip, with storage keys in place of paths. */
export interface ClipTask extends ClipOrder {
  /** A film on whose last frame the clip begins. */
  continues?: string
  /** Whom and what the references show does what the words say, in place of standing there as in the pictures. */
  isNew?: boolean
  /** Heard in place of a sound that is made for it. */
  soundtrack?: string
}

export async function readClip(call: Errand, request: VideoRequest, seconds: number): Promise<ClipTask> {
  const { model, settings, resolution, aspectRatio, hasSound } = request
  const picture = async (address = '') => (address ? ownPicture(call, address) : undefined)
  const [firstFrame, lastFrame, middleFrames, references] = await Promise.all([
    picture(request.firstFrame),
    picture(request.lastFrame),
    Promise.all(request.middleFrames.map((address) => ownPicture(call, address))),
    Promise.all(request.references.map((address) => ownFile(call, address))),
  ])
  // Durations of shots are shares of the whole: shots of 3 and 5 seconds in a clip of 4 become 1.5
  // and 2.5, so that they add up to `seconds`.
  const shots = await Promise.all(
    request.shots.map(async (shot) => ({
      prompt: shot.prompt,
      seconds: (parseKlingShotDuration(shot.duration) * seconds) / totalKlingShotDuration(request.shots),
      picture: (await picture(shot.imageUrl))?.key,
    })),
  )
  const told = [request.prompt, await lookOf(call, settings.lora_url)].filter(Boolean).join('\n')
  // Only pictures take part in the wish; films among the references are left out here but stay in
  // the task.
  const together = await wishWithReferences(
    call,
    references.filter((key) => !isFilm(key)),
    told,
    describesClip,
  )
  const prompt = together?.prompt ?? told
  // Shots or a first frame are enough without words.
  if (!prompt && shots.length === 0 && !firstFrame) throw new Refusal(422, 'Say what the clip should show.')
  // Used when no resolution was sent: the first that the model offers, passing over 480P. If there
  // is none, `clipSize` gets an empty name and falls back to 720.
  const usualResolution = getVideoModelCapability(model).resolutions.find((name) => name !== '480P')
  const continued = sentText(settings.continues)
    ? await ownFilm(call, sentText(settings.continues))
    : undefined
  // Kling's clips have the shape of their frames, and its requests name another one all the same.
  const shape = firstFrame && model.startsWith('kling') ? 'auto' : aspectRatio
  const isNew = settings.shows_references === true || together !== undefined
  const named = knownWorld(call, [prompt, ...shots.map((shot) => shot.prompt)].join('\n'))
  // References are looked at for this only when they are to be drawn anew.
  const world = await withSeenLooks(named, call, isNew ? references : [])
  return {
    prompt,
    known: [...world, ...(together?.drawn ?? [])],
    seconds,
    ...clipSize(resolution || (usualResolution ?? ''), shape, firstFrame ?? continued),
    ...(shots.length > 0 && { shots }),
    firstFrame: firstFrame?.key,
    continues: continued?.key,
    middleFrames: middleFrames.map(({ key }) => key),
    lastFrame: lastFrame?.key,
    references,
    isNew,
    style: styleOfWorld(call),
    sound: hasSound && !request.sound,
    soundtrack: hasSound && request.sound ? await ownSound(call, request.sound) : undefined,
    seed: sentSeed(settings.seed),
  }
}

export async function makeOrderedClip(task: ClipTask, work: Work): Promise<string> {
  // These three are for this step and not part of a `ClipOrder`, so they are taken out before the
  // rest goes to `makeClip`. `firstFrameOf` still reads `continues` from the whole task.
  const { soundtrack, continues: _film, isNew, ...order } = task
  const pathOf = (key: string | undefined) => (key ? pathOfOwnFile(work, key) : undefined)
  const pictures = (keys: readonly string[] = []) => Promise.all(keys.map((key) => pictureOf(key, work)))
  // Made once and used twice: for drawing the first frame and, unless `isNew`, for the clip
  // itself.
  const references = await pictures(order.references)
  const clip = await makeClip(
    {
      ...order,
      firstFrame: await firstFrameOf(task, references, work),
      middleFrames: await pictures(order.middleFrames),
      lastFrame: pathOf(order.lastFrame),
      references: isNew ? [] : references,
      shots: order.shots?.map((shot) => ({ ...shot, picture: pathOf(shot.picture) })),
    },
    work,
  )
  // The soundtrack goes on last, over the finished clip. `readClip` has turned `sound` off in that
  // case, so none is made only to be replaced.
  const sound = pathOf(soundtrack)
  return sound ? setSound({ clip, sound, seconds: order.seconds }, work) : clip
}

/**
 * The order of the cases is their rank: the end of a continued film, then a first frame that was
 * sent, then one drawn from the references. Undefined means that the clip starts without a given
 * frame.
 */
async function firstFrameOf(task: ClipTask, references: readonly string[], work: Work) {
  const { continues, isNew, firstFrame, prompt, known, style, width, height, seed } = task
  if (continues) return takeFrame({ clip: pathOfOwnFile(work, continues), time: 'last' }, work)
  if (firstFrame) return pathOfOwnFile(work, firstFrame)
  const [reference, ...others] = references
  if (!reference) return undefined
  // Drawn at the clip's own width and height, so the frame already has its shape.
  const picture = { prompt, known, style, width, height, seed, format: 'png', dry: true } as const
  if (isNew) return (await showReferences({ ...picture, references }, work))[0]
  // Only a wish that changes a part or adds something needs a changed picture to begin with. For
  // other wishes the references go to `makeClip` without a first frame.
  const isOfPart = ['part', 'add'].includes(wantedEdit(prompt).edit)
  return isOfPart
    ? (await changePicture({ ...picture, references: [reference, ...others] }, work))[0]
    : undefined
}

/**
 * Goes by the ending of the key alone, in lower case; anything else is treated as a picture.
 */
const isFilm = (key: string) => /\.(mp4|mov|webm|m4v)$/.test(key)

/** Of a film that shows how something looks, its first frame does. */
export async function pictureOf(key: string, work: Work): Promise<string> {
  const path = pathOfOwnFile(work, key)
  return isFilm(key) ? takeFrame({ clip: path, time: 0 }, work) : path
}

/** The words for a look of the list. A person's own must be a file of theirs. */
async function lookOf(call: Errand, address: unknown): Promise<string> {
  // An address outside the list adds no words. It is still passed to `ownFile`, whose result is
  // dropped: the call matters only because it can fail.
  const look = findLoraPresetByUrl(sentText(address))
  if (!look && sentText(address)) await ownFile(call, sentText(address))
  return look ? `Style: ${look.label}` : ''
}
