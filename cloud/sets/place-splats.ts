import { text } from '@/frontend/lib/language/text'
import { findEntity } from '../media/entity-media'
import { Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Call, RouteGroup } from '../requests/family'

/** Worlds that were made elsewhere can only be fetched by the service that has an account there. */
export const placeSplats: RouteGroup = {
  routes: [{ method: 'POST', path: '/ai/import-place-splat', run: importPlaceSplat }],
}

/** Alone, or at the end of the address of the world's page. */
const worldId = /^(?:https?:\/\/\S+\/)?[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}\/?(?:[?#]\S*)?$/i

function importPlaceSplat({ store, body }: Call): never {
  findEntity(store, 'place', body.entityId, body.universeId)
  if (!worldId.test(sentText(body.worldId))) {
    throw new Refusal(400, text('This is neither a world ID nor the address of a world.'))
  }
  throw new Refusal(503, text('Worlds can only be imported with an account of the online service.'))
}
