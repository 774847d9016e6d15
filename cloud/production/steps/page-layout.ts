import { sentText } from '@/cloud/records/sent-values'
import { createLayer } from '@/frontend/lib/books/pages/create-layer'
import {
  getLayerImageUrl,
  getPanelReadingOrder,
  getPanelScript,
  isPanelLayer,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { type PanelScriptPanel, parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import {
  hasFreePages,
  isComic,
  layOutChapter,
  pagesOf,
  storePages,
  tellPages,
  writtenText,
} from '../paper/lay-out-chapter'
import { paintPages, reviewOfPages } from '../paper/paint-pages'
import { titleOf } from '../part-title'
import { partsOf, type Step, type StepMaker } from '../step-maker'

interface LaidChapter {
  chapter: Step['project']
  /** Whether these pages may take the place of its own. */
  isFree: boolean
  pages: ChapterPage[]
  pictures: string[]
}

/** Prose is set into pages. In a comic, whatever weighs most on a page gets the most room there. */
export const pageLayout: StepMaker = {
  takesWholeParts: true,

  async make(step, work) {
    const chapters: LaidChapter[] = []
    for (const chapter of partsOf(step)) {
      const isFree = hasFreePages(chapter)
      const pages = isFree ? newPages(chapter, step) : pagesOf(chapter)
      const script = parsePanelScript(writtenText(chapter, step.store))
      const sketches = pages.map((page) => withMoments(page, script))
      chapters.push({ chapter, isFree, pages, pictures: await paintPages(sketches, work) })
    }
    return {
      record() {
        const decisions = chapters.map(({ chapter, isFree, pages }) =>
          tellPages(titleOf(chapter), pages, isFree && storePages(chapter, pages, step)),
        )
        return {
          made: chapters.map(({ chapter, pictures }) => ({
            kind: 'chapter_page',
            metadata: { preview_url: pictures[0] },
            entity_type: 'chapter',
            entity_id: chapter.id,
          })),
          review: reviewOfPages(chapters.flatMap(({ pictures }) => pictures)),
          decisions,
        }
      },
    }
  },
}

/** Empty panels tell on the picture what they are for. */
function withMoments(page: ChapterPage, script: readonly PanelScriptPanel[]): ChapterPage {
  const words = page.layers.filter(isPanelLayer).flatMap((panel) => {
    const moment = script[panel.settings.sourcePanelIndex ?? -1]
    if (!moment || getLayerImageUrl(panel)) return []
    const settings = {
      text: moment.headerTitle,
      fontFamily: 'Inter',
      fontSize: Math.round(page.widthPx / 22),
      color: '#7a7d86',
      align: 'center',
      verticalAlign: 'middle',
      autoFit: true,
    } as const
    return createLayer('text', page.layers.length, panel, settings)
  })
  return { ...page, layers: [...page.layers.map(withoutLabel), ...words] }
}

const withoutLabel = (layer: PageLayer): PageLayer =>
  isPanelLayer(layer) ? { ...layer, settings: { ...layer.settings, hideLabelWhenReadonly: true } } : layer

function newPages(chapter: Step['project'], step: Step): ChapterPage[] {
  const pages = layOutChapter(chapter, step)
  if (!isComic(step.project)) return pages
  const direction = readingDirectionForFormat(sentText(step.project.fields.format))
  return layOutChapter(
    chapter,
    step,
    pages.map((page) => layoutByWeight(page, direction)),
  )
}

/**
 * With the large panel in the first or third place. Beside one that is as tall as the page, people read both others first,
 * so it can't be the second.
 */
const threePanels = {
  ltr: ['hero-left', undefined, 'wide-bottom'],
  rtl: ['hero-right', undefined, 'wide-bottom'],
}

/** Only layouts of three panels have one that differs much, and sisters with it elsewhere. */
export function layoutByWeight(page: ChapterPage, direction: 'ltr' | 'rtl'): string {
  const panels = getPanelReadingOrder(page, direction).map(({ layer }) => layer)
  const layouts = threePanels[direction]
  const isKnown = ['hero-left', 'hero-right', 'wide-bottom', 'manga-grid'].includes(page.templateId)
  if (panels.length !== 3 || !isKnown) return page.templateId
  const weights = panels.map((panel) => getPanelScript(panel).length)
  const sizes = panels.map(({ width, height }) => width * height)
  const heaviest = weights.indexOf(Math.max(...weights))
  const isClear = weights.every(
    (weight, index) => index === heaviest || weight * 1.3 < (weights[heaviest] ?? 0),
  )
  const isThere = sizes[heaviest] === Math.max(...sizes)
  return (isClear && !isThere && layouts[heaviest]) || page.templateId
}
