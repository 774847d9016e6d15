import type { FastifyInstance } from 'fastify'
import { mediaPrefixes } from './records/media-folder'
import { Refusal } from './records/refusal'

interface BatchEntry {
  id?: unknown
  path?: unknown
  method?: unknown
}

const largestBatch = 100

/** Answers several reads at once, each as if it had been sent alone. */
export function mountBatch(app: FastifyInstance): void {
  app.post('/api/batch', async (request, reply) => {
    const { body, headers } = request
    if (!Array.isArray(body) || body.length > largestBatch) {
      throw new Refusal(400, `Send a list of at most ${largestBatch} requests.`)
    }
    const { host = '', cookie = '' } = headers
    const answers = (body as BatchEntry[]).map((entry) => readEntry(app, entry, { host, cookie }))
    return reply.type('application/json').send(`[${(await Promise.all(answers)).join()}]`)
  })
}

/** Gives the answer as JSON: what is JSON already, which may be a megabyte, passes through unread. */
async function readEntry(
  app: FastifyInstance,
  entry: BatchEntry,
  headers: Record<string, string>,
): Promise<string> {
  const { id, path, method = 'GET' } = entry ?? {}
  const url = method === 'GET' && typeof path === 'string' && recordAddress(path)
  if (!url) return JSON.stringify({ id, status: 400, body: null, error: 'A batch only reads records.' })
  const answer = await app.inject({ method: 'GET', url, headers })
  const { statusCode: status, body } = answer
  const isJson = answer.headers['content-type']?.toString().includes('json')
  const error = status < 400 ? undefined : isJson ? answer.json().message : body
  return `${JSON.stringify({ id, status, error }).slice(0, -1)},"body":${isJson ? body : JSON.stringify(body)}}`
}

/** Where a path below `/api` leads. Files are left out: they would be held whole in memory here. */
function recordAddress(path: string): string | undefined {
  const base = 'http://localhost'
  const address = `${base}/api/${path.replace(/^\//, '')}`
  if (!URL.canParse(address)) return undefined
  const { pathname, search } = new URL(address)
  const [, api, family = '', call] = pathname.split('/')
  return api === 'api' && !fileFamilies.has(family) && call !== 'download' ? pathname + search : undefined
}

const fileFamilies: ReadonlySet<string> = new Set([...mediaPrefixes, 'video-proxy', 'audio-proxy'])
