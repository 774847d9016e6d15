import type { ReactNode } from 'react'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import type { EntityPictures } from '@/frontend/components/worlds/entity-media/use-entity-pictures'
import type { Project, Universe } from '@/frontend/lib/records/entity-records'

/** The parts of the address that name a project; a readable name may stand before each id. */
export interface ProjectParams {
  id: string
  projectId: string
}

/** What a project's page gives to its tabs. */
export interface ProjectTabsProps {
  params: ProjectParams
  project: Project
  /** Unknown while it loads, and where it couldn't be read: the project stands without it. */
  universe: Universe | undefined
  media: { galleries: EntityGalleries; pictures: EntityPictures }
  renderHeader: (tabBar: ReactNode) => ReactNode
}
