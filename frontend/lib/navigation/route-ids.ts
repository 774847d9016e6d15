const uuid = /[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}/i

/** The id in a route segment, which may carry a readable name before it. */
export function getIdFromSlug(segment: string | null | undefined) {
  return containedId(segment) ?? segment ?? ''
}

/** Nothing for a segment that names a section. */
export function containedId(segment: string | null | undefined) {
  return segment?.match(uuid)?.[0]
}

export function routeParam(value: string | string[] | null | undefined) {
  return (Array.isArray(value) ? value[0] : value) ?? ''
}

/** Segments that name a section and never an id. */
export const reservedStudioSegments = new Set([
  'projects',
  'characters',
  'places',
  'items',
  'scenes',
  'cuts',
  'storyboards',
  'new',
  'edit',
])
