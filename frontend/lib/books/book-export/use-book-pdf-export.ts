import { useLayoutEffect, useRef, useSyncExternalStore } from 'react'
import type { BookPages } from '@/frontend/lib/records/page'
import { wait } from '@/frontend/lib/values/wait'
import type { Chapter } from '../chapters/chapter'
import { saveBookPages } from '../page-editor/save-pages'

interface ExportState {
  exporting: boolean
  failed: boolean
  exportedAt: Date | undefined
}

const untouched: ExportState = { exporting: false, failed: false, exportedAt: undefined }

const states = new Map<string, ExportState>()
const attempts = new Map<string, Promise<boolean>>()
const followers = new Set<() => void>()

function follow(onChange: () => void) {
  followers.add(onChange)
  return () => void followers.delete(onChange)
}

/** Books are made one after the other: each takes much memory, and the file of the one before. */
let last = Promise.resolve()

export interface BookEdition {
  /** Tells it from all others: the id of its book, with that of a saved version. */
  edition: string
  chapters: readonly Chapter[]
  bookPages?: BookPages | null
}

/** Saves a book as a PDF. All buttons for the same edition show one state, also after their page was left. */
export function useBookPdfExport({ edition, chapters, bookPages }: BookEdition, title: string) {
  const state = useSyncExternalStore(follow, () => states.get(edition) ?? untouched)

  const newest = useRef({ chapters, bookPages })
  useLayoutEffect(() => {
    newest.current = { chapters, bookPages }
  })

  const change = (changes: Partial<ExportState>) => {
    states.set(edition, { ...(states.get(edition) ?? untouched), ...changes })
    for (const follower of followers) follower()
  }

  async function makePdf(): Promise<boolean> {
    change({ exporting: true, failed: false })
    const making = last
      .then(() => saveWork(chapters[0]?.project_id))
      .then(() => import('./export-book-pdf'))
      .then(({ exportBookPdf }) =>
        exportBookPdf(newest.current.chapters, pdfName(title), newest.current.bookPages),
      )
    last = making.catch(() => undefined)
    try {
      await making
      change({ exporting: false, exportedAt: new Date() })
    } catch (failure) {
      console.error('Book export failed', failure)
      change({ exporting: false, failed: true })
    }
    attempts.delete(edition)
    return states.get(edition)?.failed === false
  }

  /** Tells in the end whether there is a PDF. Pressed again meanwhile, it waits for the same one. */
  function exportPdf(): Promise<boolean> {
    const attempt = attempts.get(edition) ?? makePdf()
    attempts.set(edition, attempt)
    return attempt
  }

  return { ...state, exportPdf }
}

/** Pages may still be on their way to the service. Once they are there, the screens show them, too. */
async function saveWork(projectId = '') {
  if (!(await saveBookPages(projectId))) throw new Error('The newest pages could not be saved.')
  await wait(0)
}

function pdfName(title: string): string {
  const name = title.toLowerCase().replaceAll(/[^a-z0-9]+/g, '-')
  return `${name.replaceAll(/^-|-$/g, '') || 'book'}.pdf`
}
