import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { applyBookDesignToPage } from '../pages/apply-book-design'
import { createPage } from '../pages/create-page'
import { getDefaultPageSetup } from '../pages/page-presets'

type DesignedBook = Pick<Project, 'format' | 'book_design'>

/** The design that new pages of a book wear. */
export function designOfPages({ format, book_design }: DesignedBook): BookDesign | undefined {
  // A comic that was prose before may still have a design for prose.
  return book_design && (isProseBook(format) || book_design.panelLayoutId) ? book_design : undefined
}

/** The pages with which a new chapter begins. Those of prose are laid out once it is written. */
export function firstPages(
  { format, book_design }: DesignedBook,
  /** The format of pages that nothing else gives one. */
  usualPreset = getDefaultPageSetup(format).presetId,
): ChapterPage[] {
  if (isProseBook(format)) return []
  const design = designOfPages({ format, book_design })
  const presetId = design?.pagePresetId ?? usualPreset
  const layouts = design?.pageSequence?.length ? design.pageSequence : [design?.panelLayoutId ?? 'blank']
  return layouts.map((templateId, index) =>
    applyBookDesignToPage(createPage({ presetId, templateId, index }), design),
  )
}
