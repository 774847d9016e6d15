/*
 * Lists the models that can be put in a set and suggests where they could stand. The list is a
 * single query over a universe's records and their media links. A suggestion stores nothing here:
 * the request is read, gaps are filled with defaults, and placeModels does the rest.
 */
import { parseStageCamera, usualStageCamera } from '@/frontend/lib/sets/stages/stage-camera'
import { notFound, Refusal } from '../records/refusal'
import { sentRecord, sentText } from '../records/sent-values'
import type { Call, RouteGroup } from '../requests/family'
import { placeModels } from './place-models'

/** What can stand in a set, and where it is to stand. */
export const stageModels: RouteGroup = {
  routes: [
    { method: 'GET', path: '/universes/:universe/playground/glb-catalog', run: listModels },
    { method: 'POST', path: '/ai/stage/infer-layout', run: suggestPlaces },
    // Sets of an earlier service are only kept by the online one.
    { method: 'GET', path: '/ai/stage/legacy-worlds', run: () => ({ entries: [] }) },
    {
      method: 'POST',
      path: '/ai/stage/legacy-worlds',
      run: () => {
        throw notFound('set')
      },
    },
  ],
}

/** The models of a universe's characters, then those of its items. */
function listModels({ store, record: universe }: Call) {
  // Gives one row for each model, so an entity with two models comes twice and one with none is
  // left out. The LEFT JOIN keeps models whose owner has no profile image; their thumbnail is null
  // unless the entry has its own. Characters come first because the kinds are sorted by name.
  return store.database
    .sql(
      `SELECT owner.kind AS entity_type, owner.id AS entity_id, owner.data ->> 'name' AS entity_name,
         ifnull(model.entry ->> 'id', model.url) AS entry_id, model.url AS glb_url,
         ifnull(model.entry ->> 'thumbnail_url', cover.url) AS thumbnail_url
       FROM records AS owner
         JOIN media_links AS model ON model.owner_id = owner.id AND model.field = 'gallery_3d'
         LEFT JOIN media_links AS cover ON cover.owner_id = owner.id AND cover.field = 'profile_image'
       WHERE owner.universe_id = ? AND owner.kind IN ('character', 'item') AND owner.user_id = ?
         AND model.url LIKE '/models/%'
       ORDER BY owner.kind, owner.position, model.position`,
    )
    .all(universe.id, store.userId)
}

/** Each of its sentences is searched for each model. */
const longestPrompt = 4000

function suggestPlaces({ body }: Call) {
  const viewport = sentRecord(body.viewport)
  const [width, height] = [Number(viewport.width), Number(viewport.height)]
  // Written as a negation because a missing size becomes NaN. NaN > 0 is false, so it is refused
  // here, whereas a test for width <= 0 would let it through.
  if (!(width > 0 && height > 0)) throw new Refusal(422, 'Say how large the picture is.')
  const sent: unknown[] = Array.isArray(body.assetsToPlace) ? body.assetsToPlace : []
  const models = sent.map(sentRecord).map((asset) => ({
    id: sentText(asset.entityId),
    name: sentText(asset.entityName),
    kind: asset.entityType === 'item' ? ('item' as const) : ('character' as const),
  }))
  // A camera that can't be read is replaced as a whole, while one that only lacks its angle keeps
  // its place and gets 50.
  const { position, target, fov = 50 } = parseStageCamera(body.camera) ?? usualStageCamera
  const view = { position, target, fov, width, height }
  return { suggestion: placeModels(models, sentText(body.prompt).slice(0, longestPrompt), view) }
}
