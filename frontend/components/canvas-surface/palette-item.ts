import type { LucideIcon } from 'lucide-react'

/** Something that can be put on a canvas. */
export interface PaletteItem {
  id: string
  label: string
  Icon: LucideIcon
  /** The tint of the icon's tile. */
  iconClass: string
}

interface PaletteSection {
  id: string
  title: string
  items: readonly PaletteItem[]
}

/** A title, below it the subsections, then the group's own items. */
export interface PaletteGroup {
  id: string
  /** Empty for a group that needs none. */
  title: string
  items?: readonly PaletteItem[]
  subsections?: readonly PaletteSection[]
}

/** One plain list, or several groups. */
export type PaletteContent =
  | { groups: readonly PaletteGroup[]; items?: undefined }
  | { groups?: undefined; items?: readonly PaletteItem[] }

export function toPaletteGroups({ groups, items = [] }: PaletteContent): readonly PaletteGroup[] {
  return groups ?? (items.length > 0 ? [{ id: 'default', title: '', items }] : [])
}

/** Without what `isKept` refuses, and without the groups that are then empty. */
export function filterPaletteGroups(
  groups: readonly PaletteGroup[],
  isKept: (item: PaletteItem) => boolean,
): PaletteGroup[] {
  return groups
    .map((group) => ({
      ...group,
      items: group.items?.filter(isKept),
      subsections: group.subsections
        ?.map((section) => ({ ...section, items: section.items.filter(isKept) }))
        .filter(({ items }) => items.length > 0),
    }))
    .filter(({ items = [], subsections = [] }) => items.length + subsections.length > 0)
}

/** Only what things are called counts, and not the titles above them. */
export function searchPaletteGroups(groups: readonly PaletteGroup[], query: string): readonly PaletteGroup[] {
  const wanted = query.trim().toLowerCase()
  return wanted ? filterPaletteGroups(groups, ({ label }) => label.toLowerCase().includes(wanted)) : groups
}

export const getPaletteItemIds = (groups: readonly PaletteGroup[]): ReadonlySet<string> =>
  new Set(
    groups
      .flatMap(({ items = [], subsections = [] }) => [...subsections.flatMap(({ items }) => items), ...items])
      .map(({ id }) => id),
  )
