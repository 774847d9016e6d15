import { useSyncExternalStore } from 'react'
import { exchange } from '@/frontend/lib/api/exchange'
import { text } from '@/frontend/lib/language/text'

const underWay = new Set<string>()
const watchers = new Set<() => void>()

/** The files that this page is downloading. */
export const mediaDownloadRegistry = {
  /** False when the file is being downloaded already. */
  begin(url: string): boolean {
    if (underWay.has(url)) return false
    underWay.add(url)
    tellWatchers()
    return true
  },
  finish(url: string): void {
    underWay.delete(url)
    tellWatchers()
  },
}

export function useIsDownloading(url: string): boolean {
  return useSyncExternalStore(watch, () => underWay.has(url))
}

/** Lets the web view save a stored file, once the service says that it is still there. */
export async function startMediaDownload(url: string, filename: string): Promise<void> {
  const address = `/api/media/download?url=${encodeURIComponent(url)}&filename=${encodeURIComponent(filename)}`
  const answer = await exchange(address, { method: 'HEAD' })
  if (!answer.ok) {
    throw new Error(
      answer.status === 404
        ? text('This file is no longer available.')
        : text('Could not download this file.'),
    )
  }
  const link = document.createElement('a')
  link.href = address
  link.download = filename
  link.click()
}

function watch(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

function tellWatchers() {
  for (const watcher of watchers) watcher()
}
