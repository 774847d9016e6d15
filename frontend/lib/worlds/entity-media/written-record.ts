import { normalizeScenePayload } from '@/frontend/lib/records/scene-payload'
import { bookFormatOptions, hasText, movieFormatOptions } from '../projects/project-options'

export interface WrittenFields {
  format?: string | null
  custom_format?: string | null
  title?: string
  content?: string
  [field: string]: unknown
}

/** A record, or a part of it, as the service takes it. */
export function writtenRecord(entityType: string, record: WrittenFields): object {
  if (entityType !== 'scene') return withValidFormat(entityType, record)
  const isWhole = typeof record.title === 'string' && typeof record.content === 'string'
  return isWhole ? normalizeScenePayload(record) : record
}

/** A format that the project's shelf doesn't know becomes the shelf's usual one. */
function withValidFormat(entityType: string, record: WrittenFields): WrittenFields {
  const formats = { book: bookFormatOptions, movie: movieFormatOptions, project: movieFormatOptions }[
    entityType
  ]
  if (!formats || record.format === undefined) return record
  const wanted = record.format?.trim().toLowerCase()
  const known = formats.find(({ value }) => value === wanted)
  const isNamed = wanted !== 'custom' || hasText(record.custom_format)
  return { ...record, format: (known && isNamed ? known : formats[0])?.value }
}
