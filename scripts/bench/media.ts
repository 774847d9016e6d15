/*
 * Runs the cloud service as a process of its own, on a temporary data folder, and measures it from
 * outside over HTTP. After signing in, it fills the service's database directly with 20,000 assets
 * and times pages of them, then sends a film of 1 GB up and fetches it back. Being a separate
 * process, the service can have its memory read by process id, apart from what this program uses.
 * Whatever happens, the service is stopped before its folder is removed.
 */
import { type ChildProcess, execFile, spawn } from 'node:child_process'
import { once } from 'node:events'
import { openAsBlob } from 'node:fs'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { createAsset } from '@/cloud/media/stored-assets'
import { openDatabase } from '@/cloud/records/database'
import { Store } from '@/cloud/records/store'
import { writeLargeFilm } from '../large-film'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const manyAssets = 20_000
const filmSize = 1024 ** 3
const runs = 25

/** A page among 20,000 assets takes at most 20 ms; a film of 1 GB passes through in flat memory. */
export async function media(): Promise<void> {
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  const service = spawn(process.execPath, ['--import', 'tsx', 'cloud/start.ts'], {
    env: { ...process.env, PORT: '0', DATA_DIR: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  try {
    // The first output of the service is taken as its address, so it must print that before
    // anything else. Its errors go straight to the terminal and can't get mixed in.
    const [line] = (await once(service.stdout, 'data')) as [Buffer]
    const send = await signIn(String(line).trim())
    await measurePages(send, folder)
    await measureFilm(send, folder, service)
  } finally {
    service.kill()
    // Waits for the end of the process, which may still have files open in the folder.
    await once(service, 'exit')
    await rm(folder, { recursive: true })
  }
}

type Send = (path: string, request?: RequestInit) => Promise<Response>

/**
 * Signs in through the login form and returns a function that adds the session's cookie to each
 * request and puts /api before its path.
 */
async function signIn(origin: string): Promise<Send> {
  const body = new URLSearchParams({ name: 'Ada', email: 'ada@example.com' })
  // The cookie comes with the login's own answer. If fetch followed the redirect, only the headers
  // of the last answer would be seen.
  const answer = await fetch(`${origin}/login`, { method: 'POST', body, redirect: 'manual' })
  // Keeps the name and value of the first cookie and drops its attributes, which don't belong in a
  // request.
  const cookie = answer.headers.getSetCookie()[0]?.split(';')[0] ?? ''
  return (path, request) => {
    const headers = new Headers(request?.headers)
    headers.set('cookie', cookie)
    return fetch(`${origin}/api${path}`, { ...request, headers })
  }
}

const post = (fields: object): RequestInit => ({
  method: 'POST',
  headers: { 'content-type': 'application/json' },
  body: JSON.stringify(fields),
})

async function measurePages(send: Send, folder: string): Promise<void> {
  // The assets are written past the service, so they need the id of the user whose session will
  // read them.
  const { userId } = (await (await send('/desktop/session')).json()) as { userId: string }
  const universe = (await (await send('/universes', post({ name: 'World' }))).json()) as { id: string }
  const database = openDatabase(folder)
  const store = new Store(database, userId)
  const urls = Array.from({ length: manyAssets }, (_, number) => `/images/${userId}/${number}.png`)
  // One transaction for all the assets and the gallery that lists them spares a commit for each of
  // the 20,000.
  database.transaction(() => {
    for (const url of urls)
      createAsset(store, { type: 'image', url, name: 'a.png', size: 1, source: 'uploaded' })
    store.change({ kind: 'universe', id: universe.id }, { gallery_images: urls })
  })
  database.close()

  for (const [name, query] of [
    ['of a universe', `universe_id=${universe.id}`],
    ['of one entity', `entity_type=universe&entity_id=${universe.id}&sort=newest`],
    ['far into its list', `entity_type=universe&entity_id=${universe.id}&cursor=15000`],
  ]) {
    // Reading the body to its end makes the transfer part of the time, not just the wait for the
    // headers.
    const read = async () => (await send(`/media?limit=30&${query}`)).arrayBuffer()
    const time = await usualTime(runs, read)
    console.log(`A page of 30 among 20,000 assets ${name}, in ms: ${within(20, time, 1)}`)
  }

  const begin = performance.now()
  const { resolved } = (await (await send('/media/resolve', post({ urls }))).json()) as { resolved: object }
  // An answer that leaves out some of the addresses would be quicker to make, so it must not
  // count.
  if (Object.keys(resolved).length !== urls.length) throw new Error('Not all addresses were found.')
  console.log(`What a picker asks of 20,000 pictures, in ms: ${within(1000, performance.now() - begin)}`)
}

async function measureFilm(send: Send, folder: string, service: ChildProcess): Promise<void> {
  const path = join(folder, 'film.mp4')
  writeLargeFilm(path, filmSize)
  const form = new FormData()
  // The blob refers to the file on disk, so the film needn't be held in this program's memory
  // while it is sent.
  form.append('file', await openAsBlob(path, { type: 'video/mp4' }), 'film.mp4')

  let url = ''
  await withMemory('Upload', service, async () => {
    const answer = await send('/inbox', { method: 'POST', body: form })
    url = ((await answer.json()) as { url: string }).url
  })
  await withMemory('Download', service, async () => {
    // The address that the upload answered with is used as a path below /api.
    const answer = await send(url)
    let size = 0
    // Chunks are counted and let go, so the film is never gathered here. An answer without a body
    // counts as 0 bytes and fails the check below.
    for await (const chunk of answer.body ?? []) size += (chunk as Uint8Array).length
    if (size !== filmSize) throw new Error(`Only ${size} bytes of the film arrived.`)
  })
}

async function withMemory(name: string, { pid }: ChildProcess, work: () => Promise<void>): Promise<void> {
  // ps gives the resident memory in kilobytes, so 204800 becomes 200 MB.
  const usage = async () =>
    Number((await promisify(execFile)('ps', ['-o', 'rss=', '-p', String(pid)])).stdout) / 1024
  const before = await usage()
  let most = before
  // Memory is sampled twice a second. A shorter peak can be missed, and work that ends before the
  // first sample reports the value from before.
  const timer = setInterval(async () => (most = Math.max(most, await usage())), 500)
  const begin = performance.now()
  await work()
  clearInterval(timer)
  const seconds = (performance.now() - begin) / 1000
  console.log(
    `${name} of 1 GB: ${seconds.toFixed(1)} s; memory of the service ${before.toFixed(0)} MB before, at most ${most.toFixed(0)} MB`,
  )
}
