import type { FastifyInstance } from 'fastify'
import { Refusal } from '../records/refusal'

export function readBodies(app: FastifyInstance): void {
  const parse = app.getDefaultJsonParser('error', 'error')
  app.removeContentTypeParser('application/json')
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, text: string, done) => {
    const finish: typeof done = (error, body) => {
      if (isNestedDeeply(body)) done(new Refusal(400, 'The request is nested too deeply.'))
      else done(error, body)
    }
    // Clients name this type on every request, also on those without a body.
    if (text === '') done(null)
    else void parse(request, text, finish)
  })
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string', bodyLimit: 16 * 1024 },
    (_request, text: string, done) => done(null, Object.fromEntries(new URLSearchParams(text))),
  )
  // What a page offers for a live connection.
  app.addContentTypeParser(
    'application/sdp',
    { parseAs: 'string', bodyLimit: 64 * 1024 },
    (_request, sdp: string, done) => done(null, { sdp }),
  )
}

/** The database reads a thousand levels of a record, and recursive functions not many more. */
const mostLevels = 500

function isNestedDeeply(body: unknown): boolean {
  let level = [body]
  for (let depth = 0; level.length > 0; depth++) {
    if (depth > mostLevels) return true
    level = level.flatMap((value) => (value && typeof value === 'object' ? Object.values(value) : []))
  }
  return false
}
