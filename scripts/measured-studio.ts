import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { join } from 'node:path'
import { openDatabase } from '@/cloud/records/database'
import { browserSessions } from '@/cloud/sessions/browser-sessions'
import { signInUser } from '@/cloud/sessions/users'
import { openHttpSession } from '@/shell/http-session'
import { issuedSession, sessionCookieName, storeSession } from '@/src/browser-auth/session-cookie'
import { applicationFolder } from '@/src/main/invocation'
import { type ConnectedPage, connectToPage } from './connected-page'

/** Whose account is measured. */
export const ada = { name: 'Ada Byron', email: 'ada@example.com' }

/** Signs Ada in to a Studio that keeps its data in this folder. Gives the address of its service. */
export async function signInToStudio(folder: string): Promise<string> {
  const origin = `http://127.0.0.1:${await freePort()}`
  await storeSession(
    newSession(folder, origin),
    origin,
    openHttpSession(join(folder, 'cloud-session'), {}).cookies,
  )
  return origin
}

/** Runs the Studio with its service; `begin` is when it was started. */
export async function withStudio<Result>(
  folder: string,
  studioOrigin: string,
  measure: (page: ConnectedPage, begin: number) => Promise<Result>,
): Promise<Result> {
  const folders = { application: applicationFolder, userData: folder, downloads: folder }
  const options = JSON.stringify({ studioOrigin, folders, deepLink: '', startsService: true })
  const begin = Date.now()
  const program = spawn(process.execPath, ['--import', 'tsx', 'test/support/desktop-program.ts', options], {
    cwd: applicationFolder,
    stdio: 'inherit',
    env: { ...process.env, PORT: new URL(studioOrigin).port, DATA_DIR: join(folder, 'cloud') },
  })
  try {
    return await measure(await connectToPage(join(folder, 'windows')), begin)
  } finally {
    program.kill('SIGINT')
    await once(program, 'exit')
  }
}

function newSession(folder: string, origin: string): string {
  const database = openDatabase(join(folder, 'cloud'))
  const cookie = browserSessions(database, false).begin(signInUser(database, ada))
  database.close()
  return issuedSession([cookie], sessionCookieName(origin)) ?? ''
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}

/** Run in the page: until the Studio shows the first one. */
export async function showPage() {
  while (!document.querySelector('main')) await new Promise(requestAnimationFrame)
}

/** Run in the page: goes to another one, and gives it a moment. */
export async function visit(address: string) {
  history.pushState({}, '', address)
  dispatchEvent(new PopStateEvent('popstate', { state: {} }))
  await new Promise((resolve) => setTimeout(resolve, 400))
}

/** Run in the page: when it was first painted. */
export function firstPaintTime() {
  return new Promise<number>((resolve) => {
    const tell = (list: PerformanceObserverEntryList) =>
      resolve(performance.timeOrigin + (list.getEntries()[0]?.startTime ?? 0))
    new PerformanceObserver(tell).observe({ type: 'paint', buffered: true })
  })
}
