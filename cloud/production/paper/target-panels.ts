import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import { getPanelReadingOrder, readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { partsOf, type Step } from '../step-maker'
import { pagesOf } from './lay-out-chapter'

export interface TargetPage {
  chapter: StoredRecord
  page: ChapterPage
  /** Its place in the chapter, from 1. */
  number: number
}

/** The pages on which a task works: the one that it names, or all of its chapters. */
export const targetPages = (step: Step): TargetPage[] =>
  partsOf(step)
    .flatMap((chapter) => pagesOf(chapter).map((page, index) => ({ chapter, page, number: index + 1 })))
    .filter(({ page }) => {
      const { target_type: type, target_id: id } = step.task
      if (type === 'page') return page.id === id
      return type !== 'layer' || page.layers.some((layer) => layer.id === id)
    })

export interface TargetPanel extends TargetPage {
  panel: Panel
}

/** The panels on which it works, as they are read. */
export function targetPanels(step: Step): TargetPanel[] {
  const direction = readingDirectionForFormat(sentText(step.project.fields.format))
  const { target_type: type, target_id: id } = step.task
  return targetPages(step).flatMap((target) =>
    getPanelReadingOrder(target.page, direction)
      .filter(({ layer }) => type !== 'layer' || layer.id === id)
      .map(({ layer }) => ({ ...target, panel: layer })),
  )
}

/** "The Late Lamp, page 2". */
export const nameOfPage = (title: string, { number }: Pick<TargetPage, 'number'>) =>
  `${title}, page ${number}`

/** Changes a page as it is stored by now; people may have gone on with the others. */
export function changePage(
  { chapter, page }: Pick<TargetPage, 'chapter' | 'page'>,
  change: (page: ChapterPage) => ChapterPage,
  { store }: Pick<Step, 'store'>,
): void {
  const present = store.find('chapter', chapter.id)
  if (!present) return
  const pages = (present.fields.pages as ChapterPage[]).map((one) =>
    one.id === page.id ? change(normalizePage(one)) : one,
  )
  store.change(present, { pages })
}
