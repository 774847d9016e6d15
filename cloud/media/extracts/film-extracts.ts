import { readFile } from 'node:fs/promises'
import type { Cue } from '@/cloud/artists/subtitles/cues'
import { ownFile, ownFilm, pathOfOwnFile } from '@/cloud/media/own-files'
import { deleteAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import { storageKey } from '@/cloud/records/media-address'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { findSentText, sentNumber, sentText } from '@/cloud/records/sent-values'
import type { Store } from '@/cloud/records/store'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { frameJob } from './frame-job'
import { keyframesJob } from './keyframes-job'
import { soundJob } from './sound-job'
import { spokenWords } from './spoken-words'
import { transcriptionJob } from './transcription-job'

/** What people take out of their films. */
export const filmExtracts: RouteGroup = {
  routes: [
    { method: 'POST', path: '/ai/extract-frame', runAsync: extractFrame },
    { method: 'POST', path: '/ai/extract-audio', runAsync: extractSound },
    { method: 'DELETE', path: '/ai/delete-extracted-audio', runAsync: deleteExtractedSound },
    { method: 'POST', path: '/ai/generate-keyframes', runAsync: makeKeyframes },
    { method: 'POST', path: '/ai/transcribe-audio', runAsync: transcribe },
  ],
}

/** For an entity the frame is kept as a file of its universe. Everyone else gets the picture itself. */
async function extractFrame(call: Call) {
  const { store, jobs, body } = call
  const clip = await sentFilm(call)
  const entityId = findSentText(body.entityId)
  const time = body.lastFrame === true ? 'last' : Math.max(0, sentNumber(body.time, 0))
  const universeId = entityId && universeOf(call, clip)
  const { id: mediaId, url } = await jobs.run(store, frameJob, { clip, universeId, time })
  if (entityId) return { frameUrl: url, mediaId }
  const picture = await readFile(pathOfOwnFile(call, (url as string).slice(1)))
  return { frameData: picture.toString('base64'), format: 'png' }
}

/** A Cut keeps the sound; whoever else asks for it files it somewhere within a day. */
async function extractSound(call: Call) {
  const { store, jobs, body } = call
  const clip = await sentFilm(call)
  const isForCut = body.entityType === 'cut'
  const universeId = isForCut ? universeOf(call, clip) : undefined
  const { id, url, size } = await jobs.run(store, soundJob, { clip, universeId })
  if (!url) {
    const message = 'This video has no audio track to extract.'
    if (isForCut) throw new Refusal(422, message)
    return { success: false, message }
  }
  const { projectId } = body
  const kept = { audioUrl: url, audioId: id, fileSize: size, universeId, projectId }
  return {
    success: true,
    message: 'The sound was extracted.',
    ...(isForCut ? kept : { audioUrl: `/api${url as string}` }),
  }
}

/** All Cuts share the one sound of a film, so it stays while another one than that which is edited uses it. */
async function deleteExtractedSound({ store, media, body }: Call) {
  const key = storageKey(sentText(body.audioUrl)) ?? ''
  const asset = findAssetByUrl(store, key)
  if (asset?.summary.source === 'extracted') {
    if (!isUsedElsewhere(store, asset.url, sentText(body.cutId))) deleteAsset(store, asset)
  } else if (key.startsWith('temp/')) await media.remove(key, store.userId)
  else throw notFound('extracted sound')
  return { success: true }
}

/** Who doesn't name the Cut that they edit counts as one of those that use the sound. */
function isUsedElsewhere({ database, userId }: Store, url: string, cutId: string): boolean {
  const cuts = database
    .sql(`SELECT id FROM records WHERE kind = 'cut' AND user_id = ? AND id <> ? AND instr(data, ?) LIMIT 2`)
    .all(userId, cutId, url)
  return cuts.length > (cutId ? 0 : 1)
}

/** What is said in a film or a sound. Whatever was made here to say something is known; the rest is listened to. */
async function transcribe(call: Call) {
  const { store, jobs, body } = call
  const address = sentText(body.mediaUrl)
  if (!address) throw new Refusal(422, 'Choose a video or a sound first.')
  const clip = await ownFile(call, address)
  const asset = findAssetByUrl(store, clip)
  const known = asset && spokenWords(store, asset)
  const cues = known ?? ((await jobs.run(store, transcriptionJob, { clip })).cues as Cue[])
  return { segments: cues.map(({ from, to, text }) => ({ start: from, end: to, text })) }
}

async function makeKeyframes(call: Call) {
  const { store, jobs, body } = call
  const clip = await sentFilm(call)
  const known = () => findAssetByUrl(store, clip)?.metadata.keyframes
  const made = known()
    ? {}
    : await jobs.run(store, keyframesJob, { clip, interval: intervalOf(body.interval) })
  return { success: true, keyframes: known() ?? made.keyframes, keyframeVersion: 2 }
}

const intervalOf = (value: unknown) => Math.max(0.1, sentNumber(value, 1))

async function sentFilm(call: Call): Promise<string> {
  const address = sentText(call.body.videoUrl)
  if (!address) throw new Refusal(422, 'Choose a video first.')
  return (await ownFilm(call, address)).key
}

/** The universe that a request names, or the film's own. */
function universeOf({ store, body }: Call, clip: string): string | undefined {
  const named = store.find('universe', sentText(body.universeId))
  return named?.id ?? findAssetByUrl(store, clip)?.universeId ?? undefined
}
