/*
 * Starts the service with its own data folder and gives tests callers that send requests as a
 * signed-in user. Each caller gets the origin through a function and asks for it at each request,
 * so it goes on working after a restart has replaced the running service. The session is a cookie
 * taken once from the login answer and sent by hand, as `fetch` in Node keeps none.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { startCloud, type CloudOptions, type RunningCloud } from './server'

export const newDataFolder = () => mkdtemp(join(tmpdir(), 'tembrel-cloud-'))

/** A started service for tests, in a fresh folder unless it is given one. */
export async function startTestCloud(options: Partial<CloudOptions> = {}) {
  const dataFolder = options.dataFolder ?? (await newDataFolder())
  // Port 0 lets the system pick a free port unless the options name one. The folder comes last, so
  // a restart opens the same data again.
  const start = () => startCloud({ port: 0, ...options, dataFolder })
  let cloud: RunningCloud = await start()
  return {
    // A getter, because `restart` replaces `cloud`: a plain property would keep the first origin.
    get origin() {
      return cloud.origin
    },
    get address() {
      return cloud.address
    },
    dataFolder,
    signIn: (email?: string) => signInTo(() => cloud.origin, email),
    async restart() {
      await cloud.close()
      cloud = await start()
    },
    // Closes first, so that nothing runs on the folder while it is removed. A folder that was
    // passed in goes too.
    async close() {
      await cloud.close()
      await rm(dataFolder, { recursive: true })
    },
  }
}

/** A real picture: others are refused. */
export async function smallPicture(): Promise<File> {
  const pixels = sharp({ create: { width: 9, height: 6, channels: 3, background: '#246' } }).png()
  return new File([Buffer.from(await pixels.toBuffer())], 'a.png', { type: 'image/png' })
}

export type TestCloud = Awaited<ReturnType<typeof startTestCloud>>

/** Signs a user in and gives the function that sends requests as them. */
export async function signInTo(origin: () => string, email = 'ada@example.com') {
  // The redirect isn't followed, because the cookie stands in the headers of this first answer.
  const answer = await fetch(`${origin()}/login`, {
    method: 'POST',
    body: new URLSearchParams({ name: 'Ada', email }),
    redirect: 'manual',
  })
  // Keeps the pair alone: `a=b; Path=/` becomes `a=b`.
  const cookie = answer.headers.getSetCookie()[0]?.split(';')[0] ?? ''
  return signedInCaller(origin, cookie)
}

function signedInCaller(origin: () => string, cookie: string) {
  /** `send('PUT', '/universes/1', { name })` sends to `/api/universes/1`. */
  const send = async (method: string, path: string, fields?: unknown) => {
    const answer = await fetch(`${origin()}/api${path}`, {
      method,
      headers: { cookie, 'content-type': 'application/json' },
      body: fields === undefined ? undefined : JSON.stringify(fields),
    })
    // Read as text first, since an answer without a body, such as a 204, can't be parsed as JSON.
    const text = await answer.text()
    const isJson = answer.headers.get('content-type')?.includes('json')
    return { status: answer.status, body: isJson ? JSON.parse(text) : text }
  }
  /** Sends a file as a form, after its other fields. */
  const upload = async (path: string, file: File, fields: Record<string, string> = {}) => {
    const form = new FormData()
    for (const [name, value] of Object.entries(fields)) form.append(name, value)
    form.append('file', file)
    // No content type is given here: `fetch` sets it itself, with the boundary that separates the
    // parts of the form.
    const answer = await fetch(`${origin()}/api${path}`, { method: 'POST', headers: { cookie }, body: form })
    return { status: answer.status, body: await answer.json() }
  }
  return Object.assign(send, { cookie, upload })
}
