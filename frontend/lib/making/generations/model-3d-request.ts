import type { QueryClient } from '@tanstack/react-query'
import { changeRecord } from '@/frontend/lib/api/record-request'
import { listQueryKeyForEntity } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import { PIXAL3D_MODEL } from '@/frontend/lib/making/models/models-3d'
import { requestBuildSet } from '@/frontend/lib/sets/building/build-set-request'
import { parseRecord } from '@/frontend/lib/values/json-record'
import type { GenerationRequest, GenerationResult } from './generation-request'
import { isLostOnTheWay, lostAnswerMessage } from './lost-answer'
import { build3DSettings } from './model-3d-settings'
import { orderGeneration } from './order-once'
import { get3DSourceImageUrl } from './source-3d'

const path3D = '/api/ai/generate-3d-model'

/** Names the making of an entity's models, so that its gallery knows of it also when it was left meanwhile. */
export const model3DMaking = (entityId?: string) => ['make-3d-model', entityId]

/**
 * Has a 3D model made, which the service puts into the entity's own 3D gallery. That of a place is a set, which the
 * person builds and chooses.
 */
export async function generate3DModel(
  request: GenerationRequest,
  entityType: string,
  entityId: string,
  universeId: string,
): Promise<GenerationResult> {
  if (request.type !== 'image') throw new Error(text('3D generation requires image-mode settings.'))
  const imageUrl = get3DSourceImageUrl(request.settings)
  if (entityType === 'place') {
    const place = { universe_id: universeId, entity_type: 'place' as const, entity_id: entityId }
    return { url: await requestBuildSet(place, request.prompt, imageUrl) }
  }
  if (!imageUrl) throw new Error(text('Choose or paste a source image before generating a 3D model.'))
  const model = request.settings.model.trim() || PIXAL3D_MODEL
  const settings = build3DSettings(model, request.settings)
  const result_places = { galleries: [entityId] }
  const order = { entityType, entityId, universeId, imageUrl, model, settings, result_places }
  return orderGeneration([path3D, order], (key) =>
    changeRecord<GenerationResult>(path3D, {
      method: 'POST',
      body: { ...order, idempotency_key: key },
      failure: readGenerationErrorText,
    }),
  )
}

export const generate3DModelForInbox = (request: GenerationRequest, inboxId: string) =>
  generate3DModel(request, 'inbox', inboxId, '')

/** What the service says of a failure, in a record or as plain text. */
export async function readGenerationErrorText(answer: Response): Promise<string> {
  if (isLostOnTheWay(answer.status)) return lostAnswerMessage
  const body = (await answer.text()).trim()
  if (body && !body.startsWith('{')) return body
  const { error, errorId } = parseRecord(body)
  const said = typeof error === 'string' && error ? error : text('Generation failed')
  return typeof errorId === 'string' && errorId ? `${said} (${errorId})` : said
}

/** Has the lists read again that show which entities have a 3D model. */
export async function invalidate3DQueries(client: QueryClient, universeId: string): Promise<void> {
  if (!universeId) return
  const lists = ['character', 'item'].map((type) => listQueryKeyForEntity(type, universeId))
  const keys = [...lists, ['playground-glb-catalog', universeId]]
  await Promise.all(keys.map((queryKey) => client.invalidateQueries({ queryKey })))
}

/** Tells the model, and whoever reads the request later, what a 3D gallery asks for. */
export function get3DGenerationHint(scope: string, name: string): string {
  if (scope === 'inbox') {
    return `Collection board "${name}". Generated 3D is saved to your personal inbox and linked to this collection. Pick a source image from the collection browser or paste a URL.`
  }
  return scope === 'place'
    ? `Generate a place splat for ${name}. Provide a text prompt, or choose an image URL from the browser to condition the generation.`
    : `Generate a 3D model for ${name}. Select a source image URL from the browser or paste one.`
}
