import { isRecord } from '@/frontend/lib/values/json-record'
import type { AgentAction } from '../chat/agent-records'

const singleFields = [
  'profile_image',
  'profileImage',
  'reference_image',
  'referenceImage',
  'url',
  'result_url',
  'image_url',
]
const listFields = ['gallery_images', 'galleryImages', 'urls', 'image_urls', 'imageUrls', 'result_urls']

/** A path of stored media, or the address of a picture anywhere. */
const writtenAddresses =
  /(?<=^|[\s=,|])(?:\/(?:images|api\/media)\/[^\s,|]*|https?:\/\/[^\s,|]*\.(?:png|jpe?g|webp|gif)(?:\?[^\s,|]*)?(?![^\s,|]))/gi

const otherMedia =
  /\.(?:mp4|webm|mov|avi|mp3|wav|m4a|ogg|flac|glb|gltf|ply|spz|splat)$|\/(?:videos|audios|models|splats)\//

/** Whether an address can lead to a picture, as far as it tells. */
export const isPictureAddress = (address: string) => !otherMedia.test(mediaIdentityKey(address))

/** Two addresses of one picture have the same key. */
export function mediaIdentityKey(address: unknown): string {
  if (typeof address !== 'string' || !address.trim()) return ''
  const written = address.trim()
  const isAbsolute = /^https?:\/\//.test(written)
  if (isAbsolute && !URL.canParse(written)) return written.toLowerCase()
  const [path = ''] = (isAbsolute ? new URL(written).pathname : written).split(/[?#]/)
  return path.slice(Math.max(0, path.indexOf('/images/'))).toLowerCase()
}

export function dedupeMediaUrls(addresses: readonly unknown[]): string[] {
  const found = new Map<string, string>()
  for (const address of addresses) {
    const written = typeof address === 'string' ? address.trim() : ''
    const key = mediaIdentityKey(written) || written
    if (written && !found.has(key)) found.set(key, written)
  }
  return [...found.values()]
}

/** The addresses in the usual fields of what a step has returned. */
export function collectDataMediaUrls(data: unknown): string[] {
  if (!isRecord(data)) return []
  const lists = listFields.map((field) => data[field]).filter((list) => Array.isArray(list))
  return dedupeMediaUrls([...singleFields.map((field) => data[field]), ...lists.flat()])
}

export function findTextMediaUrls(text: string): string[] {
  return dedupeMediaUrls(text.match(writtenAddresses) ?? [])
}

/** The addresses of all steps that didn't fail. */
export function collectActionMediaUrls(actions: readonly AgentAction[]): string[] {
  return dedupeMediaUrls(
    actions
      .filter(({ success }) => success !== false)
      .flatMap(({ data, message }) => [...collectDataMediaUrls(data), ...findTextMediaUrls(message ?? '')]),
  )
}
