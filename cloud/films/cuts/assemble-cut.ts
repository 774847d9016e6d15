/*
 * Builds a Cut from a list of file addresses and stores it in the project. The name and the list
 * are checked first, then each address is turned into a playable file, and filmOfClips lays the
 * files out. Nothing is stored until all of them have been found, so a refusal leaves no partial
 * Cut behind.
 */
import { randomUUID } from 'node:crypto'
import { measureFilm } from '@/cloud/artists/describe-media'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText, sentNumber, sentText } from '@/cloud/records/sent-values'
import type { Call } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { mediaNames } from '../cut-media/movie-media'
import { filmOfClips, type Frame, type PlayedFile } from './film-of-clips'
import { withSummary } from './stored-cuts'

/**
 * Makes a Cut of clips, one after the other. One that can't be found or read refuses all: nobody would miss it later. A
 * request with the key of an earlier one gives that one's Cut, as long as it is there.
 */
export async function assembleCut(call: Call): Promise<{ id: string }> {
  const { store, record: project, body } = call
  const name = sentText(body.name)
  if (!name) throw new Refusal(400, 'A Cut needs a name.')
  const key = findSentText(body.idempotency_key)
  const findRepeated = () =>
    key && store.children('cut', project).find((cut) => cut.fields.assembly_key === key)
  // Comes before the list is checked, so a repeated request gets its Cut even if one of the files
  // is gone by now.
  const before = findRepeated()
  if (before) return { id: before.id }
  const addresses: unknown = body.media_urls
  if (!Array.isArray(addresses) || addresses.length === 0) {
    throw new Refusal(400, text('Choose the clips for the Cut.'))
  }
  const names = mediaNames(project, store)
  const clips: PlayedFile[] = []
  // One after the other, which keeps the order that was sent. The first refusal ends the request.
  for (const address of addresses) {
    const clip = await findClip(address, call)
    clips.push({ ...clip, name: names.get(clip.asset) ?? clip.name })
  }
  // From here on nothing is awaited, so no other request in this process can come between the
  // second lookup and the creation.
  const fields = withSummary({ name, data: filmOfClips(clips, sentFrame(call)), assembly_key: key })
  // The same request may have come twice at once.
  const { id } = findRepeated() || store.create('cut', fields, { parent: project })
  return { id }
}

async function findClip(address: unknown, call: Call): Promise<PlayedFile> {
  const asset = findAssetByUrl(call.store, sentText(address))
  // An unknown address gives no asset and fails here as well, just like an image.
  if (asset?.summary.type !== 'video') {
    throw new Refusal(422, text('One of the clips is gone. Nothing was assembled.'))
  }
  const { id, name, url, summary } = asset
  // The file is measured only if no duration is stored. A stored 0 isn't measured again and is
  // refused below.
  const duration = summary.duration ?? (await measureFilm(pathOfOwnFile(call, url.slice(1)))).duration
  if (!duration) {
    throw new Refusal(422, text('The length of one of the clips can’t be read. Nothing was assembled.'))
  }
  const { thumbnail_url: thumbnail, width, height } = summary
  // A fresh id for each use lets the same file appear twice as two clips.
  return { clipId: randomUUID(), name, asset: id, type: 'video', url, thumbnail, duration, width, height }
}

function sentFrame({ body }: Call): Frame {
  return {
    fps: sentSize(body.fps, 240),
    width: sentSize(body.width, 16_384),
    height: sentSize(body.height, 16_384),
    aspectRatio: sentText(body.aspect_ratio),
  }
}

/**
 * Takes 0 as "not given" and returns undefined, so that filmOfClips falls back to its own frame.
 * With a most of 240, 240 passes, while 241 and -1 are refused.
 */
function sentSize(value: unknown, most: number): number | undefined {
  const size = sentNumber(value, 0)
  if (size < 0 || size > most) throw new Refusal(400, 'No Cut has frames like these.')
  return size || undefined
}
