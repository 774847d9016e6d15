import { createReadStream, existsSync } from 'node:fs'
import { Readable } from 'node:stream'
import { makeZip } from 'client-zip'
import type { MediaFolder } from '../records/media-folder'

export interface PackedAsset {
  url: string
  name: string
  size: number
  created_at: string
}

/** Packs files into an archive as it is read: none of them is ever held whole. */
export function packAssets(
  media: MediaFolder,
  userId: string,
  assets: readonly PackedAsset[],
  onFile: (packed: number) => void,
): Readable {
  const names = namesInArchive(assets)
  function* files() {
    for (const [index, { url, size, created_at: lastModified }] of assets.entries()) {
      onFile(index)
      const path = media.pathOf(url.slice(1), userId)
      // One lost file must not cost a person all the others.
      if (!path || !existsSync(path)) continue
      yield { name: names[index], lastModified, size, input: createReadStream(path) }
    }
  }
  return Readable.from(makeZip(files()))
}

/** The names that people gave their files, each of them once. */
function namesInArchive(assets: readonly PackedAsset[]): string[] {
  const taken = new Set<string>()
  /** Thousands of generated files may share one name, so the search goes on where it last ended. */
  const copies = new Map<string, number>()
  return assets.map(({ name }) => {
    const clean = name.replace(/[\p{Cc}/\\:*?"<>|]+/gu, '-').replace(/^\.+/, '') || 'file'
    const dot = clean.lastIndexOf('.') > 0 ? clean.lastIndexOf('.') : clean.length
    let free = clean
    let copy = copies.get(clean) ?? 1
    while (taken.has(free.toLowerCase())) free = `${clean.slice(0, dot)} (${++copy})${clean.slice(dot)}`
    copies.set(clean, copy)
    taken.add(free.toLowerCase())
    return free
  })
}
