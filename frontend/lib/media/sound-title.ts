import type { MediaAsset } from './media-asset'

/** What a sound is called after its file name, or nothing where that is a number or a code. */
export function soundTitleFromUrl(url: string): string | undefined {
  try {
    return titleOf(
      decodeURIComponent(new URL(url, 'https://sounds.invalid').pathname.split('/').at(-1) ?? ''),
    )
  } catch {
    return undefined
  }
}

/** Services may store a sound under a name of their own. */
export const soundTitle = ({ name, canonical_url }: Pick<MediaAsset, 'name' | 'canonical_url'>) =>
  name ? titleOf(name) : soundTitleFromUrl(canonical_url)

function titleOf(fileName: string): string | undefined {
  const title = fileName
    .replace(/\.[a-z0-9]{2,4}$/i, '')
    .replace(/[-_]+/g, ' ')
    .trim()
  const isCode = /^[a-z0-9]{16,}$/i.test(title.replaceAll(' ', '')) || /\d{10}/.test(title)
  return title && !isCode ? title.charAt(0).toUpperCase() + title.slice(1) : undefined
}
