import { isRecord } from '@/frontend/lib/values/json-record'
import { findText } from '@/frontend/lib/values/stored-record'
import { collectActionMediaUrls, isPictureAddress } from '../texts/media-addresses'
import type { AgentAction, AgentMedia, AgentMessage } from './agent-records'

/** What a finished generation has made. */
export function mediaFromOperationResult(kind: string, result: unknown): AgentMedia | undefined {
  if (!isRecord(result)) return undefined
  const listed = (Array.isArray(result.urls) ? result.urls : []).flatMap((url) => findText(url) ?? [])
  const single = findText(result.url) ?? findText(result.result_url)
  const urls = listed.length > 0 || !single ? listed : [single]
  const [url] = urls
  if (!url) return undefined
  if (kind === 'image') return { type: 'image', urls }
  if (kind === 'video' || kind === 'audio') return { type: kind, url }
  if (kind === 'splat') return { type: 'splat', url, urls }
  return kind === 'model_3d' || kind === 'glb' ? { type: 'glb', url, urls } : undefined
}

/** The medium that a generation makes: as its result says, else as it was ordered. */
export const mediumOf = (entity: string, data: unknown): string =>
  (isRecord(data) && findText(data.media_type)) || entity || 'image'

/** What these steps have made, each in its own medium. */
export function finishedMedia(actions: readonly AgentAction[]): AgentMedia[] {
  return actions
    .filter(({ type, success, data }) => type === 'generate' && success === true && isFinished(data))
    .flatMap(({ entity, data }) => mediaFromOperationResult(mediumOf(entity, data), data) ?? [])
}

/** The pictures that these steps name. Those of clips, sounds and models are only what they are made from. */
export function namedPictures(actions: readonly AgentAction[]): string[] {
  const ofPictures = actions.filter(
    ({ type, entity, data }) => type !== 'generate' || mediumOf(entity, data) === 'image',
  )
  return collectActionMediaUrls(ofPictures).filter(isPictureAddress)
}

/** What a reply shows of its steps: its pictures, else the first thing of another kind. */
export function replyMediaFromActions(actions: readonly AgentAction[]): AgentMedia | undefined {
  const made = finishedMedia(actions)
  const pictures = made.flatMap((media) => (media.type === 'image' ? media.urls : []))
  if (pictures.length > 0) return { type: 'image', urls: [...new Set(pictures)] }
  if (made[0]) return made[0]
  const urls = namedPictures(actions)
  return urls.length > 0 ? { type: 'image', urls } : undefined
}

const isFinished = (data: unknown) => {
  const status = isRecord(data) ? (findText(data.status)?.toLowerCase() ?? '') : undefined
  return status === '' || status === 'succeeded'
}

/** Joins a reply that holds nothing but media with the one before it. */
export function mergeMediaOnlyReplies(messages: readonly AgentMessage[]): AgentMessage[] {
  const merged: AgentMessage[] = []
  for (const message of messages) {
    const before = merged.at(-1)
    const isOnlyMedia = message.media && !message.content?.trim() && !message.actions?.length
    if (before?.role === 'assistant' && message.role === 'assistant' && isOnlyMedia) {
      const modelsUsed = [...new Set([...(before.modelsUsed ?? []), ...(message.modelsUsed ?? [])])]
      merged[merged.length - 1] = {
        ...before,
        media: message.media,
        ...(modelsUsed.length > 0 && { modelsUsed }),
      }
    } else merged.push(message)
  }
  return merged
}
