import { englishTranslator } from '@/frontend/lib/language/translator'
import type { MediaAssetType } from './media-asset'

export type UploadKind = MediaAssetType

export const UPLOAD_EXTENSIONS: Record<UploadKind, readonly string[]> = {
  image: ['.png', '.jpg', '.jpeg', '.webp', '.gif'],
  video: ['.mp4', '.mov', '.webm', '.m4v'],
  audio: ['.mp3', '.wav', '.ogg', '.m4a', '.aac'],
  model_3d: ['.glb'],
  splat_3d: ['.spz'],
}

const mebibyte = 1024 * 1024
export const MAX_UPLOAD_BYTES = 1024 * mebibyte
export const MAX_SPLAT_UPLOAD_BYTES = 256 * mebibyte

type UploadFile = Pick<File, 'name' | 'type' | 'size'>

export type UploadValidation = { ok: true; kind: UploadKind } | { ok: false; error: string }

/** In lower case and with its dot; empty for a name without one. */
export function fileExtensionOf(name: string): string {
  const dot = name.lastIndexOf('.')
  return dot < 0 ? '' : name.slice(dot).toLowerCase()
}

/** Whether the service takes a file. The expected kind only helps with 3D files, which often come without a type. */
export function validateUploadFile(
  file: UploadFile,
  expectedKind?: UploadKind,
  copy = englishTranslator,
): UploadValidation {
  const kind = detectUploadKind(file, expectedKind)
  if (!kind) return refuse(copy('Only image, video, audio, GLB, and SPZ files are allowed'))
  const limit = kind === 'splat_3d' ? MAX_SPLAT_UPLOAD_BYTES : MAX_UPLOAD_BYTES
  if (file.size > limit) {
    return refuse(copy('File too large (max {0} MB)', String(Math.round(limit / mebibyte))))
  }
  const extension = fileExtensionOf(file.name)
  return UPLOAD_EXTENSIONS[kind].includes(extension)
    ? { ok: true, kind }
    : refuse(copy('Unsupported file extension: {0}', extension || copy('(none)')))
}

const refuse = (error: string): UploadValidation => ({ ok: false, error })

const kindsByType = new Map<string, UploadKind>([
  ['model/gltf-binary', 'model_3d'],
  ['application/x-spz', 'splat_3d'],
])

export function detectUploadKind(
  { name, type }: Pick<File, 'name' | 'type'>,
  expectedKind?: UploadKind,
): UploadKind | undefined {
  const media = (['image', 'video', 'audio'] as const).find((kind) => type.startsWith(`${kind}/`))
  const extension = fileExtensionOf(name)
  const byName = (Object.keys(UPLOAD_EXTENSIONS) as UploadKind[]).find((kind) =>
    UPLOAD_EXTENSIONS[kind].includes(extension),
  )
  const isUntyped = type === '' || type === 'application/octet-stream'
  const is3D = expectedKind === 'model_3d' || expectedKind === 'splat_3d'
  return media ?? kindsByType.get(type) ?? byName ?? (isUntyped && is3D ? expectedKind : undefined)
}

/**
 * What a file is, also where the system has no type for it, like Linux for "FILM.MOV" and Windows for phones' photos.
 * Those can't be shown, but have to reach the service, which says so.
 */
export const fileKindOf = (file: Pick<File, 'name' | 'type'>): UploadKind | undefined =>
  /\.hei[cf]$/i.test(file.name) ? 'image' : detectUploadKind(file)

export const isPictureFile = (file: Pick<File, 'name' | 'type'>) => fileKindOf(file) === 'image'
