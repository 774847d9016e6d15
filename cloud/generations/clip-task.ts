/*
 * Turns a video request into a clip order, and later such an order into a film. The order names
 * its files by storage key; makeOrderedClip turns the keys into paths just before makeClip needs
 * them, so an order holds no path of its own. Whatever can be refused, such as a missing
 * description, is refused in readClip, before any film is made. The look of a style enters the
 * order as words of the prompt.
 */
import {
  parseKlingShotDuration,
  totalKlingShotDuration,
} from '@/frontend/lib/generation-settings/kling-shots'
import { findLoraPresetByUrl } from '@/frontend/lib/models/minimax-h3'
import { getVideoModelCapability } from '@/frontend/lib/models/video-capabilities'
import { type ClipOrder, makeClip } from '../making/make-clip'
import { takeFrame } from '../making/take-from-film'
import type { Work } from '../jobs/job-kind'
import { ownFile, ownPicture, pathOfOwnFile } from '../media/own-files'
import type { Call } from '../records/family'
import { Refusal } from '../refusal'
import { clipSize } from './clip-size'
import { sentSeed, sentText } from '../records/sent-values'
import type { VideoRequest } from './video-request'

/** A new clip, with storage keys in place of paths. */
export async function readClip(call: Call, request: VideoRequest, seconds: number): Promise<ClipOrder> {
  const { model, settings, resolution, aspectRatio, hasSound } = request
  const picture = async (address = '') => (address ? ownPicture(call, address) : undefined)
  const [firstFrame, lastFrame, middleFrames, references] = await Promise.all([
    picture(request.firstFrame),
    picture(request.lastFrame),
    Promise.all(request.middleFrames.map((address) => ownPicture(call, address))),
    Promise.all(request.references.map((address) => ownFile(call, address))),
  ])
  // Shot lengths are shares of the clip's length, not seconds. Shots of 3 and 5, with a total of
  // 8, in a clip of 4 seconds last 3 * 4 / 8 = 1.5 and 5 * 4 / 8 = 2.5 seconds.
  const shots = await Promise.all(
    request.shots.map(async (shot) => ({
      prompt: shot.prompt,
      seconds: (parseKlingShotDuration(shot.duration) * seconds) / totalKlingShotDuration(request.shots),
      picture: (await picture(shot.imageUrl))?.key,
    })),
  )
  const prompt = [request.prompt, await lookOf(call, settings.lora_url)].filter(Boolean).join('\n')
  // Words, shots or a first frame are each enough. A last frame or references alone are not, while
  // the label of a listed look already counts as words here.
  if (!prompt && shots.length === 0 && !firstFrame) throw new Refusal(422, 'Say what the clip should show.')
  const usualResolution = getVideoModelCapability(model).resolutions.find((name) => name !== '480P')
  // Kling's clips have the shape of their frames, and its requests name another one all the same.
  const shape = firstFrame && model.startsWith('kling') ? 'auto' : aspectRatio
  // With neither a chosen nor a usual resolution, clipSize gets an empty name and takes 720 as the
  // shorter side. A first frame of 1080 by 1920 with the shape "auto" then gives 720 by 1280.
  return {
    prompt,
    seconds,
    ...clipSize(resolution || (usualResolution ?? ''), shape, firstFrame),
    ...(shots.length > 0 && { shots }),
    firstFrame: firstFrame?.key,
    middleFrames: middleFrames.map(({ key }) => key),
    lastFrame: lastFrame?.key,
    references,
    sound: hasSound,
    seed: sentSeed(settings.seed),
  }
}

export async function makeOrderedClip(order: ClipOrder, work: Work): Promise<string> {
  const pathOf = (key: string | undefined) => (key ? pathOfOwnFile(work, key) : undefined)
  // References may be films, so each key goes through pictureOf, which hands on a still in place
  // of a film.
  const pictures = (keys: readonly string[] = []) => Promise.all(keys.map((key) => pictureOf(key, work)))
  return makeClip(
    {
      ...order,
      firstFrame: pathOf(order.firstFrame),
      middleFrames: await pictures(order.middleFrames),
      lastFrame: pathOf(order.lastFrame),
      references: await pictures(order.references),
      shots: order.shots?.map((shot) => ({ ...shot, picture: pathOf(shot.picture) })),
    },
    work,
  )
}

/** Of a film that shows how something looks, its first frame does. */
export async function pictureOf(key: string, work: Work): Promise<string> {
  const path = pathOfOwnFile(work, key)
  return /\.(mp4|mov|webm|m4v)$/.test(key) ? takeFrame({ clip: path, time: 0 }, work) : path
}

/** The words for a look of the list. A person's own must be a file of theirs. */
async function lookOf(call: Call, address: unknown): Promise<string> {
  const look = findLoraPresetByUrl(sentText(address))
  // An address outside the list adds no words to the prompt, but ownFile must still accept it
  // before the order goes on.
  if (!look && sentText(address)) await ownFile(call, sentText(address))
  return look ? `Style: ${look.label}` : ''
}
