import type { FastifyInstance } from 'fastify'
import { Refusal } from '../records/refusal'

export function readBodies(app: FastifyInstance): void {
  const parse = app.getDefaultJsonParser('error', 'error')
  app.removeContentTypeParser('application/json')
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, text: string, done) => {
    const finish: typeof done = (error, body) => {
      const problem = problemOf(body)
      done(problem ? new Refusal(400, problem) : error, body)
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

/** With these of its own, a record can't be turned into a text or a number. */
const taken = ['toString', 'valueOf']

/** Why nobody could work with what was sent. */
function problemOf(body: unknown): string | undefined {
  let level = [body].filter(isObject)
  for (let depth = 0; level.length > 0; depth++) {
    if (depth > mostLevels) return 'The request is nested too deeply.'
    if (level.some((value) => taken.some((name) => Object.hasOwn(value, name)))) {
      return 'The request holds a name that can’t be used.'
    }
    level = level.flatMap((value) => Object.values(value).filter(isObject))
  }
  return undefined
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null
