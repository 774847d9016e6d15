import type { KlingElement } from '@/frontend/lib/making/generation-settings/video-settings'

/** Addresses as they are sent: without blanks, and nothing for an empty list. */
export const filledUrls = (addresses: readonly string[] = []) =>
  addresses.map((address) => address.trim()).filter(Boolean)

export const listOrNone = <Entry>(entries: Entry[]) => (entries.length > 0 ? entries : undefined)

/** An element without its picture or video is left out. */
export function buildKlingElementPayload(element: KlingElement) {
  const voice_id = element.voice_id?.trim() || undefined
  if (element.kind === 'video') {
    const video_url = element.video_url?.trim()
    return video_url ? { video_url, voice_id } : undefined
  }
  const frontal_image_url = element.frontal_image_url?.trim()
  const reference_image_urls = listOrNone(filledUrls(element.reference_image_urls))
  return frontal_image_url ? { frontal_image_url, reference_image_urls, voice_id } : undefined
}
