import { fileKindOf } from '@/frontend/lib/media/upload-rules'
import { describeMedia, pictureFormat } from '../artists/describe-media'
import { mediaPrefixes, type MediaPrefix, type StoredFile } from '../records/media-folder'
import { Refusal } from '../records/refusal'
import type { Call } from '../requests/family'
import { typeOfFolder } from './describe-file'

export interface Upload {
  file: StoredFile
  /** As the sender names it. Never part of a path. */
  fileName: string
  type: string
  /** The form's other fields. */
  fields: Record<string, string>
}

/**
 * Stores the one file of a multipart form while it arrives. Without a prefix its type decides where:
 * the form's fields may come only after the file.
 */
export async function receiveUpload(
  { request, media, user }: Pick<Call, 'request' | 'media' | 'user'>,
  prefix?: MediaPrefix,
): Promise<Upload> {
  if (!request.isMultipart()) throw new Refusal(415, 'Send the file as a form.')
  const fields: Record<string, string> = {}
  let upload: Omit<Upload, 'fields'> | undefined
  try {
    for await (const part of request.parts({ limits: { files: 1, fileSize: Infinity } })) {
      if (part.type === 'field') {
        fields[part.fieldname] = String(part.value)
        continue
      }
      const { filename: fileName, mimetype: type } = part
      const place = prefix ?? prefixOf(type, fileName)
      if (!place) {
        part.file.resume()
        throw new Refusal(415, 'Choose a picture, a video, a sound, a GLB model or a splat.')
      }
      const file = await media.save(part.file, { prefix: place, userId: user.id, extension: fileName })
      upload = { file, fileName, type }
      if (file.size === 0) throw new Refusal(400, 'This file is empty.')
      const kind = typeOfFolder[place] ?? fileKindOf({ name: fileName, type })
      if (kind === 'image') upload.file = await namedAsItIs(file, { media, user })
      // Nobody describes what becomes no asset, so it is looked at here.
      if (prefix && kind) await describeMedia(media.pathOf(upload.file.key, user.id) ?? '', kind)
    }
  } catch (error) {
    // Left unread, the rest of the file would hold up what comes next over the same connection.
    request.raw.resume()
    if (upload) await media.remove(upload.file.key, user.id)
    throw isNamed(error as object) ? error : new Refusal(400, 'The upload broke off. Send the file again.')
  }
  if (!upload) throw new Refusal(400, 'Choose a file.')
  return { ...upload, fields }
}

/** Browsers tell other pictures apart by their content, drawings by their name alone. */
async function namedAsItIs(file: StoredFile, { media, user }: Pick<Call, 'media' | 'user'>) {
  const format = await pictureFormat(media.pathOf(file.key, user.id) ?? '')
  const isNamedWell = !format || (format === 'svg') === file.key.endsWith('.svg')
  return isNamedWell ? file : media.renameEnding(file, format)
}

/** Whether it is a refusal already or a fault of the disk. Any other comes from a broken form, or a sender who left. */
const isNamed = (error: object) => error instanceof Refusal || 'statusCode' in error || 'syscall' in error

/** Browsers know no type for models and splats, so the name decides there. */
export function prefixOf(type: string, fileName: string): MediaPrefix | undefined {
  if (/\.gl(b|tf)$/i.test(fileName)) return 'models'
  if (/\.spz$/i.test(fileName)) return 'splats'
  const kind = fileKindOf({ name: fileName, type })
  return kind && mediaPrefixes.find((prefix) => typeOfFolder[prefix] === kind)
}
