/*
 * Fetches the siblings for a breadcrumb's menu and reduces the service's answer to id, label and
 * optional order. The tree's config for the kind says where to ask, how to find the list and which
 * member names a record.
 */
import { plainFailure, readRecord } from '@/frontend/lib/api/record-request'
import { isRecord } from '@/frontend/lib/values/json-record'
import { type BreadcrumbAncestors, type BreadcrumbKind, breadcrumbTreeConfig } from './breadcrumb-tree'

/** One sibling in a breadcrumb's menu. */
export interface BreadcrumbItem {
  id: string
  label: string
  order?: number
}

export async function fetchBreadcrumbSiblings(
  kind: BreadcrumbKind,
  ancestors: BreadcrumbAncestors,
): Promise<BreadcrumbItem[]> {
  const path = breadcrumbTreeConfig(kind).listPath(ancestors)
  // While an ancestor id is missing there is no path, so the menu is empty and no request is made.
  if (!path) return []
  return normalizeBreadcrumbList(kind, await readRecord(path, plainFailure()))
}

export function normalizeBreadcrumbList(kind: BreadcrumbKind, answer: unknown): BreadcrumbItem[] {
  const { normalizeList, labelKey } = breadcrumbTreeConfig(kind)
  const items = normalizeList(answer).flatMap((record) => {
    // Entries without a filled string id are dropped; one bad record doesn't spoil the list.
    if (!isRecord(record) || !isFilled(record.id)) return []
    const { id, order } = record
    const label = breadcrumbItemLabel(record, labelKey) ?? id
    return [{ id, label, ...(typeof order === 'number' && { order }) }]
  })
  // Other kinds keep the service's order.
  return kind === 'scenes' || kind === 'storyboards' ? sortBreadcrumbItems(items) : items
}

/** What has no place comes last. */
export function sortBreadcrumbItems(items: readonly BreadcrumbItem[]): BreadcrumbItem[] {
  const place = ({ order = Number.MAX_SAFE_INTEGER }: BreadcrumbItem) => order
  return items.toSorted((one, other) => place(one) - place(other))
}

function breadcrumbItemLabel(record: Record<string, unknown>, labelKey: string): string | undefined {
  // Blank text counts as missing: a title of two spaces gives way to `name`. The caller falls back
  // to the id.
  return [record[labelKey], record.name, record.title].find(isFilled)
}

const isFilled = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''
