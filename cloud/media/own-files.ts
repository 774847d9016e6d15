import { existsSync } from 'node:fs'
import { Readable } from 'node:stream'
import { text } from '@/frontend/lib/language/text'
import { measureFilm, measurePicture } from '../artists/describe-media'
import { storageKey } from '../records/media-address'
import type { MediaFolder } from '../records/media-folder'
import { Refusal } from '../records/refusal'
import type { Errand } from '../requests/family'

type Caller = Pick<Errand, 'media' | 'store' | 'user'>

const inline = /^data:[a-z]+\/([a-z\d]+)[\w.+-]*;base64,/i

const gone = () => new Refusal(422, text('A chosen file is gone. Choose another one.'))

/**
 * The storage key of a person's own file, whatever form of its address they send. Nothing is ever fetched: an
 * address could lead to anything that this machine reaches.
 */
export async function ownFile({ media, user }: Caller, address: string): Promise<string> {
  const [start, extension = ''] = inline.exec(address) ?? []
  if (start) {
    const content = Readable.from([Buffer.from(address.slice(start.length), 'base64')])
    return (await media.save(content, { prefix: 'temp', userId: user.id, extension })).key
  }
  const key = storageKey(address)
  if (!key) throw new Refusal(422, text('Files from elsewhere can’t be used. Upload the file first.'))
  const path = media.pathOf(key, user.id)
  if (!path || !existsSync(path)) throw gone()
  return key
}

/** Where a file lies that was there when the work was asked for. */
export function pathOfOwnFile(
  { media, store }: { media: MediaFolder; store: { userId: string } },
  key: string,
): string {
  const path = media.pathOf(key, store.userId)
  if (!path || !existsSync(path)) throw gone()
  return path
}

/** The same for a picture, with its size as it is shown. */
export async function ownPicture(
  call: Caller,
  address: string,
): Promise<{ key: string; width: number; height: number }> {
  const key = await ownFile(call, address)
  const size = await measurePicture(pathOfOwnFile(call, key))
  if (!size) throw new Refusal(422, text('A chosen file can’t be read as a picture. Choose another one.'))
  return { key, ...size }
}

export interface OwnFilm {
  key: string
  /** In seconds. */
  duration: number
  width: number
  height: number
}

/** The same for a film, with its size and length. */
export async function ownFilm(call: Caller, address: string): Promise<OwnFilm> {
  const key = await ownFile(call, address)
  const { duration, width, height } = await measureFilm(pathOfOwnFile(call, key))
  if (!duration || !width || !height) {
    throw new Refusal(422, text('A chosen file can’t be read as a video. Choose another one.'))
  }
  return { key, duration, width, height }
}

/** The same for a sound, which may be that of a film. */
export async function ownSound(call: Caller, address: string): Promise<string> {
  const key = await ownFile(call, address)
  const { hasSound } = await measureFilm(pathOfOwnFile(call, key))
  if (!hasSound) throw new Refusal(422, text('A chosen file holds no sound. Choose another one.'))
  return key
}
