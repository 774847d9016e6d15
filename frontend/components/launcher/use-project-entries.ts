/*
 * Turns the current path into launcher entries for the contents of the open project. The path
 * yields a context, its shelf decides which lists are asked for, and the lists are merged into
 * child entries and then into launcher entries.
 */
import { useMemo } from 'react'
import { useProjectChapters } from '@/frontend/lib/chapters/use-project-chapters'
import { useCuts } from '@/frontend/lib/cuts/use-cuts'
import { useFinalCuts } from '@/frontend/lib/cuts/use-final-cuts'
import type { Project } from '@/frontend/lib/entities/entity-records'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { useScenes } from '@/frontend/lib/scenes/use-scenes'
import { projectEntries } from './launcher-entries'
import type { LauncherEntry } from './launcher-entry'
import { projectChildEntries, projectContextFromPath } from './launcher-index'

/** What the open movie or book is made of; nothing where no project is open. */
export function useProjectEntries(projects: readonly Project[]): LauncherEntry[] {
  const path = usePathname()
  const context = useMemo(() => projectContextFromPath(path), [path])
  // Hooks can't be skipped, so without a context the ids are undefined and the shelf matches
  // neither name, which makes the last argument of all four hooks false.
  const { universeId, projectId, shelf } = context ?? {}
  const { scenes } = useScenes(universeId, projectId, shelf === 'movies')
  const { data: cuts } = useCuts(universeId, projectId, shelf === 'movies')
  const { data: finalCuts } = useFinalCuts(universeId, projectId, shelf === 'movies')
  const { chapters } = useProjectChapters(universeId, projectId, shelf === 'books')

  return useMemo(() => {
    if (!context) return []
    // The project may not be in the list. The entries are then still built, only without its
    // format and name.
    const project = projects.find(({ id }) => id === context.projectId)
    const children = projectChildEntries({
      context,
      format: project?.format,
      scenes,
      chapters,
      cuts,
      finalCuts,
    })
    return projectEntries(children, project?.name, scenes)
  }, [context, projects, scenes, chapters, cuts, finalCuts])
}
