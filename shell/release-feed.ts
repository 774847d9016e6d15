export interface Release {
  version: string
  /** Where its ZIP lies. */
  address: string
}

/**
 * The release that a feed offers in place of the running version, or null when that is the newest. A feed that makes no
 * sense fails. An older version is never taken: it may not read what this one has stored.
 */
export function newerRelease(feed: unknown, running: string): Release | null {
  const { currentRelease, releases } = Object(feed) as { currentRelease?: unknown; releases?: unknown }
  if (!isVersion(currentRelease)) throw new Error('The update feed names no release.')
  if (!isNewer(currentRelease, running)) return null

  const offered = Array.isArray(releases)
    ? releases.map(Object).find(({ version }) => version === currentRelease)?.updateTo
    : undefined
  const { version, url } = Object(offered) as { version?: unknown; url?: unknown }
  if (!isVersion(version) || !isNewer(version, running) || !isSafeAddress(url)) {
    throw new Error(`The update feed doesn't tell where ${currentRelease} lies.`)
  }
  return { version, address: url }
}

/** Also the name of the folder in which the version lies. */
export function isVersion(value: unknown): value is string {
  return typeof value === 'string' && /^\d{1,9}\.\d{1,9}\.\d{1,9}$/.test(value)
}

function isNewer(version: string, than: string): boolean {
  return version.localeCompare(than, 'en', { numeric: true }) > 0
}

function isSafeAddress(value: unknown): value is string {
  return typeof value === 'string' && URL.canParse(value) && new URL(value).protocol === 'https:'
}
