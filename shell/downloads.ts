import { copyFile, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import type { DevToolsSession } from './devtools'

export interface DownloadOptions {
  /** Asks where to save a file of this name: a path, or null to drop it. */
  choosePlace: (name: string) => Promise<string | null>
  /** Called when a file could not be saved where it should be. */
  failed: (name: string) => void
}

/**
 * Downloads arrive in a private folder while the person still chooses a place, and move there when both
 * are done.
 */
export async function takeDownloads(
  browser: DevToolsSession,
  { mainFrameId, folder }: { mainFrameId: string; folder: string },
  { choosePlace, failed }: DownloadOptions,
): Promise<void> {
  const arrivals = new Map<string, (isComplete: boolean) => void>()

  browser.on('Browser.downloadProgress', ({ guid, state }) => {
    if (state !== 'inProgress') arrivals.get(guid)?.(state === 'completed')
  })
  browser.on('Browser.downloadWillBegin', async ({ guid, frameId, suggestedFilename: name }) => {
    const arrival = new Promise<boolean>((resolve) => arrivals.set(guid, resolve))
    const file = join(folder, guid)
    const place = frameId === mainFrameId ? await choosePlace(name) : null
    if (place) {
      const isSaved = (await arrival) && (await moveFile(file, place))
      if (!isSaved) failed(name)
    } else {
      await browser.send('Browser.cancelDownload', { guid }).catch(() => {})
    }
    arrivals.delete(guid)
    await rm(file, { force: true })
  })

  await browser.send('Browser.setDownloadBehavior', {
    behavior: 'allowAndName',
    downloadPath: folder,
    eventsEnabled: true,
  })
}

async function moveFile(from: string, to: string): Promise<boolean> {
  try {
    await rename(from, to)
  } catch {
    // On another disk: copied beside its place first, so that no half file ever carries the name.
    const unfinished = `${to}.part`
    try {
      await copyFile(from, unfinished)
      await rename(unfinished, to)
    } catch {
      await rm(unfinished, { force: true })
      return false
    }
  }
  return true
}
