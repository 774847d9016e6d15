import { normaliseMediaUrl } from '../media/media-address'
import type { Call, RouteGroup } from '../records/family'
import { notFound } from '../refusal'

/** Gives a stored file out to be saved, under a name for people. */
export const mediaDownloads: RouteGroup = {
  routes: [{ method: 'GET', path: '/media/download', runAsync: async (call) => sendDownload(call) }],
}

function sendDownload({ store, query, reply }: Call) {
  // The address only says which stored file is meant. It never becomes a path, nor is it fetched.
  const row = store.database
    .sql(
      `SELECT url, name FROM media_assets WHERE user_id = @user AND url = @url
       UNION ALL SELECT url, 'archive.zip' FROM media_exports WHERE user_id = @user AND url = @url`,
    )
    .get({ user: store.userId, url: normaliseMediaUrl(query.url ?? '') })
  if (!row) throw notFound('file')
  const name = fileName(query.filename || (row.name as string))
  return reply
    .header(
      'content-disposition',
      `attachment; filename="${asciiOnly(name)}"; filename*=UTF-8''${encoded(name)}`,
    )
    .sendFile((row.url as string).slice(1))
}

const fileName = (name: string) => name.replace(/[\p{Cc}/\\]+/gu, '-').slice(0, 200) || 'file'
const asciiOnly = (name: string) => name.replace(/[^ -~]|["%]/g, '_')
const encoded = (name: string) =>
  encodeURIComponent(name).replace(/['()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)
