export type GalleryMediaType = 'image' | 'video' | 'audio'

/** The first is what a file without a known ending becomes. */
const endings: Partial<Record<string, string[]>> = {
  image: ['png', 'jpg', 'jpeg', 'webp', 'gif', 'avif', 'svg', 'bmp', 'ico'],
  video: ['mp4', 'mov', 'webm', 'm4v', 'mkv'],
  audio: ['mp3', 'wav', 'm4a', 'aac', 'ogg', 'opus', 'flac'],
}

/** What a file field takes. */
export function acceptForMediaType(mediaType: string): string {
  return endings[mediaType] ? `${mediaType}/*` : '*/*'
}

/** The ending under which a medium is downloaded, without the dot. */
export function mediaFileExtension(mediaType: string, address: string): string {
  const known = endings[mediaType]
  if (!known) return 'file'
  const ending =
    address
      .replace(/[?#].*/s, '')
      .split(/[/.]/)
      .at(-1)
      ?.toLowerCase() ?? ''
  return known.includes(ending) ? ending : (known[0] ?? 'file')
}
