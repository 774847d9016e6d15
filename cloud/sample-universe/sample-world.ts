import type { FastifyInstance } from 'fastify'
import type { CompositionProposal } from '@/frontend/lib/films/compositions/composition-proposal'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { lostRoom } from './lost-room'
import { mediaOf } from './sample-media'

/** Sends requests as a signed-in person does, so that the sample is made as anything else is. */
export type Send = (method: 'GET' | 'POST' | 'PUT' | 'PATCH', path: string, body?: object) => Promise<Answer>

interface Answer {
  id: string
  /** Of what answers in an envelope. */
  data: { id: string; shots: { id: string }[] }
  /** Of what answers to a suggestion. */
  proposal: CompositionProposal
}

export interface SampleFile {
  media_id: string
  url: string
  thumbnail_url?: string
  /** In bytes. */
  size: number
}

/** The sample as far as it is made. Its texts name everything by a word; `ids` knows the records behind them. */
export interface SampleWorld {
  send: Send
  /** The universe's address, below which its records lie. */
  path: string
  ids: Record<string, string>
  file: (name: string) => SampleFile
}

export function senderFor(app: FastifyInstance, cookie: string): Send {
  return async (method, path, payload) => {
    const answer = await app.inject({ method, url: `/api${path}`, headers: { cookie }, payload })
    if (answer.statusCode >= 400) throw new Error(`${method} ${path}: ${answer.body}`)
    return answer.body ? answer.json<Answer>() : ({} as Answer)
  }
}

/** Who and what plays in a scene or chapter, each by its word. */
export interface SampleCast {
  characters: string[]
  places: string[]
  items: string[]
}

export function castContext({ characters, places, items }: SampleCast, ids: SampleWorld['ids']) {
  const named = (names: string[]) => names.map((name) => ({ id: ids[name], name }))
  return { characters: named(characters), places: named(places), items: named(items) }
}

/** The media fields of a record. Whatever they name leaves the inbox for the universe. */
export function mediaFields(name: string, file: SampleWorld['file']): object {
  const { pictures = [], focalPoint, reference, clips = [], sounds = [], shapes = [] } = mediaOf[name] ?? {}
  const pictureOf = (shape: string) =>
    shape === lostRoom.set ? lostRoom.views[0] : (reference ?? pictures[0])
  const urls = (names: string[]) => names.map((each) => file(each).url)
  return {
    ...(pictures[0] && { profile_image: file(pictures[0]).url, focal_point: focalPoint ?? null }),
    ...(clips[0] && { profile_video: file(clips[0]).url }),
    ...(reference && { reference_image: file(reference).url }),
    gallery_images: urls(pictures),
    gallery_videos: urls(clips),
    gallery_audios: urls(sounds),
    ...(shapes.length > 0 && {
      gallery_3d: shapes.map((each) => {
        const picture = pictureOf(each)
        return shapeEntry(each, file(each), picture ? file(picture) : undefined)
      }),
    }),
  }
}

/** The picture of its subject stands in its place until it has been drawn, which lasts seconds without a card. */
const shapeEntry = (
  name: string,
  { media_id: id, url }: SampleFile,
  picture?: SampleFile,
): Gallery3dEntry => ({
  id,
  kind: name.endsWith('.spz') ? 'splat' : 'glb',
  url,
  thumbnail_url: picture?.thumbnail_url ?? picture?.url,
  source: 'upload',
  created_at: new Date().toISOString(),
})
