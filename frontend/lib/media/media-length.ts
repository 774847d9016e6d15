import { firstEvent } from './measure-media'

const usualClip = 5

/** In seconds. A clip that doesn't tell counts as long as is expected, or as most are. */
export async function readVideoDuration(address: string, expected = usualClip): Promise<number> {
  return (await readLength(document.createElement('video'), address, 8000)) ?? expected
}

/** In seconds; nothing where the file can't be read. */
export function readSoundDuration(address: string, patience = 10_000): Promise<number | undefined> {
  return readLength(new Audio(), address, patience)
}

async function readLength(element: HTMLMediaElement, address: string, patience: number) {
  element.preload = 'metadata'
  try {
    const loading = firstEvent(element, ['loadedmetadata', 'error'], AbortSignal.timeout(patience))
    element.src = address
    await loading
    return Number.isFinite(element.duration) && element.duration > 0 ? element.duration : undefined
  } catch {
    return undefined
  } finally {
    // Without a source the web view stops loading the file.
    element.removeAttribute('src')
    element.load()
  }
}
