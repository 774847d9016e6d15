import { findAssetByUrl } from '../media/stored-assets'
import { storageKey } from '../records/media-address'
import { notFound } from '../records/refusal'
import type { Call, RouteGroup } from '../requests/family'

/** Gives a stored file out to be saved, under a name for people. */
export const mediaDownloads: RouteGroup = {
  routes: [{ method: 'GET', path: '/media/download', runAsync: async (call) => sendDownload(call) }],
}

function sendDownload({ store, media, query, reply }: Call) {
  // The address only says which stored file is meant. It is never fetched.
  const key = storageKey(query.url ?? '')
  const asset = key && findAssetByUrl(store, key)
  // The library lists neither what is kept for a day nor printed books.
  const isUnlisted = key !== undefined && /^temp\/|\.pdf$/.test(key) && media.pathOf(key, store.userId)
  if (!key || !(asset || isUnlisted)) throw notFound('file')
  const name = fileName(query.filename || (asset ? asset.name : key.slice(key.lastIndexOf('/') + 1)))
  return (
    reply
      .header(
        'content-disposition',
        `attachment; filename="${asciiOnly(name)}"; filename*=UTF-8''${encoded(name)}`,
      )
      // As a picture, the host would read it whole, and refuse the largest.
      .type('application/octet-stream')
      .sendFile(key, { contentType: false })
  )
}

const fileName = (name: string) => name.replace(/[\p{Cc}/\\]+/gu, '-').slice(0, 200) || 'file'
const asciiOnly = (name: string) => name.replace(/[^ -~]|["%]/g, '_')
const encoded = (name: string) =>
  encodeURIComponent(name).replace(/['()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)
