import fastifyStatic from '@fastify/static'
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { thumbnailSize } from '../artists/describe-media'
import type { Database } from '../records/database'
import { storageKey } from '../records/media-address'
import { mediaPrefixes, type MediaFolder } from '../records/media-folder'
import { notFound, Refusal } from '../records/refusal'
import type { BrowserSessions } from '../sessions/browser-sessions'
import { mediaSource, sendFromMediaHost } from './media-proxy'

/** An uploaded picture or page that is opened by itself runs no scripts in the service's name. */
const harmless = {
  'content-security-policy': `default-src 'none'; img-src 'self'; media-src 'self'; style-src 'unsafe-inline'; sandbox`,
  'x-content-type-options': 'nosniff',
}

/** A key never gets other content, so a picture is fetched once. */
const fileHeaders = { ...harmless, 'cache-control': 'private, max-age=31536000, immutable' }

/** Reading ahead further than the usual 64 KiB doubles the speed of large files. */
const reading = { acceptRanges: true, highWaterMark: 512 * 1024 }

export function mountMedia(
  app: FastifyInstance,
  { media, sessions, database }: { media: MediaFolder; sessions: BrowserSessions; database: Database },
): void {
  void app.register(fastifyStatic, {
    root: media.folder,
    serve: false,
    cacheControl: false,
    setHeaders(reply) {
      for (const [name, value] of Object.entries(fileHeaders)) reply.setHeader(name, value)
    },
  })

  const userId = (request: FastifyRequest) => {
    const user = sessions.userOf(request.headers.cookie)
    if (!user) throw new Refusal(401, 'Sign in first.')
    return user.id
  }
  const sendFile = (reply: FastifyReply, key: string, owner: string) => {
    if (!media.pathOf(key, owner)) throw notFound('file')
    // Clients that fetch conditionally add this by themselves, and would never get a 304.
    delete reply.request.raw.headers['cache-control']
    return reply.sendFile(key, reading)
  }

  for (const prefix of mediaPrefixes) {
    app.get(`/api/${prefix}/*`, (request, reply) => {
      const owner = userId(request)
      const key = `${prefix}/${(request.params as { '*': string })['*']}`
      // `width` says how wide a picture is shown; a list has no use for millions of pixels.
      const { width } = request.query as { width?: string }
      const isSmall = Number(width) <= thumbnailSize
      return sendFile(reply, (isSmall && thumbnailOf(key, owner, database)) || key, owner)
    })
  }
  for (const path of ['/api/video-proxy', '/api/audio-proxy']) {
    app.get(path, (request, reply) => {
      const owner = userId(request)
      const { url } = request.query as { url?: string }
      const source = mediaSource(url)
      if (!source) throw new Refusal(400, 'Only files of the media hosts can be shown.')
      const key = storageKey(source.href)
      if (key && media.pathOf(key, owner)) return sendFile(reply, key, owner)
      return sendFromMediaHost(source, request, reply.headers(harmless))
    })
  }
}

function thumbnailOf(key: string, userId: string, database: Database): string | undefined {
  const asset = database
    .sql('SELECT thumbnail_url FROM media_assets WHERE user_id = ? AND url = ?')
    .get(userId, `/${key}`)
  return storageKey((asset?.thumbnail_url as string | null | undefined) ?? '')
}
