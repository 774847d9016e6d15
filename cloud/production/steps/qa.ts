/*
 * Goes through the pages of each chapter and gathers a sentence for everything that would print
 * wrongly: no pages, an older text, pictures that are missing, lines nobody says, and text that
 * runs out of its box. Prose and comics share the checks for pictures and boxes, but differ in how
 * their words are compared with the script. The step stores nothing itself and returns only a
 * review, whose summary depends on whether there are findings.
 */
import { existsSync } from 'node:fs'
import { print } from '@/cloud/artists/print'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { pagesShowText } from '@/frontend/lib/books/book-production/pages-show-text'
import {
  getLayerImageUrl,
  getPanelReadingOrder,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import { pictureAddress } from '@/frontend/lib/books/pages/picture-frame'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { truncateText } from '@/frontend/lib/values/truncate-text'
import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { isComic, pagesOf, writtenText } from '../paper/lay-out-chapter'
import { pictureFiles } from '../paper/paint-pages'
import { nameOfPage } from '../paper/target-panels'
import { givenTitle, titleOf } from '../part-title'
import { partsOf, type Step, type StepMaker, type StepWork } from '../step-maker'
import { tellFindings } from '../tell-findings'

/** Looks through the pages as a proofreader does, before they are printed. */
export const qa: StepMaker = {
  async make(step, work) {
    const findings: string[] = []
    // One chapter is checked after the other, so the findings keep the order of the chapters.
    for (const chapter of partsOf(step)) findings.push(...(await findingsIn(chapter, step, work)))
    const chapters = partsOf(step).length
    const summary =
      findings.length > 0
        ? `${findings.length === 1 ? 'One thing needs' : `${findings.length} things need`} a look before the book is printed.`
        : `${chapters === 1 ? 'The chapter is' : `All ${chapters} chapters are`} ready to be printed.`
    return { record: () => ({ review: tellFindings(summary, findings) }) }
  },
}

async function findingsIn(chapter: StoredRecord, step: Step, work: StepWork): Promise<string[]> {
  const title = titleOf(chapter)
  const pages = pagesOf(chapter)
  // Without pages there is nothing else to check, so this is the chapter's only finding.
  if (pages.length === 0) return [`“${title}” has no pages.`]
  // All pages of the chapter go through one call, and its results are sorted to their pages by
  // `pageId` further down.
  const overflows = await print('findOverflows', { pages }, work.signal)
  return [
    ...(isComic(step.project) ? [] : outdatedText(chapter, pages, step)),
    ...pages.flatMap((page, index) => {
      const found = [
        ...missingPictures(page, step, work),
        ...(isComic(step.project) ? missingWords(chapter, page, step) : []),
        ...overflows
          .filter(({ pageId }) => pageId === page.id)
          .map(({ text }) => `“${truncateText(text, 60)}” doesn’t fit its box.`),
      ]
      // Pages are named by their place in the chapter, counted from 1.
      return found.map((problem) => `${nameOfPage(title, { number: index + 1 })}: ${problem}`)
    }),
  ]
}

function outdatedText(
  chapter: StoredRecord,
  pages: readonly ChapterPage[],
  { project, store }: Step,
): string[] {
  // Counted among all chapters of the book, not among those of this step: a step for the third
  // chapter alone still compares its pages with number 3.
  const number = store.children('chapter', project).findIndex(({ id }) => id === chapter.id) + 1
  const printed = { text: writtenText(chapter, store), title: givenTitle(chapter), number }
  return pagesShowText(pages, printed) ? [] : [`The pages of “${titleOf(chapter)}” print an older text.`]
}

function missingPictures(page: ChapterPage, step: Step, work: StepWork): string[] {
  const files = pictureFiles([page], work)
  return panelsOf(page, step).flatMap(({ layer, number }) => {
    // An ornament of the design may stay empty.
    if (!getLayerImageUrl(layer)) {
      // In a comic each panel needs its picture, while in prose an empty one is no finding.
      return isComic(step.project) ? [`Panel ${number} has no picture.`] : []
    }
    const path = files[pictureAddress(layer.settings)]
    // An address without a file and a path where nothing lies any more count the same.
    return path && existsSync(path) ? [] : [`The picture of panel ${number} is gone.`]
  })
}

/** What the script says in a panel, and no bubble does. */
function missingWords(chapter: StoredRecord, page: ChapterPage, step: Step): string[] {
  const script = parsePanelScript(writtenText(chapter, step.store))
  // The texts of all layers on the page are searched together, so a line counts as said even if
  // its bubble lies over another panel. The commas that `join` puts between layers keep the end of
  // one text and the start of the next from running together.
  const printed = letters(
    page.layers.map((layer) => (layer.type === 'text' ? (layer.settings.text ?? '') : '')).join(),
  )
  // A panel without a place in the script has an empty body here.
  return panelsOf(page, step).flatMap(({ layer, number }) =>
    parseDialogueLines(script[layer.settings.sourcePanelIndex ?? -1]?.body ?? '')
      .filter(({ text }) => !printed.includes(letters(text)))
      .map(({ text }) => `“${truncateText(text, 60)}” is said in panel ${number}, and no bubble says it.`),
  )
}

const panelsOf = (page: ChapterPage, { project }: Step) =>
  getPanelReadingOrder(page, readingDirectionForFormat(sentText(project.fields.format)))

/**
 * Line breaks and spaces in a bubble may differ from those in the script: "We leave\nnow" and "We
 * leave now" both become "Weleavenow". Capitals and punctuation still have to agree.
 */
const letters = (text: string) => text.replace(/\s+/g, '')
