import type { MediaAsset } from './media-asset'

const endings: Record<string, string> = { image: 'png', video: 'mp4' }

/** The name under which an asset is downloaded from a list with this title. */
export function assetFileName(
  title: string,
  { id, type, canonical_url }: Pick<MediaAsset, 'id' | 'type' | 'canonical_url'>,
): string {
  const stored = /\.([^./]+)$/.exec(canonical_url.replace(/\?.*/s, ''))?.[1]
  const ending = stored?.toLowerCase() ?? endings[type] ?? 'bin'
  return `${title.toLowerCase().replaceAll(/\s+/g, '-')}-${id.slice(0, 8)}.${ending}`
}
