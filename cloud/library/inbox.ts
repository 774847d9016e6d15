/*
 * Takes in files before they have a place, lists them, and deletes or promotes them. An upload is
 * received first and catalogued second, and its id then names it in the other routes. Deletion and
 * promotion both look the file up through the same check, so they reach it only while it has no
 * universe.
 */
import { catalogueFile } from '../media/catalogue-file'
import { addToGallery, coverField, findEntity, setEntityMedium } from '../media/entity-media'
import { receiveUpload } from '../media/receive-upload'
import { deleteAsset, requireAsset, type StoredAsset } from '../media/stored-assets'
import { notFound } from '../records/refusal'
import type { Call, RouteGroup } from '../requests/family'

/** Files that belong to no universe yet. Whatever uses one takes it out. */
export const inbox: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/inbox',
      // The database writes the answer: thousands of files pass through unread.
      run({ store, reply }) {
        // The query yields finished JSON as bytes, so the content type has to be named here. With
        // no rows group_concat gives null, which ifnull turns into an empty text: the answer is
        // then {"items":[]}.
        reply.type('application/json; charset=utf-8')
        return store.database
          .sql(
            `SELECT CAST('{"items":[' || ifnull(group_concat(item), '') || ']}' AS BLOB) AS list FROM (
               SELECT json_set(summary, '$.name', name) AS item
               FROM shown_assets WHERE user_id = ? AND universe_id IS NULL ORDER BY serial DESC
             )`,
          )
          .get(store.userId)?.list
      },
    },
    { method: 'POST', path: '/inbox', runAsync: takeFile },
    { method: 'DELETE', path: '/inbox/:asset', run: (call) => deleteAsset(call.store, named(call)) },
    { method: 'POST', path: '/inbox/:asset/promote', run: promote },
  ],
}

async function takeFile(call: Call) {
  const { file, fileName } = await receiveUpload(call)
  const { id, url, summary } = await catalogueFile(call, file, { name: fileName, source: 'uploaded' })
  return { media_id: id, url, thumbnail_url: summary.thumbnail_url }
}

function named({ store, params }: Call): StoredAsset {
  const asset = requireAsset(store, params.asset)
  // A file that has a universe is answered as not found, even though it exists.
  if (asset.universeId) throw notFound('inbox item')
  return asset
}

function promote(call: Call) {
  const { store, body } = call
  const asset = named(call)
  const entity = findEntity(store, body.entity_type, body.entity_id, body.universe_id)
  // Only a literal true chooses the profile; the text 'true' leads to the gallery.
  if (body.as_profile === true) setEntityMedium(store, entity, asset, coverField(asset.summary.type))
  else {
    const target = body.scene_target === 'storyboard' ? 'storyboard' : 'gallery'
    addToGallery(store, entity, asset.summary.type, asset.url, target)
  }
  return { url: asset.url }
}
