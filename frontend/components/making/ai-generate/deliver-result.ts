import { queryClient } from '@/frontend/lib/cache/query-client'
import type {
  GenerationRequest,
  GenerationResult,
} from '@/frontend/lib/making/generations/generation-request'
import { toGeneratedMedia } from '@/frontend/lib/making/generations/to-generated-media'
import { addEntityGalleryMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import type { DialogType } from './studio-choice'

export type TakeOver = (value: string) => void | Promise<void>

/** A page that asked for pictures can't store the clip that its dialog has made of one. */
export const goesToPage = (buttonType: DialogType, request: GenerationRequest) =>
  buttonType !== 'image' || request.type !== 'video'

/**
 * Hands a result to the page of its button. What one page call can't store must not keep the others back: all of it
 * is paid. Gives the first failure.
 */
export async function deliverResult(
  buttonType: DialogType,
  request: GenerationRequest,
  result: GenerationResult,
  takeOver: TakeOver,
): Promise<Error | undefined> {
  if (!goesToPage(buttonType, request)) return attempt(() => fileClip(request, result))
  const failures = []
  for (const value of valuesFor(buttonType, request, result)) {
    failures.push(await attempt(() => takeOver(value)))
  }
  return failures.find((failure) => failure !== undefined)
}

/** Every picture, or the one thing that was made. */
function valuesFor(buttonType: DialogType, request: GenerationRequest, result: GenerationResult): string[] {
  const pictures = buttonType === 'image' ? toGeneratedMedia(request.type, result) : undefined
  const { url, audioUrl, audio_url, videoUrl, video_url, text, previewUrl, voiceId } = result
  const made = [url, audioUrl, audio_url, videoUrl, video_url, text, previewUrl, voiceId].find(Boolean)
  return pictures?.urls ?? (made ? [made] : [])
}

/** The clip goes into the entity's own gallery. */
async function fileClip(
  { entityType, entityId, universeId, projectId }: GenerationRequest,
  result: GenerationResult,
) {
  const [url] = toGeneratedMedia('video', result)?.urls ?? []
  if (!url || !entityType || !entityId || !universeId) return
  const target = { entityType, entityId, universeId, projectId }
  await addEntityGalleryMedia(target, 'video', url)
  await invalidateEntityMedia(queryClient, entityType, universeId, entityId)
}

export async function attempt(step: () => void | Promise<void>): Promise<Error | undefined> {
  try {
    await step()
    return undefined
  } catch (failure) {
    return failure instanceof Error ? failure : new Error(String(failure))
  }
}
