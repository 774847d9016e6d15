import { normalizeMediaUrl } from './media-urls'

/** Whether an address leads to a picture, clip or sound that can be shown here. */
export function canLoadMedium(kind: 'image' | 'video' | 'audio', address: string): Promise<boolean> {
  const file = normalizeMediaUrl(address)
  return kind === 'image' ? canLoadPicture(file) : canPlay(kind, file)
}

async function canLoadPicture(file: string) {
  const picture = new Image()
  picture.src = file
  return picture.decode().then(
    () => true,
    () => false,
  )
}

async function canPlay(kind: 'video' | 'audio', file: string) {
  const element = document.createElement(kind)
  element.muted = true
  const hasLoaded = await new Promise<boolean>((resolve) => {
    element.addEventListener('loadeddata', () => resolve(true))
    element.addEventListener('error', () => resolve(false))
    element.src = file
  })
  // A sound loads as a clip, too, but has no picture.
  const hasPicture = element instanceof HTMLVideoElement && element.videoWidth > 0
  // Without a source the web view stops loading the file.
  element.removeAttribute('src')
  element.load()
  return hasLoaded && (kind === 'audio' || hasPicture)
}
