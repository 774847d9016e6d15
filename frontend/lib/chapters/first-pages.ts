import type { Project } from '../entities/entity-records'
import { applyBookDesignToPage } from '../pages/apply-book-design'
import { createPage } from '../pages/create-page'
import type { ChapterPage } from '../pages/page'
import { getDefaultPageSetup } from '../pages/page-presets'
import { isProseBook } from '../projects/books'

/** The pages with which a new chapter begins. Those of prose are laid out once it is written. */
export function firstPages({ format, book_design }: Pick<Project, 'format' | 'book_design'>): ChapterPage[] {
  if (isProseBook(format)) return []
  // A book that was prose before may still wear a design for prose.
  const design = book_design?.panelLayoutId ? book_design : undefined
  const presetId = design?.pagePresetId ?? getDefaultPageSetup(format).presetId
  const layouts = design?.pageSequence?.length ? design.pageSequence : [design?.panelLayoutId ?? 'blank']
  return layouts.map((templateId, index) =>
    applyBookDesignToPage(createPage({ presetId, templateId, index }), design),
  )
}
