import { text } from '@/frontend/lib/language/text'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { containedId } from '@/frontend/lib/navigation/route-ids'
import {
  type BreadcrumbAncestors,
  isBreadcrumbTreeKind,
} from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-tree'

export type BreadcrumbSegment =
  | { kind: 'static'; label: string; href: string }
  | {
      kind: 'dynamic'
      /** The address before the segment. */
      hrefBase: string
      /** As it stands in the address, perhaps with a readable name before the id. */
      rawSegment: string
      /** The segment before it, such as `universes`. */
      entityType: string
      /** Where the service tells its name. */
      apiPath?: string
      fallbackLabel: string
      /** The ids in the address up to this one. */
      ancestors: BreadcrumbAncestors
      entityId: string
    }

/** Reads a Studio address into its sections and its records. Labels are English. */
export function parseBreadcrumbPath(path: string): BreadcrumbSegment[] {
  const segments: BreadcrumbSegment[] = []
  const ancestors: BreadcrumbAncestors = {}
  let hrefBase = ''
  let before = ''

  for (const part of path.split('/').filter(Boolean)) {
    const href = `${hrefBase}/${part}`
    const entityId = containedId(part)
    if (entityId) {
      if (isBreadcrumbTreeKind(before)) ancestors[before] = entityId
      segments.push({
        kind: 'dynamic',
        hrefBase,
        rawSegment: part,
        entityType: before,
        apiPath: namePath(before, entityId, ancestors),
        fallbackLabel: readableName(part, entityId) || singular(before) || part,
        ancestors: { ...ancestors },
        entityId,
      })
    } else if (part !== 'studio') {
      // A scene's storyboards are a tab of the scene.
      const isTab = part === 'storyboards' && containedId(before)
      segments.push({
        kind: 'static',
        label: sectionLabel(part, before),
        href: isTab ? tabHref(hrefBase, 'storyboard') : href,
      })
    }
    hrefBase = href
    before = part
  }
  return segments
}

/** Sections whose pages have another name than their address. */
const sectionLabels: Record<string, string> = {
  'studio/profile': text('Settings'),
  'studio/voice-ids': text('Voices'),
  'studio/ai-generations': text('AI Generations'),
}

const sectionLabel = (part: string, before: string) =>
  sectionLabels[`${before}/${part}`] ?? titleCaseSegment(part)

/** "ai-generations" gives "Ai Generations". */
export function titleCaseSegment(segment: string) {
  return segment
    .split('-')
    .filter(Boolean)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ')
}

const readableName = (part: string, id: string) => titleCaseSegment(part.replace(id, ''))

/** What has no name that could be asked for. */
const nameless: Record<string, string | undefined> = {
  'ai-generations': text('AI Generation'),
  production: text('Production run'),
}
const singular = (kind: string) => nameless[kind] ?? titleCaseSegment(kind).slice(0, -1)

function namePath(kind: string, id: string, ancestors: BreadcrumbAncestors): string | undefined {
  const { universes, movies, books } = ancestors
  const inProject = (shelf: 'movies' | 'books', project?: string) =>
    universes && project && `/api/universes/${universes}/${shelf}/${project}/${kind}/${id}`

  switch (kind) {
    case 'universes':
      return `/api/universes/${id}?summary=1&fields=name`
    case 'movies':
    case 'books':
    case 'characters':
    case 'places':
    case 'items':
      return universes && `/api/universes/${universes}/${kind}/${id}`
    case 'scenes':
    case 'cuts':
    case 'storyboards':
    case 'chapters':
      return movies ? inProject('movies', movies) : inProject('books', books)
    default:
      return kind in nameless ? undefined : `/api/${kind}/${id}`
  }
}
