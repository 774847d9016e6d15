import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export type UpdateState = 'idle' | 'checking' | 'downloading' | 'current' | 'ready' | 'error'

export interface Updater {
  /**
   * Asks the feed, and fetches a newer version if there is one. `found` is told before the download begins. True when
   * the next start will be the newer version.
   */
  fetchUpdate(feed: string, found: () => void): Promise<boolean>
}

export interface UpdateController {
  check(isWanted?: boolean): void
}

interface UpdateOptions {
  updater: Updater
  resourcesFolder: string
  notify: (state: UpdateState) => void
}

const firstCheckMs = 20_000

/** Checks for updates soon after the start, and whenever the person wants it. Null when this copy has no feed. */
export function configureUpdates({
  updater,
  resourcesFolder,
  notify,
}: UpdateOptions): UpdateController | null {
  const feed = readUpdateFeed(resourcesFolder)
  if (!feed) return null

  let state: UpdateState = 'idle'
  /** Since the last report. What nobody asked for fails in silence. */
  let isAwaited = false

  function complete(reached: UpdateState) {
    state = reached
    if (!isAwaited && state !== 'ready') return
    isAwaited = false
    notify(state)
  }

  const askFeed = async () => {
    state = 'checking'
    try {
      const isReady = await updater.fetchUpdate(feed, () => (state = 'downloading'))
      complete(isReady ? 'ready' : 'current')
    } catch (failure) {
      console.error('Updating failed:', failure instanceof Error ? failure.message : failure)
      complete('error')
    }
  }

  const check = (isWanted = false) => {
    if (state === 'ready') {
      if (isWanted) notify(state)
      return
    }
    isAwaited ||= isWanted
    if (state !== 'checking' && state !== 'downloading') void askFeed()
  }

  setTimeout(check, firstCheckMs).unref()
  return { check }
}

/** The address in its normal form, or null when no feed may lie there. */
export function validateUpdateFeed(value: unknown): string | null {
  if (typeof value !== 'string' || !URL.canParse(value)) return null
  const { protocol, username, password, hash, href } = new URL(value)
  return protocol === 'https:' && !username && !password && !hash ? href : null
}

/** Where a package has its updates from, or null when it has none. Fails when the configuration makes no sense. */
export function readUpdateFeed(resourcesFolder: string): string | null {
  let text: string
  try {
    text = readFileSync(join(resourcesFolder, 'updates.json'), 'utf8')
  } catch (failure) {
    if ((failure as NodeJS.ErrnoException).code === 'ENOENT') return null
    throw failure
  }
  const feed = validateUpdateFeed(Object(JSON.parse(text)).feed)
  if (!feed) throw new Error('Invalid desktop update feed.')
  return feed
}
