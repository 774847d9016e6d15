import type { ReactNode } from 'react'

/** A tab whose key is missing isn't shown; one whose content is empty shows an empty panel. */
export type TabContents = Readonly<Record<string, ReactNode>>

export type TabCounts = Readonly<Record<string, unknown>>

const tabSets: Record<string, string[] | undefined> = {
  character: ['overview', 'description', 'chat', 'movies', 'books', 'media'],
  place: ['overview', 'description', 'movies', 'books', 'media'],
  item: ['overview', 'description', 'movies', 'books', 'media'],
  scene: ['script', 'storyboard', 'stage', 'media'],
  project: ['overview', 'description', 'scenes', 'edition', 'finalCuts', 'media'],
  movie: ['overview', 'description', 'script', 'scenes', 'production', 'edition', 'finalCuts', 'media'],
  book: ['overview', 'description', 'script', 'production', 'chapters', 'reader', 'media'],
  universe: ['overview', 'description', 'graph', 'entities', 'movies', 'books', 'media'],
}

export function getEntityTabs(entityType: string): string[] {
  return tabSets[entityType] ?? ['description']
}

/** Tabs that hold others, for the types of entity that have so many. */
const groups = [
  {
    tab: 'media',
    holds: ['search', 'images', 'videos', 'audios', 'threed'],
    types: ['universe', 'character', 'place', 'item', 'movie', 'book', 'scene'],
  },
  { tab: 'entities', holds: ['characters', 'places', 'items'], types: ['universe'] },
]

const groupNamed = (tab: string) => groups.find((group) => group.tab === tab)
const groupHolding = (tab: string) => groups.find((group) => group.holds.includes(tab))

/** The tabs with content that a tab holds for this type of entity. */
export function subTabsOf(tab: string, entityType: string, contents: TabContents): string[] {
  const group = groupNamed(tab)
  return group?.types.includes(entityType) ? group.holds.filter((held) => contents[held]) : []
}

export function visibleTabs(
  entityType: string,
  contents: TabContents,
  candidates: readonly string[] = getEntityTabs(entityType),
): string[] {
  return candidates.filter((tab) =>
    groupNamed(tab)
      ? subTabsOf(tab, entityType, contents).length > 0
      : tab in contents && !groupHolding(tab)?.types.includes(entityType),
  )
}

/** The address may name a held tab alone: `images` means "media", opened at its pictures. */
export function topLevelTab(tab: string, tabs: readonly string[]): string {
  const group = groupHolding(tab)?.tab
  return group && tabs.includes(group) ? group : tab
}

/** A tab that holds others counts theirs, once all are known. */
export function tabCount(tab: string, held: readonly string[], counts: TabCounts = {}): number | undefined {
  const counted = groupNamed(tab) ? held.filter((name) => name !== 'search') : [tab]
  const numbers = counted.map((name) => counts[name]).filter((count) => typeof count === 'number')
  if (numbers.length === 0 || numbers.length < counted.length) return undefined
  return numbers.reduce((total, count) => total + count, 0)
}
