import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { isRecord } from '@/frontend/lib/values/json-record'
import { dedupeMediaUrls, findTextMediaUrls, isPictureAddress } from '../texts/media-addresses'
import type { AgentAction } from './agent-records'
import { finishedMedia, mediaFromOperationResult, namedPictures } from './reply-media'

export interface MessageMedia {
  /** What they are called together. */
  name?: string
  images: string[]
  /** Clips, sounds and 3D media. */
  others: { type: 'video' | 'audio' | 'glb' | 'splat'; url: string }[]
}

/** The media of a message and of its steps. Pictures that are merely named count where there are no other media. */
export function messageMedia(
  stored: unknown,
  actions: readonly AgentAction[],
  content: string,
): MessageMedia {
  const { type, name, ...own } = isRecord(stored) ? stored : {}
  const sent = typeof type === 'string' ? mediaFromOperationResult(type, own) : undefined
  const images: string[] = []
  const others = new Map<string, MessageMedia['others'][number]>()
  for (const media of [...(sent ? [sent] : []), ...finishedMedia(actions)]) {
    const urls = ('urls' in media ? media.urls : [media.url]).map(normalizeMediaUrl)
    if (media.type === 'image') images.push(...urls)
    else for (const url of urls) others.set(url, { type: media.type, url })
  }
  if (others.size === 0)
    images.push(...namedPictures(actions), ...findTextMediaUrls(content).filter(isPictureAddress))
  return {
    ...(typeof name === 'string' && name && { name }),
    images: dedupeMediaUrls(images).map(normalizeMediaUrl),
    others: [...others.values()],
  }
}
