import { normalizeMediaUrl } from './media-urls'

/** Whether two addresses lead to one file, whichever form and version they have. */
export function sameMediaUrl(one: string | undefined, other: string | undefined): boolean {
  const file = fileAt(one)
  return file !== '' && file === fileAt(other)
}

function fileAt(address: string | undefined): string {
  const normalized = normalizeMediaUrl(address)
  if (!normalized || !URL.canParse(normalized, location.origin)) return normalized
  const url = new URL(normalized, location.origin)
  url.searchParams.delete('v')
  url.hash = ''
  return url.href
}
