/*
 * Reads the parts of the project that the path points at and turns them into launcher entries. The
 * shelf in the path decides which reads are asked for: scenes, cuts and final cuts for a movie,
 * chapters for a book. All four hooks still run on each render, as React requires; without a
 * project they get undefined ids and a false flag.
 */
import { useMemo } from 'react'
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import { useCuts } from '@/frontend/lib/films/cuts/use-cuts'
import { useFinalCuts } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useSceneList } from '@/frontend/lib/films/scenes/use-scene-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import type { Project } from '@/frontend/lib/records/entity-records'
import { sortByOrder } from '@/frontend/lib/writing/story-order/story-order'
import { projectEntries } from './launcher-entries'
import type { LauncherEntry } from './launcher-entry'
import { projectChildEntries, projectContextFromPath } from './launcher-index'
import { searchedList } from './searched-lists'

/** What the open movie or book is made of; nothing where no project is open. */
export function useProjectEntries(projects: readonly Project[]) {
  const copy = useStudioCopy()
  const path = usePathname()
  // Memoised because each call returns a new object, which would rebuild the entries below on each
  // render.
  const context = useMemo(() => projectContextFromPath(path), [path])
  const { universeId, projectId, shelf } = context ?? {}
  const sceneList = useSceneList(universeId, projectId, 'movie', shelf === 'movies')
  const cutList = useCuts(universeId, projectId, shelf === 'movies')
  const finalCutList = useFinalCuts(universeId, projectId, shelf === 'movies')
  const chapterList = useProjectChapters(universeId, projectId, shelf === 'books')
  // Sorted here too, although projectChildEntries sorts for itself, because projectEntries also
  // gets the scenes directly.
  const scenes = useMemo(() => sortByOrder(sceneList.data ?? []), [sceneList.data])
  const { chapters } = chapterList
  const { data: cuts } = cutList
  const { data: finalCuts } = finalCutList

  const entries = useMemo((): LauncherEntry[] => {
    if (!context) return []
    // Undefined while the projects load or if the id isn't among them. The children are built all
    // the same, without a format or a project name, and again once the projects change.
    const project = projects.find(({ id }) => id === context.projectId)
    const children = projectChildEntries({
      context,
      copy,
      format: project?.format,
      scenes,
      chapters,
      cuts,
      finalCuts,
    })
    return projectEntries(children, project?.name, scenes)
  }, [context, copy, projects, scenes, chapters, cuts, finalCuts])
  // Cuts may be undefined here while scenes fall back to an empty array; failedLists treats both
  // as having no rows.
  return {
    entries,
    lists: [
      searchedList('scene', scenes, sceneList),
      searchedList('cut', cuts, cutList),
      searchedList('finalCut', finalCuts, finalCutList),
      searchedList('chapter', chapters, chapterList),
    ],
  }
}
