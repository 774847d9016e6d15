/*
 * Finds the guide texts for a page by its path. The table pairs path patterns with texts, and the
 * lookup tidies the path, tests the patterns in turn and returns the texts of the first that fits.
 * Pages outside the table get undefined.
 */
import { text } from '@/frontend/lib/language/text'
import type { WorkGuideTexts } from './page-guide'
import { productionGuideTexts } from './production-guide-texts'
import { isStudioPage, normalizeStudioPath } from './studio-page-path'

/**
 * Shared by the two chapter pages, `write` and `script`, which add only their own content step.
 */
const writing = {
  header: {
    title: text('Your Chapter'),
    body: text('What you write saves itself. The arrow leads back to the book.'),
  },
  actions: {
    title: text('Help While You Write'),
    body: text(
      'Write with Ravo, open the details of the chapter, or hide everything but the page you write on.',
    ),
  },
}

const book = '/studio/universes/:id/books/:projectId'

/**
 * A pattern has to fit the whole path, so the one ending in `/production` doesn't take the page of
 * a single run. No path fits two of these patterns, so their order doesn't matter; a broader one
 * added above others would win over them.
 */
const guideTexts: Record<string, WorkGuideTexts> = {
  '/studio/universes/:id/:shelf/:projectId/production': productionGuideTexts.runs,
  '/studio/universes/:id/:shelf/:projectId/production/:runId': productionGuideTexts.run,
  [`${book}/chapters/:chapterId/write`]: {
    ...writing,
    content: {
      title: text('Write In Paragraphs'),
      body: text(
        'An empty line begins a new paragraph. The first pages are laid out by themselves; after later edits, build them again in Production.',
      ),
    },
  },
  [`${book}/chapters/:chapterId/script`]: {
    ...writing,
    content: {
      title: text('Write Panel By Panel'),
      body: text(
        'Add a panel, then describe what happens in it and what is said. Production turns the panels into pages.',
      ),
    },
  },
  [`${book}/read`]: {
    header: {
      title: text('Read Your Book'),
      body: text('Read the book as others will: its pages between the covers, as they will be printed.'),
    },
    actions: {
      title: text('Choose How You Read'),
      body: text(
        'Find a chapter in the contents, choose pages, spreads or one long scroll, and export the book as a PDF.',
      ),
    },
    content: {
      title: text('Turn The Pages'),
      body: text('The arrow keys turn the pages. The book opens again where you left it.'),
    },
  },
}

/** For the pages on which books are written and read, and whole productions are made. */
export function workGuideTexts(path: string): WorkGuideTexts | undefined {
  // `/studio/universes/u1/books/b1/read/` loses its last slash and then fits the `read` pattern,
  // with u1 and b1 as the ids.
  const page = normalizeStudioPath(path)
  return Object.entries(guideTexts).find(([pattern]) => isStudioPage(pattern, page))?.[1]
}
