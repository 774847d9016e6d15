/*
 * Serves a page for a published film, with its video and thumbnail at addresses below that page.
 * Each route looks the post up afresh through `findPost`, which also decides whether the visitor
 * may see it, and uses `hasFile` to check that the stored file is still on disk. The page explains
 * a refusal in words, while the file routes answer every refusal with one and the same error.
 */
import { existsSync } from 'node:fs'
import type { FastifyInstance, FastifyRequest } from 'fastify'
import { notFound } from '@/cloud/records/refusal'
import type { Reach } from '@/cloud/requests/open-call'
import { missingPostPage, postPage, postPageHeaders } from './post-page'
import { type Post, postKind } from './publish'

/** Shows published films to any browser on this machine; a private one only to who published it. */
export function mountPosts(app: FastifyInstance, { database, sessions, media }: Omit<Reach, 'jobs'>): void {
  const findPost = (request: FastifyRequest) => {
    const { id } = request.params as { id: string }
    // The lookup isn't bound to a user, because visitors may not be signed in. Matching the kind
    // keeps the id of some other record from being read as a post.
    const row = database
      .sql('SELECT user_id, data FROM records WHERE id = ? AND kind = ?')
      .get(id, postKind) as { user_id: string; data: string } | undefined
    if (!row) return undefined
    const post = JSON.parse(row.data) as Post
    // The cookie counts for private films only; public and unlisted ones are open without a
    // session.
    const isOpen = post.privacy !== 'private' || sessions.userOf(request.headers.cookie)?.id === row.user_id
    return { post, isOpen, owner: row.user_id }
  }
  // Stored addresses start with a slash that media keys lack: `/videos/a.mp4` is looked up as
  // `videos/a.mp4`.
  const hasFile = (address: string, owner: string) => existsSync(media.pathOf(address.slice(1), owner) ?? '')

  app.get('/posts/:id', (request, reply) => {
    const found = findPost(request)
    // Set before the branches, so the 404 and 403 pages carry the same policy as the film's page.
    reply.headers(postPageHeaders)
    if (!found || !hasFile(found.post.video_url, found.owner)) {
      return reply
        .code(404)
        .send(
          missingPostPage('This video isn’t here', 'It may have been deleted, or the address is incomplete.'),
        )
    }
    if (!found.isOpen) {
      const href = `/login?${new URLSearchParams({ next: request.url })}`
      return reply.code(403).send(
        missingPostPage('This video is private', 'Only the person who published it can watch it.', {
          href,
          text: 'Sign in',
        }),
      )
    }
    return reply.send(
      postPage(`/posts/${encodeURIComponent((request.params as { id: string }).id)}`, found.post),
    )
  })

  const files = { film: 'video_url', thumbnail: 'thumbnail_url' } as const
  for (const [name, field] of Object.entries(files)) {
    app.get(`/posts/:id/${name}`, (request, reply) => {
      const found = findPost(request)
      // Comes out falsy for an unknown post, a closed one and one without a thumbnail, so all
      // three end in the same refusal.
      const address = found?.isOpen && found.post[field]
      if (!address || !hasFile(address, found.owner)) throw notFound('file')
      return reply.sendFile(address.slice(1))
    })
  }
}
