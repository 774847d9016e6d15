import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { RecentWorkEntry } from '@/frontend/lib/navigation/recent-work'
import {
  type BreadcrumbAncestors,
  type BreadcrumbKind,
  isBreadcrumbTreeKind,
} from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-tree'
import { isRecord } from '@/frontend/lib/values/json-record'
import { recentWorkKindOf } from './breadcrumb-kinds'
import type { BreadcrumbSegment } from './breadcrumb-path'

export interface Breadcrumb {
  label: string
  href: string
  /** A section or a tab, as opposed to a record. */
  isCategory: boolean
  /** For records whose siblings can be listed. */
  switcher?: { entityType: BreadcrumbKind; ancestors: BreadcrumbAncestors; currentId: string }
}

export interface BreadcrumbEntity {
  id?: string
  name?: string
  title?: string
}

/** What a crumb needs of a record, whatever else the service tells. */
export function readBreadcrumbEntity(answer: unknown): BreadcrumbEntity | null {
  if (!isRecord(answer)) return null
  // A collection comes with its members, a sequence in the envelope of the storyboard interface.
  const { id, name, title } =
    [answer.collection, answer.success === true && answer.data].find(isRecord) ?? answer
  return { id: textOf(id), name: textOf(name), title: textOf(title) }
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined)

/** Chapters and scenes without a title of their own are stored under an English one. */
export function shownName(entityType: string, name: string, copy: StudioCopy): string {
  if (entityType === 'chapters') return chapterTitle({ title: name }, copy)
  return entityType === 'scenes' ? sceneTitle({ title: name }, copy) : name
}

/** The crumbs of a path, and the record that the person works on: the deepest one whose name is known. */
export function buildBreadcrumbs(
  segments: readonly BreadcrumbSegment[],
  entityAt: (apiPath: string) => BreadcrumbEntity | null | undefined,
  copy: StudioCopy,
) {
  let recentWork: Omit<RecentWorkEntry, 'ts'> | undefined

  const items = segments.map((segment): Breadcrumb => {
    if (segment.kind === 'static') {
      return { label: copy(segment.label), href: segment.href, isCategory: true }
    }
    const { hrefBase, rawSegment, entityType, apiPath, fallbackLabel, ancestors, entityId } = segment
    const entity = apiPath ? entityAt(apiPath) : undefined
    const name = entity?.title || entity?.name
    const label = name ? shownName(entityType, name, copy) : copy(fallbackLabel)
    const href = `${hrefBase}/${entity?.id || rawSegment}`
    const currentId = entity?.id || entityId

    const kind = recentWorkKindOf(entityType)
    if (name && kind) recentWork = { kind, id: currentId, label, href }
    return {
      label,
      href,
      isCategory: false,
      switcher: isBreadcrumbTreeKind(entityType) ? { entityType, ancestors, currentId } : undefined,
    }
  })
  return { items, recentWork }
}
