/*
 * Reads a project and its universe by the ids in the address and decides which state of the page
 * to show: loading, not found, failed or the project itself. The checks run in that order, and
 * each one returns early, so the view at the end can count on having a project. The outer
 * component only remounts the inner one for each address. Deletion is remembered here rather than
 * in the view, because it has to stop the reading and hold the loading state until the router has
 * moved on.
 */
import { CircleX } from 'lucide-react'
import { type ComponentType, useState } from 'react'
import { PanelEmptyState, PanelErrorState } from '@/frontend/components/ui/panel-state'
import { EntityHeaderSkeleton } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveUniverseBackHref, universeTabHref } from '@/frontend/lib/navigation/back-links'
import { useParams, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { ProjectHeroSkeleton } from './project-hero'
import { projectPageKinds } from './project-page-kinds'
import type { ProjectParams, ProjectTabsProps } from './project-tabs'
import { type FactoryProps, ProjectView } from './project-view'

interface ProjectPageProps {
  shelf: Shelf
  Tabs: ComponentType<ProjectTabsProps>
  Factory: ComponentType<FactoryProps>
}

/** The page of a movie or a book. */
export function ProjectPage(page: ProjectPageProps) {
  // A change of key, say from "u1/p1" to "u1/p2", makes React mount the inner page anew. Without
  // it, isDeleted would stay true after a deletion and the next project would never be asked for.
  const { id = '', projectId = '' } = useParams()
  // Nothing of one project's page stays on the next one's.
  return <OneProjectPage key={`${id}/${projectId}`} params={{ id, projectId }} {...page} />
}

function OneProjectPage({ shelf, params, ...parts }: ProjectPageProps & { params: ProjectParams }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const { loading, missing } = projectPageKinds[shelf]
  // The id alone is used for reading; links further down are built from params.id as it stands in
  // the address, readable name included.
  const universeId = getIdFromSlug(params.id)
  const [isDeleted, setDeleted] = useState(false)
  // What was deleted isn't asked for again while the next page loads.
  const projectId = isDeleted ? '' : getIdFromSlug(params.projectId)
  // The universe may be missing without harm. Only the project's own loading and error decide
  // between the states below.
  const { project, universe, error, isLoading, isFetching } = useProject(universeId, projectId, shelf)

  // Loading counts only while there is no project, so a refresh leaves the page standing. After a
  // deletion the placeholder stays up, where the empty id would otherwise lead on to one of the
  // failure panels.
  if (isDeleted || (!project && isLoading.project)) {
    return (
      <EntityTabs
        entityType={shelf}
        value={query.get('tab') ?? 'overview'}
        renderHeader={() => (
          <>
            <p role="status" className="sr-only">
              {copy(loading)}
            </p>
            <EntityHeaderSkeleton />
          </>
        )}
      >
        {{ overview: <ProjectHeroSkeleton shelf={shelf} /> }}
      </EntityTabs>
    )
  }
  // The list of movies or books is where a deletion leads. The way back may be another place named
  // in the query, and falls back to this list.
  const shelfHref = universeTabHref(params.id, entityKindPlural[shelf])
  const backHref = resolveUniverseBackHref(query, { universeSegment: params.id, listFallbackPath: shelfHref })
  if (!project && isNotFound(error.project)) {
    return (
      <PanelEmptyState
        icon={CircleX}
        title={copy(missing.title)}
        description={copy(missing.description)}
        primaryAction={{ label: copy(missing.back), onClick: () => router.push(backHref) }}
      />
    )
  }
  // Takes what the not-found check above let through. A project that was already read is still
  // shown even if a later read fails.
  if (!project) {
    return (
      <PanelErrorState
        message={errorText(error.project) || missing.title}
        entityLabel="project"
        onRetry={router.refresh}
        onGoBack={router.back}
      />
    )
  }
  return (
    <ProjectView
      shelf={shelf}
      params={params}
      project={project}
      universe={universe}
      isRefreshing={isFetching.project || isFetching.universe}
      backHref={backHref}
      onDeleted={() => {
        // Set before the push, so that reading stops and the placeholder covers the time until the
        // next page is there.
        setDeleted(true)
        router.push(shelfHref)
      }}
      {...parts}
    />
  )
}
