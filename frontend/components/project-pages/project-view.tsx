/*
 * Puts a project's header, its tabs and the dialogs that open over them on one page. The galleries
 * are set up first, the pictures are built on those galleries, and both go to the tabs as media,
 * while the header and the picture dialogs work on the same pictures object. The tabs come in as a
 * component and get renderHeader, which takes a tab bar and returns the header around it. The
 * deletion dialog stands beside the tabs and opens by a flag that the header's delete action sets.
 */
import { type ComponentType, useState } from 'react'
import { EntityHeader } from '@/frontend/components/entity-chrome/entity-header'
import { EntityTagChip } from '@/frontend/components/entity-chrome/entity-tag-chip'
import { EntityPictureDialogs } from '@/frontend/components/entity-media/entity-picture-dialogs'
import { useEntityGalleries } from '@/frontend/components/entity-media/use-entity-galleries'
import { useEntityPictures } from '@/frontend/components/entity-media/use-entity-pictures'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { wayBackLabel } from '@/frontend/lib/navigation/way-back-label'
import type { Shelf } from '@/frontend/lib/projects/shelves'
import { ProjectDeletion } from './project-deletion'
import { projectFailures } from './project-failures'
import type { ProjectTabsProps } from './project-tabs'

/**
 * params, project and universe take their types from the tabs' own props, so this view can pass
 * them on unchanged to whatever Tabs it is given.
 */
interface ProjectViewProps extends Pick<ProjectTabsProps, 'params' | 'project' | 'universe'> {
  shelf: Shelf
  backHref: string
  isRefreshing: boolean
  onDeleted: () => void
  /**
   * Needs its capital letter: JSX takes a lower-case name for an HTML element.
   */
  Tabs: ComponentType<ProjectTabsProps>
}

/** The header and the tabs of a project's page, and all that opens over them. */
export function ProjectView({ shelf, params, project, universe, backHref, Tabs, ...page }: ProjectViewProps) {
  const universeId = project.universe_id
  const router = useRouter()
  // The shelf doubles as the entity type, here as in the header and the picture dialogs.
  const target = { entityType: shelf, entityId: project.id, universeId }
  const galleries = useEntityGalleries(target, project, projectFailures(shelf))
  // Reads the galleries from the line above, so these two hooks can't trade places.
  const pictures = useEntityPictures({ entity: project, galleries })
  // Only the header's delete action and the dialog's onClose change this. onDeleted goes straight
  // to the caller, who decides what follows a deletion.
  const [isDeleting, setDeleting] = useState(false)
  return (
    <>
      {galleries.errorBanner}
      <Tabs
        params={params}
        project={project}
        universe={universe}
        media={{ galleries, pictures }}
        renderHeader={(tabBar) => (
          <EntityHeader
            {...pictures.header}
            entity={project}
            entityType={shelf}
            universeId={universeId}
            params={params}
            badge={
              universe?.name && (
                <EntityTagChip surface="card" tag={{ label: universe.name, entityType: 'universe' }} />
              )
            }
            backHref={backHref}
            backLabel={wayBackLabel(backHref)}
            tabBar={tabBar}
            onFocalPointChange={pictures.saveFocalPoint}
            isRefreshing={page.isRefreshing}
            onRefresh={router.refresh}
            onDelete={() => setDeleting(true)}
          />
        )}
      />
      <EntityPictureDialogs pictures={pictures} entity={project} entityType={shelf} universeId={universeId} />
      <ProjectDeletion
        shelf={shelf}
        project={project}
        isOpen={isDeleting}
        onClose={() => setDeleting(false)}
        orSay={galleries.orSay}
        onDeleted={page.onDeleted}
      />
    </>
  )
}
