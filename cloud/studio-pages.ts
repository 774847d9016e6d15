import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import fastifyStatic from '@fastify/static'
import type { FastifyInstance } from 'fastify'
import { notFound } from './records/refusal'

/** Addresses at which the one page of the Studio finds its way by itself. */
const pages = ['/studio', '/studio/*', '/privacy', '/terms', '/support']

/** Shows the built Studio to an ordinary browser. Its content policy stands in the page. */
export function mountStudio(app: FastifyInstance, folder: string): void {
  void app.register(fastifyStatic, { root: folder, index: false, decorateReply: false, wildcard: true })
  app.get('/', (_request, reply) => reply.redirect('/studio', 303))
  for (const path of pages) {
    app.get(path, async (_request, reply) => {
      const page = await readFile(join(folder, 'index.html')).catch(() => undefined)
      if (!page) throw notFound('built Studio')
      return reply
        .headers({
          'content-type': 'text/html; charset=utf-8',
          'cache-control': 'no-cache',
          'x-frame-options': 'DENY',
        })
        .send(page)
    })
  }
}
