import { Readable } from 'node:stream'
import { Refusal } from '../records/refusal'
import type { Call } from '../requests/family'
import { catalogueFile } from './catalogue-file'
import { prefixOf } from './receive-upload'
import { deleteAsset, type StoredAsset } from './stored-assets'

/** Where a request may carry a whole picture in place of its address. */
const carriers = ['profile_image', 'gallery_images', 'reference_image', 'image_url', 'url']
const inline = /^data:([\w.+-]+\/([\w-]+)[\w.+-]*);base64,/

/**
 * Runs a request. Pictures that it holds as `data:` addresses are first stored as files, whose addresses take
 * their place. When the request is refused, they go again.
 */
export async function withStoredPictures<Result>(call: Call, run: () => Result): Promise<Result> {
  const body = (call.request.body ?? {}) as Record<string, unknown>
  const carrying = carriers.filter((field) => [body[field]].flat().some(isInline))
  const stored: StoredAsset[] = []
  const addressOf = async (value: unknown) => {
    if (!isInline(value)) return value
    const asset = await storePicture(call, value)
    stored.push(asset)
    return asset.url
  }
  try {
    for (const field of carrying) {
      const value = body[field]
      body[field] = Array.isArray(value) ? await Promise.all(value.map(addressOf)) : await addressOf(value)
    }
    return run()
  } catch (error) {
    for (const asset of stored) deleteAsset(call.store, asset)
    throw error
  }
}

const isInline = (value: unknown): value is string => typeof value === 'string' && inline.test(value)

async function storePicture(call: Call, address: string): Promise<StoredAsset> {
  const [start = '', type = '', extension = ''] = inline.exec(address) ?? []
  const prefix = prefixOf(type, '')
  if (!prefix) throw new Refusal(415, 'Choose a picture.')
  const content = Readable.from([Buffer.from(address.slice(start.length), 'base64')])
  const file = await call.media.save(content, { prefix, userId: call.user.id, extension })
  return catalogueFile(call, file, { name: `picture.${extension}`, source: 'uploaded' })
}
