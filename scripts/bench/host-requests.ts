/*
 * Measures what the desktop host costs by doing the same things in two pages: one in the host's
 * window and one in a browser that talks to the cloud directly. The cloud runs in this process;
 * host and browser are processes of their own. Their order matters: the session is stored before
 * the host starts, and the browser's page signs in before the small requests are timed. Then a
 * film of 1 GB is read and uploaded through both, while the host's memory is watched.
 */
import { type ChildProcess, execFile, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdirSync, truncateSync, writeFileSync } from 'node:fs'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { startTestCloud } from '@/cloud/test-cloud'
import { openHttpSession } from '@/shell/http-session'
import { storeSession } from '@/src/browser-auth/session-cookie'
import { applicationFolder } from '@/src/main/invocation'
import { buildStudio } from '../build-studio'
import { type ConnectedPage, connectToPage, startBrowser } from '../connected-page'
import { writeLargeFilm } from '../large-film'
import { within } from '../limits'

const filmSize = 1024 ** 3

/** What the host costs: it adds at most 2 ms to a small request, and a film of 1 GB passes either way in flat memory. */
export async function hostRequests(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  const cloud = await startTestCloud()
  const send = await cloud.signIn()
  const { body } = await send('GET', '/desktop/session')
  const film = addFilm(cloud.dataFolder, (body as { userId: string }).userId)
  // Splits at the first equals sign, and the group keeps what follows: `a=b=c` gives `a` and
  // `b=c`, so a value with such signs in it stays whole.
  const [, session = ''] = send.cookie.split(/=(.*)/)
  await storeSession(session, cloud.origin, openHttpSession(join(folder, 'cloud-session'), {}).cookies)

  // `Date.now` counts from the same epoch as the paint time that the page reports, so the two can
  // be subtracted. `performance.now` of this process has another origin.
  const begin = Date.now()
  const host = startHost(cloud.origin, folder)
  const browser = startBrowser(`${cloud.origin}/studio`, join(folder, 'browser'))
  try {
    const through = await connectToPage(join(folder, 'windows'))
    const firstPaint = await through<number>(firstPaintTime)
    console.log(`Start of the host to the first paint, in ms: ${(firstPaint - begin).toFixed(0)}`)

    const straight = await connectToPage(folder, 'browser')
    await straight(signIn)
    // The results come in the order of the arguments: the host first, then the direct way.
    const [long = 0, short = 0] = await takeTurns(through, straight)
    console.log(
      `A small request, in ms: ${long.toFixed(2)} through the host, ${short.toFixed(2)} straight; ` +
        `the host adds ${within(2, long - short, 2)}`,
    )

    const upload = join(folder, 'upload.mp4')
    writeLargeFilm(upload, filmSize)
    for (const page of [through, straight]) await page.chooseFile(upload)
    for (const [name, script] of [
      ['A ranged read', readFilm],
      ['An upload', sendFilm],
    ] as const) {
      const before = await memory(host)
      let most = before
      // The timer is cleared before the direct transfer starts, so the highest value belongs to
      // the transfer through the host.
      const timer = setInterval(async () => (most = Math.max(most, await memory(host))), 500)
      const speed = await through<number>(script, film)
      clearInterval(timer)
      console.log(
        `${name} of 1 GB, in MB/s: ${speed.toFixed(0)} through the host, ` +
          `${(await straight<number>(script, film)).toFixed(0)} straight; ` +
          `memory of the host ${before.toFixed(0)} MB before, at most ${most.toFixed(0)} MB`,
      )
    }
  } finally {
    // Both programs must have ended before the cloud closes and the folder goes, as they use the
    // one and keep their files in the other.
    for (const program of [host, browser]) {
      program.kill('SIGINT')
      await once(program, 'exit')
    }
    await cloud.close()
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** A file of the person's that takes no room on the disk. */
function addFilm(dataFolder: string, userId: string): string {
  const folder = join('videos', userId)
  mkdirSync(join(dataFolder, 'media', folder), { recursive: true })
  const path = join(dataFolder, 'media', folder, 'film.mp4')
  writeFileSync(path, '')
  // Lengthening an empty file leaves a hole that reads as zeros, where the file system supports
  // it.
  truncateSync(path, filmSize)
  return `/api/${folder}/film.mp4`
}

function startHost(studioOrigin: string, folder: string): ChildProcess {
  const folders = { application: applicationFolder, userData: folder, downloads: folder }
  const options = JSON.stringify({ studioOrigin, folders, deepLink: '' })
  const program = ['--import', 'tsx', 'test/support/desktop-program.ts', options]
  // The host runs from its TypeScript source in the same Node as this bench, and gets its options
  // as one JSON argument.
  return spawn(process.execPath, program, { cwd: applicationFolder, stdio: 'inherit' })
}

/**
 * The median of the calmest round for each page; the other rounds tell what else the machine was doing.
 * Both take turns, so that neither has the calm moments for itself.
 */
async function takeTurns(...pages: ConnectedPage[]): Promise<number[]> {
  const best = pages.map(() => Infinity)
  for (let round = 0; round < 12; round++) {
    for (const [index, page] of pages.entries())
      best[index] = Math.min(best[index] ?? Infinity, await page<number>(timeSmallRequest))
  }
  return best
}

// These run in the pages.

async function firstPaintTime() {
  for (;;) {
    // The paint carries its own time, so asking just every 50 ms doesn't make the result later.
    const [paint] = performance.getEntriesByName('first-contentful-paint')
    if (paint) return performance.timeOrigin + paint.startTime
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
}

async function signIn() {
  const body = new URLSearchParams({ name: 'Ada', email: 'ada@example.com' })
  await fetch('/login', { method: 'POST', body })
}

async function timeSmallRequest() {
  const times: number[] = []
  for (let request = 0; request < 200; request++) {
    const begin = performance.now()
    // Reading the body to its end makes the time cover the whole answer, not just its headers.
    await (await fetch('/api/user/studio-guides')).arrayBuffer()
    times.push(performance.now() - begin)
  }
  // Of 200 sorted times, place 100 is the upper of the two in the middle.
  return times.sort((a, b) => a - b)[100] ?? 0
}

async function readFilm(address: string) {
  const begin = performance.now()
  const reply = await fetch(address, { headers: { range: 'bytes=0-' } })
  const reader = (reply.body as ReadableStream<Uint8Array>).getReader()
  let size = 0
  // The parts are counted and dropped, so the page never gathers the whole film in its own memory.
  for (let part = await reader.read(); !part.done; part = await reader.read()) size += part.value.length
  // The size is written out because this function runs in the page, where `filmSize` doesn't
  // exist.
  if (size !== 1024 ** 3) throw new Error(`Only ${size} bytes arrived.`)
  // Bytes divided by 1,000 and by milliseconds are MB/s: 1,073,741,824 bytes in 2,000 ms give
  // about 537.
  return size / 1e3 / (performance.now() - begin)
}

async function sendFilm() {
  const [film] = (window as unknown as { chosen: HTMLInputElement }).chosen.files ?? []
  const body = new FormData()
  body.append('file', film as File)
  // The clock starts once the form is ready and stops when the answer's headers are there.
  const begin = performance.now()
  const reply = await fetch('/api/inbox', { method: 'POST', body })
  if (!reply.ok) throw new Error(`The film was answered with ${reply.status}.`)
  return 1024 ** 3 / 1e3 / (performance.now() - begin)
}

/** In MB. Asked without a pause for this process, in which the service runs. */
async function memory({ pid }: ChildProcess): Promise<number> {
  // The equals sign after `rss` leaves out the heading, so the output is just a number, in kB. It
  // covers the host's main process and not its children.
  const { stdout } = await promisify(execFile)('ps', ['-o', 'rss=', '-p', String(pid)])
  return Number(stdout) / 1024
}
