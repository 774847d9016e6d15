/*
 * Runs drawing orders in a small pool of child processes. `draw` takes an idle process, starts one
 * while there is room, or waits its turn; then it sends one order and listens until an answer, an
 * exit or an error ends it. The idle processes, the waiting callers and the count of present
 * processes are shared by the whole module. Cancelling a running order kills its process, and one
 * that stays idle for a minute is dismissed.
 */
import { type ChildProcess, fork } from 'node:child_process'
import { createRequire } from 'node:module'
import { availableParallelism, constants, setPriority } from 'node:os'
import { fileURLToPath, pathToFileURL } from 'node:url'
import type { Answer, Drawings } from './artist'

/** Processes that draw, so that the service's only thread stays free and cancelled work really ends. */
export const mostArtists = Math.max(1, Math.min(4, Math.floor(availableParallelism() / 2)))
const idleTime = 60_000

interface Artist {
  process: ChildProcess
  leave?: NodeJS.Timeout
}

const idle: Artist[] = []
const waiting: (() => void)[] = []
let present = 0

type Draw = <Name extends keyof Drawings>(
  name: Name,
  order: Parameters<Drawings[Name]>[0],
  signal?: AbortSignal,
  onProgress?: (share: number) => void,
) => Promise<Awaited<ReturnType<Drawings[Name]>>>

export const draw: Draw = async (name, order, signal, onProgress) => {
  const artist = await findArtist(signal)
  // A process from the idle list has its dismissal pending; left running, the timer would kill it
  // in the middle of this order.
  clearTimeout(artist.leave)
  try {
    return (await ask(artist.process, { name, order }, signal, onProgress)) as never
  } finally {
    if (artist.process.connected && !artist.process.killed) {
      artist.leave = setTimeout(() => dismiss(artist), idleTime).unref()
      idle.push(artist)
    }
    // A killed process counts as present until it exits, so the caller woken here may have to wait
    // again; the exit then wakes the next.
    waiting.shift()?.()
  }
}

async function findArtist(signal?: AbortSignal): Promise<Artist> {
  signal?.throwIfAborted()
  const artist = idle.pop() ?? (present < mostArtists ? hire() : undefined)
  if (artist) return artist
  await new Promise<void>((resolve) => {
    // A cancelled caller gives up its place, so that no wake-up is spent on it. Resolving leads
    // into `findArtist` again, whose first line throws.
    const leave = () => {
      const place = waiting.indexOf(resolve)
      if (place >= 0) waiting.splice(place, 1)
      resolve()
    }
    waiting.push(resolve)
    signal?.addEventListener('abort', leave, { once: true })
  })
  return findArtist(signal)
}

function hire(): Artist {
  const loader = pathToFileURL(createRequire(import.meta.url).resolve('tsx')).href
  const child = fork(fileURLToPath(new URL('artist.ts', import.meta.url)), {
    execArgv: ['--import', loader],
    cwd: fileURLToPath(new URL('../..', import.meta.url)),
    serialization: 'advanced',
  })
  const artist = { process: child }
  present++
  // Takes itself off both events at once; an error followed by an exit would otherwise lower
  // `present` twice.
  const leave = () => {
    child.off('exit', leave).off('error', leave)
    present--
    dismiss(artist)
    waiting.shift()?.()
  }
  // One that can't be started tells only of an error. Errors that come later, unheard, would end the service.
  child.on('exit', leave).on('error', leave)
  child.on('error', () => undefined)
  // Whoever uses the Studio meanwhile comes first.
  if (child.pid) setPriority(child.pid, constants.priority.PRIORITY_BELOW_NORMAL)
  rest(child)
  return artist
}

function dismiss(artist: Artist): void {
  const place = idle.indexOf(artist)
  if (place >= 0) idle.splice(place, 1)
  artist.process.kill('SIGKILL')
}

/** An idle process doesn't keep the service from ending. */
function rest(child: ChildProcess): void {
  child.unref()
  child.channel?.unref()
}

function ask(
  child: ChildProcess,
  task: object,
  signal?: AbortSignal,
  onProgress?: (share: number) => void,
): Promise<unknown> {
  return new Promise((resolve, reject) => {
    // Only kills. The exit that follows reaches `gone`, which rejects with the signal's reason.
    const stop = () => child.kill('SIGKILL')
    const finish = (settle: () => void) => {
      signal?.removeEventListener('abort', stop)
      child.off('message', answer).off('exit', gone).off('error', gone)
      rest(child)
      settle()
    }
    const answer = ({ progress, result, error }: Answer) => {
      if (progress !== undefined) onProgress?.(progress)
      else finish(() => (error === undefined ? resolve(result) : reject(new Error(error))))
    }
    const gone = () =>
      finish(() => reject((signal?.reason as Error | undefined) ?? new Error('Drawing broke off.')))
    // While an order runs, the process and its channel keep the service from ending; `finish`
    // undoes this through `rest`.
    child.ref()
    child.channel?.ref()
    child.on('message', answer).on('exit', gone).on('error', gone)
    signal?.addEventListener('abort', stop)
    child.send(task)
  })
}
