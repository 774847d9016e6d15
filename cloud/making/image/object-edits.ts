/*
 * Starts an object edit and later shows its result. The POST answers with the id of a generation
 * while the picture is still to come; the preview route takes that id and sends the stored file
 * once there is a result address.
 */
import { storageKey } from '@/cloud/records/media-address'
import { notFound } from '@/cloud/records/refusal'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { requireGeneration } from '../generations/generation-history'
import { startGeneration } from '../generations/run-generation'
import { objectEditing } from './object-editing'

/** Changes single objects of pictures. */
export const objectEdits: RouteGroup = {
  routes: [
    { method: 'POST', path: '/ai/object-edit', runAsync: startObjectEdit },
    {
      method: 'GET',
      path: '/ai/object-edit/:generation/preview',
      runAsync: async (call) => showPreview(call),
    },
  ],
}

async function startObjectEdit(call: Call) {
  const { id } = await startGeneration(call, objectEditing)
  return { status: 'generating', generationId: id, requestId: id }
}

/** The picture in the size of its source. Lists get smaller ones from its address. */
function showPreview({ store, media, params, reply }: Call) {
  const { operation, result_url: url } = requireGeneration(store, params.generation ?? '')
  // Generations of other operations and those without a result yet get no key, and so end in the
  // same 404 as a file that isn't found for this user.
  const key = operation === objectEditing.operation && url ? storageKey(url) : undefined
  if (!key || !media.pathOf(key, store.userId)) throw notFound('preview')
  return reply.sendFile(key)
}
