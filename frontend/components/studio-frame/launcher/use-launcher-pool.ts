/*
 * Gathers all that can be searched into one pool, and tells whether lists still load and which of
 * them failed. The records hook reads the universes and the five entity types; its movies and
 * books go on to the hook for the open project, whose entries join the pool beside them. The pool
 * is memoised, because the launcher chooses its rows anew whenever it changes.
 */
import { useQuery } from '@tanstack/react-query'
import { useDeferredValue, useMemo } from 'react'
import { studioNavGroups } from '@/frontend/components/studio-frame/studio-layout/nav-groups'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { useRecentWork } from '@/frontend/lib/navigation/recent-work'
import { useWorkspaceActions } from '@/frontend/lib/ravo/workspace-selection/workspace-actions'
import { universesQuery } from '@/frontend/lib/records/entity-queries'
import type { Universe } from '@/frontend/lib/records/entity-records'
import { contextualWikiHref } from '@/frontend/lib/studio-frame/guides/contextual-wiki'
import { useAllStudioEntities } from '@/frontend/lib/worlds/entities/use-all-studio-entities'
import type { LauncherPool } from './choose-entries'
import {
  accountEntries,
  commandEntries,
  createEntries,
  entityEntries,
  goToEntries,
  ravoEntry,
  recentEntries,
  universeEntries,
} from './launcher-entries'
import type { LauncherEntry } from './launcher-entry'
import { failedLists, searchedList } from './searched-lists'
import { useProjectEntries } from './use-project-entries'

/**
 * One shared array, so the fallback keeps its identity. A new [] on each render would rebuild the
 * records every time while there are no universes to show.
 */
const none: Universe[] = []

/** All that the launcher can show. A list that fails leaves only its own rows out. */
export function useLauncherPool() {
  const { copy, messages } = useLanguage()
  const path = usePathname()
  const wikiHref = contextualWikiHref(path, useSearchParams())
  const commands = useWorkspaceActions()
  const recent = useRecentWork()
  const { records, projects, lists: recordLists, isShown } = useRecordEntries()
  const { entries: project, lists: projectLists } = useProjectEntries(projects)
  // New on each render, so it must stay out of the dependencies of the pool.
  const lists = [...recordLists, ...projectLists]

  const pool = useMemo((): LauncherPool => {
    // Pictures by address: a recent entry takes the one of the record or project entry with the
    // same href, or undefined if there is none. Project entries are added last and win where both
    // have the address.
    const pictures = new Map([...records, ...project].map(({ href, imageUrl }) => [href, imageUrl]))
    return {
      commands: commandEntries(commands, path),
      project,
      recent: recentEntries(recent, copy).map((entry) => ({ ...entry, imageUrl: pictures.get(entry.href) })),
      studio: [
        ...createEntries(path, copy),
        ravoEntry(copy),
        ...goToEntries(studioNavGroups(messages.nav), wikiHref, copy),
      ],
      account: accountEntries(messages.account),
      records,
    }
  }, [commands, project, recent, records, path, copy, messages, wikiHref])
  // Until isShown is true the records are held back, so this counts as loading whatever the lists
  // say. Otherwise the launcher could report no matches, or act on Enter, before the records were
  // looked at.
  return {
    pool,
    isLoading: !isShown || lists.some((list) => list.isLoading),
    failed: failedLists(lists),
  }
}

function useRecordEntries() {
  const copy = useStudioCopy()
  // Thousands of records take a moment, and the launcher must be there at once: they follow its first picture.
  const isShown = useDeferredValue(true, false)
  // Whoever looks for a universe that was made elsewhere finds it a minute later.
  const universesOfLastMinute = { ...universesQuery(), staleTime: 60_000, refetchOnMount: true }
  // isShown is false on the first render and true in the deferred one that follows; the query is
  // enabled from then on.
  const universeList = useQuery({ ...universesOfLastMinute, enabled: isShown })
  const { data: universes = none } = universeList
  const characters = useAllStudioEntities('character', isShown)
  const places = useAllStudioEntities('place', isShown)
  const items = useAllStudioEntities('item', isShown)
  const movies = useAllStudioEntities('movie', isShown)
  const books = useAllStudioEntities('book', isShown)

  const records = useMemo((): LauncherEntry[] => {
    // Switching the query off isn't enough: cached data could be there on the first render, and
    // building its entries would hold that render up.
    if (!isShown) return []
    // Empty until the universes arrive; the entity entries are then built again with the names.
    const names = new Map(universes.map(({ id, name }) => [id, name]))
    return [
      ...universeEntries(universes, copy),
      ...entityEntries('character', characters.entities, names),
      ...entityEntries('place', places.entities, names),
      ...entityEntries('item', items.entities, names),
      ...entityEntries('movie', movies.entities, names),
      ...entityEntries('book', books.entities, names),
    ]
  }, [
    isShown,
    copy,
    universes,
    characters.entities,
    places.entities,
    items.entities,
    movies.entities,
    books.entities,
  ])
  // projects is memoised because the project hook depends on it. A new array on each render would
  // rebuild that hook's entries and, through them, the whole pool.
  return {
    records,
    projects: useMemo(() => [...movies.entities, ...books.entities], [movies.entities, books.entities]),
    lists: [
      searchedList('universe', universes, universeList),
      searchedList('character', characters.entities, characters),
      searchedList('place', places.entities, places),
      searchedList('item', items.entities, items),
      searchedList('movie', movies.entities, movies),
      searchedList('book', books.entities, books),
    ],
    isShown,
  }
}
