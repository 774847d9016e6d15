/*
 * Tidies the format in a set of changes before it is stored, falling back to the first option of
 * the list for that entity type.
 */
import { bookFormatOptions, hasText, movieFormatOptions } from '../projects/project-options'

export interface ProjectFormat {
  format?: string | null
  custom_format?: string | null
}

/** A format that the project's shelf doesn't know becomes the shelf's usual one. */
export function withValidFormat<Changes extends ProjectFormat>(
  entityType: string,
  changes: Changes,
): Changes {
  // Other types, such as "character", find no list here, and their changes are returned untouched.
  const formats = { book: bookFormatOptions, movie: movieFormatOptions, project: movieFormatOptions }[
    entityType
  ]
  // Only an absent format is left alone; null goes on and becomes the first option.
  if (!formats || changes.format === undefined) return changes
  const wanted = changes.format?.trim().toLowerCase()
  const known = formats.find(({ value }) => value === wanted)
  // "custom" counts only when the same changes also carry its text.
  const isNamed = wanted !== 'custom' || hasText(changes.custom_format)
  return { ...changes, format: (known && isNamed ? known : formats[0])?.value }
}
