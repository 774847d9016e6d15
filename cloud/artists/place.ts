import { randomUUID } from 'node:crypto'
import { mkdir, mkdtemp, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'

/** Where a result goes, and how the work is watched and ended. */
export interface Place {
  /** The finished files lie here, under names of their own. Nothing else does, also after a failure. */
  folder: string
  /** Ends the work at once, with the signal's reason as the error. */
  signal?: AbortSignal
  /** From 0 to 1. */
  onProgress?: (share: number) => void
}

/**
 * Gives the work a folder of its own and moves what it returns, the names of finished files there, to the place.
 * So nobody ever finds half a file.
 */
export async function finishIn(
  place: Place,
  work: (folder: string) => Promise<readonly string[]>,
): Promise<string[]> {
  place.signal?.throwIfAborted()
  await mkdir(place.folder, { recursive: true })
  const folder = await mkdtemp(join(place.folder, '.making-'))
  try {
    const names = await work(folder)
    place.signal?.throwIfAborted()
    const results = names.map((name) => join(place.folder, `${randomUUID()}${name.slice(name.indexOf('.'))}`))
    await Promise.all(names.map((name, index) => rename(join(folder, name), results[index] ?? '')))
    return results
  } catch (error) {
    place.signal?.throwIfAborted()
    throw error
  } finally {
    await rm(folder, { recursive: true, force: true })
  }
}

export async function finishOne(place: Place, work: (folder: string) => Promise<string>): Promise<string> {
  const [path = ''] = await finishIn(place, async (folder) => [await work(folder)])
  return path
}
