import { createWriteStream } from 'node:fs'
import { mkdir, open, readdir } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { fromBufferPromise } from 'yauzl'

/** Writes to `target` what lies in this folder of a ZIP, however deep it is. Fails when there is no such folder. */
export async function unpackFolder(zip: Buffer, folder: string, target: string): Promise<void> {
  let isThere = false
  const file = await fromBufferPromise(zip)
  for await (const entry of file.eachEntry()) {
    const [, ...inside] = `/${entry.fileName}`.split(`/${folder}/`)
    const name = inside.join(`/${folder}/`)
    if (!name || name.endsWith('/')) continue
    isThere = true
    const path = join(target, name)
    await mkdir(dirname(path), { recursive: true })
    // The upper half tells the rights of the file.
    const mode = (entry.externalFileAttributes >>> 16) & 0o777
    await pipeline(await file.openReadStreamPromise(entry), createWriteStream(path, { mode }))
  }
  if (!isThere) throw new Error(`The package has no folder "${folder}".`)
}

/** Returns when a folder, with all that it holds, would survive a power cut. */
export async function keepOnDisk(folder: string): Promise<void> {
  const paths = ['', ...(await readdir(folder, { recursive: true }))]
  // Disks write down several at once in the time that one takes.
  const work = async () => {
    for (let path = paths.pop(); path !== undefined; path = paths.pop()) await syncPath(join(folder, path))
  }
  await Promise.all(Array.from({ length: 8 }, work))
}

export async function syncPath(path: string): Promise<void> {
  const handle = await open(path)
  await handle.sync().finally(() => handle.close())
}
