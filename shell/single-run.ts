import { mkdirSync, readlinkSync, rmSync, symlinkSync } from 'node:fs'
import { mkdtemp, rm, rmdir } from 'node:fs/promises'
import { connect, createServer, type Server } from 'node:net'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { text } from 'node:stream/consumers'

export interface SingleRun {
  end: () => Promise<void>
}

/**
 * Only one run at a time uses a folder. The first gets a `SingleRun`; a later one hands its message to the
 * first, gets null, and should end.
 */
export async function startSingleRun(
  folder: string,
  message: string,
  receive: (message: string) => void,
): Promise<SingleRun | null> {
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  // A socket's path must be short, so the folder holds only a link to it; creating the link decides who is first.
  const link = join(folder, 'running')
  while (!(await handToRunning(folder, message))) {
    const socket = join(await mkdtemp(join(tmpdir(), 'run-')), 'socket')
    const server = await listen(socket, receive)
    const end = async () => {
      server.close()
      await removeSocket(socket)
    }
    try {
      symlinkSync(socket, link)
      return {
        async end() {
          rmSync(link, { force: true })
          await end()
        },
      }
    } catch {
      // Another start was faster.
      await end()
    }
  }
  return null
}

/** False when no run uses the folder. What a crashed one left behind is removed. */
export async function handToRunning(folder: string, message: string): Promise<boolean> {
  const link = join(folder, 'running')
  const socket = readLink(link)
  if (!socket) return false
  const isHeard = await new Promise<boolean>((resolve) => {
    const connection = connect(socket, () => connection.end(message))
    connection.once('error', () => resolve(false))
    connection.once('close', () => resolve(true))
    connection.resume()
  })
  // Another start may have taken over meanwhile.
  if (!isHeard && readLink(link) === socket) {
    rmSync(link)
    await removeSocket(socket)
  }
  return isHeard
}

async function removeSocket(socket: string): Promise<void> {
  await rm(socket, { force: true })
  await rmdir(dirname(socket)).catch(() => {})
}

function readLink(link: string): string | null {
  try {
    return readlinkSync(link)
  } catch {
    return null
  }
}

async function listen(socket: string, receive: (message: string) => void): Promise<Server> {
  const server = createServer({ allowHalfOpen: true }, async (connection) => {
    connection.on('error', () => {})
    const message = await text(connection).catch(() => null)
    connection.end()
    if (message !== null) receive(message)
  })
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(socket, resolve)
  })
  return server
}
