import { catalogueFile } from '../media/catalogue-file'
import { addToGallery, findEntity } from '../media/entity-media'
import { receiveUpload } from '../media/receive-upload'
import { deleteAsset, findAssetByUrl, removeAddress, type StoredAsset } from '../media/stored-assets'
import { settleAsset } from '../records/media-links'
import { notFound, Refusal } from '../records/refusal'
import type { Store } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { inProject } from '../requests/in-project'

const sceneMedia = inProject('scenes/:scene/media')

/** Files that people add to their worlds. An upload stands in its entity's gallery at once. */
export const uploads: RouteGroup = {
  routes: [
    { method: 'POST', path: '/upload', runAsync: (call) => takeFile(call, fileForEntity) },
    // What is only worked with lasts a day.
    { method: 'POST', path: '/upload-temp', runAsync: takeTemporaryFile },
    { method: 'POST', path: sceneMedia, runAsync: (call) => takeFile(call, fileForScene) },
    {
      method: 'DELETE',
      path: '/upload',
      run: ({ store, body }) => deleteFile(store, body.filePath ?? body.imageUrl),
    },
    { method: 'DELETE', path: sceneMedia, run: ({ store, body }) => deleteFile(store, body.file_path) },
  ],
}

type Filing = (asset: StoredAsset, form: Record<string, string>, call: Call) => void

async function takeFile(call: Call, fileAsset: Filing) {
  const { store } = call
  const { file, fileName, fields: form } = await receiveUpload(call)
  const parent = form.parent_media_url && findAssetByUrl(store, form.parent_media_url)
  const origin = {
    name: fileName,
    source: form.source || 'uploaded',
    parentId: parent ? parent.id : undefined,
  }
  const { id, url, summary } = await catalogueFile(call, file, origin, (asset) =>
    fileAsset(asset, form, call),
  )
  return { media_id: id, url, file_path: url, thumbnail_url: summary.thumbnail_url }
}

async function takeTemporaryFile(call: Call) {
  const { file } = await receiveUpload(call, 'temp')
  return { url: `/${file.key}` }
}

const fileForEntity: Filing = (asset, { entityType = '', entityId, universeId }, { store }) => {
  if (entityType.endsWith('final_cut')) {
    // A finished film shows among its movie's final cuts, not in a gallery.
    settleAsset(store.database, asset, findEntity(store, 'project', entityId, universeId))
    return
  }
  addToGallery(store, findEntity(store, entityType, entityId, universeId), asset.summary.type, asset.url)
}

const fileForScene: Filing = (asset, { target }, { store, record }) => {
  // The scene may have changed, or gone, while the file arrived.
  const scene = findEntity(store, 'scene', record.id)
  addToGallery(store, scene, asset.summary.type, asset.url, target === 'gallery' ? 'gallery' : 'storyboard')
}

function deleteFile(store: Store, address: unknown): void {
  if (typeof address !== 'string') throw new Refusal(400, 'Choose a file first.')
  const asset = findAssetByUrl(store, address)
  if (asset) deleteAsset(store, asset)
  // Galleries may also name files that were never stored here.
  else if (!removeAddress(store, address)) throw notFound('file')
}
