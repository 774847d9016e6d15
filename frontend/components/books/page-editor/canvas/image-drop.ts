import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import { isPictureFile } from '@/frontend/lib/media/upload-rules'

/** A picture that was dropped on a panel, picture or shape. `url` is where it is stored already. */
export type ImageDrop = { file: File } | { url: string }

const storedPicture = /^\/(images|inbox|temp)\/(?!.*\.(mp4|webm|mov|avi|mp3|wav|m4a|ogg|flac)$)./i

/** Nothing when no picture was dropped: any other text or address would take the place of the one that is there. */
export function readImageDrop(dropped: Pick<DataTransfer, 'files' | 'getData'>): ImageDrop | undefined {
  const address = (dropped.getData('text/uri-list') || dropped.getData('text/plain')).trim()
  // What is dragged from within the window comes with the window's own origin, which means nothing elsewhere.
  const within = address.startsWith(`${location.origin}/`) ? address.slice(location.origin.length) : address
  const url = toStoredMediaPath(within)
  if (storedPicture.test(url)) return { url }
  const [file] = dropped.files
  return file && isPictureFile(file) ? { file } : undefined
}
