import { execFile } from 'node:child_process'
import { verify } from 'node:crypto'
import { existsSync, renameSync } from 'node:fs'
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { promisify } from 'node:util'
import { download, type Fetch } from './download'
import { isVersion, newerRelease, type Release } from './release-feed'
import { keepOnDisk, syncPath, unpackFolder } from './unpack-folder'

/**
 * A program that was unpacked from a package. Each version has a folder of its own, and a file beside them names the
 * one to start:
 *
 *     versions/current        1.0.0
 *     versions/1.0.0/start    runs this version; with --version it only names it
 */
export interface InstalledPackage {
  /** The file that names the version to start. */
  current: string
  /** The running version. */
  version: string
  /** Proves that an update comes from whoever made this package. */
  updateKey: string
}

export interface PackageUpdater {
  /**
   * Asks the feed for a newer version, and lays it beside the running one. `found` is told before the download begins.
   * True when the version waits to be installed.
   */
  fetchUpdate(feed: string, found: () => void): Promise<boolean>
  /** Makes the fetched version, if there is one, the one to start. */
  install(): void
}

const largestText = 2 ** 20
const largestPackage = 2 ** 30
const startLimitMs = 60_000
const keptMs = 7 * 24 * 60 * 60 * 1000

export function packageUpdater(
  { current, version, updateKey }: InstalledPackage,
  fetch: Fetch,
): PackageUpdater {
  const versions = dirname(current)
  const next = join(versions, '.next')
  const unfinished = join(versions, '.unfinished')
  let isFetched = false

  /** Somebody else may have updated this copy, or unpacked a newer package over it. */
  const startsNext = async () => (await readFile(current, 'utf8').catch(() => '')).trim()

  /** Former versions, and what is left of an update that was cut off. */
  async function removeOthers() {
    // Nothing above it: a program that was moved while it runs must not grow anew at its former place.
    await mkdir(versions).catch(() => {})
    const kept = [version, await startsNext(), basename(current)]
    for (const name of await readdir(versions)) {
      if (kept.includes(name) || (isVersion(name) && (await mayStillRun(join(versions, name))))) continue
      await rm(join(versions, name), { recursive: true, force: true })
    }
  }

  async function lay({ version, address }: Release) {
    const signature = await download(fetch, signatureAddress(address), largestText)
    const zip = await download(fetch, address, largestPackage)
    if (!(await promisify(verify)(null, zip, updateKey, signature))) {
      throw new Error('The update is not signed by the maker of this program.')
    }
    // An older package that is offered under a new name has no folder of that name.
    await unpackFolder(zip, `versions/${version}`, unfinished)
    await expectToStart(unfinished, version)

    await keepOnDisk(unfinished)
    await rm(join(versions, version), { recursive: true, force: true })
    await rename(unfinished, join(versions, version))
    await writeFile(next, version, { flush: true })
    await syncPath(versions)
  }

  return {
    async fetchUpdate(feed, found) {
      await removeOthers()
      const answer = await download(fetch, feed, largestText)
      const release = newerRelease(JSON.parse(String(answer)), version)
      if (!release) return false
      if (release.version === (await startsNext()) && existsSync(join(versions, release.version))) return true
      found()
      // Whoever may not write here learns it before anything large is fetched.
      await mkdir(unfinished)
      await lay(release).finally(() => rm(unfinished, { recursive: true, force: true }))
      isFetched = true
      return true
    },

    install() {
      if (isFetched) renameSync(next, current)
    },
  }
}

/** Where several people share a copy, one who hasn't closed it for days still reads its pages from a former version. */
async function mayStillRun(folder: string): Promise<boolean> {
  const note = join(folder, 'replaced')
  const noted = await stat(note).catch(() => null)
  if (!noted) await writeFile(note, '')
  return !noted || Date.now() - noted.mtimeMs < keptMs
}

function signatureAddress(address: string): string {
  const signature = new URL(address)
  signature.pathname += '.sig'
  return signature.href
}

/** A version that doesn't run on this machine must never become the one to start. */
async function expectToStart(folder: string, version: string): Promise<void> {
  const { stdout } = await promisify(execFile)(join(folder, 'start'), ['--version'], {
    timeout: startLimitMs,
  })
  if (stdout.trim() !== version) throw new Error(`Version ${version} doesn't start on this machine.`)
}
