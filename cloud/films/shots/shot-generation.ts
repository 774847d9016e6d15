/*
 * Makes new takes of a shot, or tells beforehand what would be sent and what it would cost. Both
 * ways choose the generator by the medium asked for. Starting answers with the id of an operation,
 * by which the progress can be followed.
 */
import { startGeneration } from '@/cloud/making/generations/run-generation'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import type { ShotGenerationPreview } from '@/frontend/lib/films/shots/shot-generation'
import { clipGeneration, frameGeneration } from '../takes/take-generation'
import { composeShotRequest } from './shot-request'
import { sceneOfShot } from './stored-shots'

const path = '/universes/:universe/movies/:movie/shots/:shot/generate'

/** New takes of a shot, made by all that is stored of it. */
export const shotGeneration: RouteGroup = {
  routes: [
    { method: 'POST', path: `${path}/preview`, answer: 'envelope', runAsync: preview },
    { method: 'POST', path, answer: 'envelope', runAsync: start },
  ],
}

/** What can't be made is refused here already. */
async function preview(call: Call): Promise<ShotGenerationPreview> {
  const { preview } = composeShotRequest(call.record, call.body, call.store)
  // The price comes from the generator's order, not from the composed request.
  const { price } = await generatorFor(call).order(call)
  return { ...preview, max_cost: price }
}

async function start(call: Call) {
  // The generation is filed under the scene that the shot belongs to, not under the shot itself.
  const { id } = await startGeneration<unknown>(call, generatorFor(call), {
    universeId: call.within('universe').id,
    projectId: call.within('movie').id,
    entityType: 'scene',
    entityId: sceneOfShot(call.record, call.store).id,
  })
  return { operation_id: id }
}

/**
 * Whatever isn't video counts as a frame, a missing medium included.
 */
const generatorFor = ({ body }: Call) => (body.media_type === 'video' ? clipGeneration : frameGeneration)
