import { stat } from 'node:fs/promises'
import type { VideoProbe } from './probe-video'
import type { RenderedVideo } from './render-video'

/** The camera file that a person has opened. */
export interface LocalOriginal {
  id: string
  path: string
  name: string
  metadata: VideoProbe
  identity: FileIdentity
  preview: RenderedVideo | null
}

type FileIdentity = [device: number, file: number, modifiedMs: number, size: number]

/** Changes whenever another file, or other content, lies under a path. */
export async function fileIdentity(path: string): Promise<FileIdentity> {
  const { dev, ino, mtimeMs, size } = await stat(path)
  return [dev, ino, mtimeMs, size]
}

export async function isUnchanged({ path, identity }: LocalOriginal): Promise<boolean> {
  const now = await fileIdentity(path)
  return now.every((value, index) => value === identity[index])
}
