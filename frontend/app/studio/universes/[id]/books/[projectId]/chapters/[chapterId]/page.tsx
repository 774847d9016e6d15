import { ChapterEditorWorkspace } from '@/frontend/components/books/page-editor/chapter-editor-workspace'

/** One chapter of a book, laid out page by page. */
export const ChapterEditorPage = () => <ChapterEditorWorkspace />
