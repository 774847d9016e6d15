/*
 * Runs a test cloud and follows media through the requests that editing a Cut makes: the movie's
 * list of media, previews, sound taken from a clip and words transcribed from files. Both tests
 * share one cloud, one signed-in person and one film. The first test leaves previews broken when
 * it ends, so a later one that needs them has to reset the flag.
 */
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { ffmpeg } from '@/cloud/artists/media-tool'
import { Refusal } from '@/cloud/records/refusal'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { newTestFilm } from '@/cloud/test-film'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import type { PreviewMediaResult } from '@/frontend/lib/films/cut-document/preview-media'
import type { ShotMedia } from '@/frontend/lib/films/shots/shot'
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let isBroken = false
let film: Awaited<ReturnType<typeof newTestFilm>>

/**
 * Throwing here makes a preview job fail on demand, while jobs of other kinds go on.
 */
const beforeJob = ({ kind }: { kind: string }) => {
  if (kind === 'preview_media' && isBroken) throw new Refusal(422, 'The disk is full.')
}

beforeAll(async () => {
  cloud = await startTestCloud({ beforeJob })
  send = await cloud.signIn()
  film = await newTestFilm(send, { Dawn: ['Gate'] })
})
afterAll(() => cloud.close())

/** Two seconds of a picture with a tone. */
async function filmWithSound(): Promise<File> {
  const path = join(cloud.dataFolder, 'Row.mp4')
  // Picture and tone are both generated, each two seconds long, so no sample file is needed.
  await ffmpeg(['-f', 'lavfi', '-i', 'testsrc=s=64x36:d=2', '-f', 'lavfi', '-i', 'sine=d=2', path])
  return new File([new Uint8Array(await readFile(path))], 'Row.mp4', { type: 'video/mp4' })
}

test('a Cut finds all that its movie shows, once, and is told what is gone', async () => {
  const { ask, movie, shots } = film
  const { body: clip } = await send.upload('/inbox', await filmWithSound())
  // The same content is uploaded again for a second media id: one file stays, the other is deleted
  // later.
  const { body: gone } = await send.upload('/inbox', await filmWithSound())
  const takes = `${movie}/shots/${shots.Gate}/media`
  const { data: take } = await ask<{ data: ShotMedia }>('POST', takes, {
    media_asset_id: clip.media_id,
    role: 'clip_candidate',
  })
  const review = { issues: ['text'], scope: 'range', source_range: { in: 0, out: 1 } }
  await ask('PUT', `${takes}/${take.id}/review`, review)
  // By now the clip is a take and a gallery video, and the Cut will play it as well, yet the list
  // below may hold it only once.
  await ask('PUT', movie, { gallery_videos: [clip.url] })
  const { data: cut } = await ask<{ data: { id: string } }>('POST', `${movie}/cuts/assemble`, {
    name: 'Cut',
    media_urls: [clip.url, gone.url],
  })
  // The file goes only after the Cut has been assembled, so the Cut still names it.
  await ask('DELETE', `/inbox/${gone.media_id}`)
  const sound = await ask<{ audioId: string }>('POST', '/ai/extract-audio', {
    videoUrl: clip.url,
    entityType: 'cut',
  })

  // The first entry of the list is left out of the comparison.
  const listed = (await ask<TimelineMedia[]>('GET', `${movie}/media`)).slice(1)
  // A status takes the place of the source type here, so the deleted file shows up as missing.
  expect(listed.map(({ id, sourceType, sourceStatus }) => [id, sourceStatus ?? sourceType])).toEqual([
    [clip.media_id, 'scene'],
    [sound.audioId, 'extracted'],
    [gone.media_id, 'missing_source'],
  ])
  expect(listed[0]?.metadata?.takeReview).toEqual({
    decision: 'needs_changes',
    source_range: review.source_range,
  })

  const prepare = (mediaId = clip.media_id) =>
    ask<PreviewMediaResult>('POST', `${movie}/cuts/${cut.id}/preview-media`, { mediaId })
  // The first request only sets the work going. Asking again for the same media is how a client
  // learns that it is done.
  expect(await prepare()).toEqual({ status: 'pending' })
  await expect.poll(() => prepare(), { timeout: 20_000 }).toMatchObject({ status: 'ready', hasAudio: true })
  const made = await prepare()
  expect(existsSync(join(cloud.dataFolder, 'media', made.proxyUrl ?? ''))).toBe(true)
  expect([made.keyframes?.length, made.waveform?.length]).toEqual([2, 512])
  // The clip's preview is ready by now, so the failure is tried on the extracted sound, which has
  // not been prepared yet.
  isBroken = true
  await expect.poll(() => prepare(sound.audioId)).toEqual({ status: 'failed' })
}, 30_000)

test('words that a file was made to say are known, and silence has none', async () => {
  const { ask } = film
  const words = 'The lamp is lit, and nobody has come down to the harbour to see it.'
  const speech = await ask<{ audioUrl: string }>('POST', '/ai/generate-audio', {
    model: SPEECH_MODEL,
    text: words,
  })
  const transcribe = (mediaUrl: string) =>
    ask<{ segments: { start: number; end: number; text: string }[] }>('POST', '/ai/transcribe-audio', {
      mediaUrl,
    })
  const { segments } = await transcribe(speech.audioUrl)
  expect(segments.map(({ text }) => text).join(' ')).toBe(words)
  // Each segment has to begin where the one before it ends, checked here on the first two.
  expect(segments[0]?.end).toBe(segments[1]?.start)

  const clip = await ask<{ videoUrl: string }>('POST', '/ai/generate-video', {
    model: 'kling-v4',
    prompt: 'Rain on the harbour\nSpoken words: "That is my daughter’s voice. She called me."',
    settings: { duration: 3, resolution: '144p', generate_audio: true },
  })
  // The enlarged film is made from the first one and has to keep its words.
  const larger = await ask<{ videoUrl: string }>('POST', '/ai/generate-video', {
    model: VIDEO_UPSCALER_MODEL,
    settings: { video_url: clip.videoUrl, scale: 2 },
  })
  // The two quoted sentences of the prompt come back as two segments. Only their text is compared,
  // so their times are left open.
  const lines = [{ text: 'That is my daughter’s voice.' }, { text: 'She called me.' }]
  for (const { videoUrl } of [clip, larger])
    expect(await transcribe(videoUrl)).toMatchObject({ segments: lines })

  // A film in which nobody speaks gives an empty list and not a refusal.
  const silent = await film.approve('Gate')
  expect(await transcribe(silent.url)).toEqual({ segments: [] })
}, 90_000)
