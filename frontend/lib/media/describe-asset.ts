import type { MediaAsset } from './media-asset'

/** What tells an asset from others of its type, for whoever can't see them. */
export function describeAsset({ name, tags, created_at: time = '' }: MediaAsset, language: string): string {
  const date = new Date(time)
  const made = Number.isNaN(date.getTime())
    ? ''
    : date.toLocaleString(language, { dateStyle: 'medium', timeStyle: 'medium' })
  return [name, ...(tags ?? []), made].filter(Boolean).join(', ')
}
