import type { ChapterPage } from '@/frontend/lib/records/page'
import type { PageEditorState } from './page-editor-state'

export const activePage = ({ document, activePageId }: PageEditorState): ChapterPage | undefined =>
  document.pages.find(({ id }) => id === activePageId)

/** The active page as it is seen: while something on it is pulled, with what that would make of it. */
export const shownPage = (state: PageEditorState): ChapterPage | undefined =>
  state.draggedPage ?? activePage(state)
