import type { ProjectParams } from '@/frontend/components/worlds/project-pages/project-tabs'
import { withBackTab } from '@/frontend/lib/navigation/back-links'

const bookAddress = ({ id, projectId }: ProjectParams) => `/studio/universes/${id}/books/${projectId}`

/** The pages of one of the book's chapters, with the way back to the tab that they are opened from. */
export const chapterPagesHref = (params: ProjectParams, chapterId: string, backTab: string) =>
  withBackTab(`${bookAddress(params)}/chapters/${chapterId}`, backTab)

export const readHref = (params: ProjectParams) => `${bookAddress(params)}/read`
export const editBookHref = (params: ProjectParams) => `${bookAddress(params)}/edit`
