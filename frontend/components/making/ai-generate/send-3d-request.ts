/*
 * Decides whether a request makes a 3D model for a gallery, and sends it if so. model3DOwner comes
 * first, and the owner it finds is handed to send3DRequest. That one waits for the model,
 * refreshes the cached data that shows it, and then offers the address to the caller.
 */
import { queryClient } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import {
  generate3DModel,
  generate3DModelForInbox,
  invalidate3DQueries,
} from '@/frontend/lib/making/generations/model-3d-request'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import { attempt, type TakeOver } from './deliver-result'
import type { DeliveredResult } from './use-generation-takes'

interface Model3DOwner {
  entityType: string
  entityId: string
  universeId: string
}

/** Whose 3D gallery the result of a request goes into, if it asks for a 3D model. */
export function model3DOwner(request: GenerationRequest): Model3DOwner | undefined {
  const { type, purpose, entityType, entityId, universeId = '' } = request
  if (type !== 'image' || purpose !== 'gallery_3d' || !entityType || !entityId) return undefined
  // An inbox item needs no universe, while a character or item does. A 'place' gives undefined
  // even with a universe, and the request is then not treated as a 3D one.
  const isOwner = entityType === 'inbox' || (universeId && ['character', 'item'].includes(entityType))
  return isOwner ? { entityType, entityId, universeId } : undefined
}

/** The service puts a 3D model into its owner's gallery by itself, so only what shows it has to learn of it. */
export async function send3DRequest(
  request: GenerationRequest,
  { entityType, entityId, universeId }: Model3DOwner,
  onModelGenerated?: TakeOver,
): Promise<DeliveredResult> {
  const isInbox = entityType === 'inbox'
  const result = isInbox
    ? await generate3DModelForInbox(request, entityId)
    : await generate3DModel(request, entityType, entityId, universeId)
  // Reached once the model is made; a request that throws skips this and everything after it.
  rereadSpending()
  if (isInbox) await queryClient.invalidateQueries({ queryKey: ['inbox'] })
  else {
    await invalidate3DQueries(queryClient, universeId)
    await invalidateEntityMedia(queryClient, entityType, universeId, entityId)
  }
  const url = result.url?.trim()
  // A failure in the callback doesn't reject the request, since the model exists by then: the
  // result is returned with a deliveryError added. A blank address skips the callback.
  const failure = url ? await attempt(() => onModelGenerated?.(url)) : undefined
  return failure ? { ...result, deliveryError: humanizeError(failure) } : result
}
