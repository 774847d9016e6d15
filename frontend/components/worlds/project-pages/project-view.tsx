/*
 * Puts together the page of a project that has been read: its tabs, its header and the dialogs
 * over them. The galleries are set up first, the pictures are built on them, and both go to the
 * tabs as media. The header is handed over as a function, so the tabs component decides where it
 * stands and puts its own tab bar into it. Buttons in the header set the local state that opens
 * the deletion dialog or the factory window, while a finished deletion is reported to the page
 * above.
 */
import { type ComponentType, useState } from 'react'
import { EntityHeader } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { EntityTagChip } from '@/frontend/components/worlds/entity-chrome/entity-tag-chip'
import { EntityPictureDialogs } from '@/frontend/components/worlds/entity-media/entity-picture-dialogs'
import { useEntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { useEntityPictures } from '@/frontend/components/worlds/entity-media/use-entity-pictures'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { wayBackLabel } from '@/frontend/lib/navigation/way-back-label'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { ProjectDeletion } from './project-deletion'
import { projectFailures } from './project-failures'
import type { ProjectTabsProps } from './project-tabs'

/** The window in which the whole project can be made, for those who run the platform. */
export interface FactoryProps {
  isOpen: boolean
  onClose: () => void
  shelf: Shelf
  entityName?: string
  projectFormat?: string
}

/**
 * Tabs and Factory come in as components, which lets this one view serve both shelves without
 * knowing what either of them shows.
 */
interface ProjectViewProps extends Pick<ProjectTabsProps, 'params' | 'project' | 'universe'> {
  shelf: Shelf
  backHref: string
  isRefreshing: boolean
  onDeleted: () => void
  Tabs: ComponentType<ProjectTabsProps>
  Factory: ComponentType<FactoryProps>
}

/** The header and the tabs of a project's page, and all that opens over them. */
export function ProjectView({
  shelf,
  params,
  project,
  universe,
  backHref,
  Tabs,
  Factory,
  ...page
}: ProjectViewProps) {
  // Taken from the project and not from the universe, which may still be undefined here.
  const universeId = project.universe_id
  const router = useRouter()
  const target = { entityType: shelf, entityId: project.id, universeId }
  // Besides feeding the tabs, this yields the error banner above them and the orSay that the
  // deletion dialog is given.
  const galleries = useEntityGalleries(target, project, projectFailures(shelf))
  const pictures = useEntityPictures({ entity: project, galleries })
  const [isDeleting, setDeleting] = useState(false)
  // While the session is still loading, data is undefined and this is false, so the factory button
  // doesn't appear before the role is known.
  const isAdmin = useDesktopSession().data?.isAdmin === true
  // Three states, where a boolean would have two. Undefined means never opened, and the window
  // isn't mounted at all. After the first opening it stays mounted, and 'closed' only passes
  // isOpen as false, so what the window keeps in its own state is still there when it is opened
  // again.
  const [factory, setFactory] = useState<'open' | 'closed'>()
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
            onOpenFactory={isAdmin ? () => setFactory('open') : undefined}
            onRefresh={router.refresh}
            onDelete={() => setDeleting(true)}
          />
        )}
      />
      <EntityPictureDialogs pictures={pictures} entity={project} entityType={shelf} universeId={universeId} />
      {isAdmin && factory && (
        <Factory
          isOpen={factory === 'open'}
          onClose={() => setFactory('closed')}
          shelf={shelf}
          entityName={project.name}
          projectFormat={project.format}
        />
      )}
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
