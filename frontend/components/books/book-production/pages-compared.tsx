/*
 * Sets the current pages of a chapter beside the proposed ones, under the chapter's title. Both
 * columns go through the same small layout, which puts the number of pages next to its label.
 */
import { memo } from 'react'
import { PageStrip } from '@/frontend/components/books/pages/page-strip'
import type { ProsePagePreview } from '@/frontend/lib/books/book-production/preview-prose'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'

/** The pages that a chapter has, beside those that it is to get. A long book has hundreds of them, drawn once. */
export const PagesCompared = memo(function PagesCompared({ preview }: { preview: ProsePagePreview }) {
  // memo compares the preview by identity, so the caller has to hand over the same object between
  // renders; a fresh copy would draw all its pages again.
  const copy = useStudioCopy()
  const title = chapterTitle(preview, copy)
  return (
    <section aria-label={title} className="border-t border-hairline pt-5">
      <h4 className="mb-3 text-ui-15 font-medium wrap-anywhere">{title}</h4>
      <div className="grid gap-6 md:grid-cols-2">
        <Layout label={copy('Current')} pages={preview.before} />
        <Layout label={copy('Proposed')} pages={preview.after} />
      </div>
    </section>
  )
})

/**
 * Infinity lifts the limit of the strip, so that the pages drawn match the number above them.
 */
function Layout({ label, pages }: { label: string; pages: readonly ChapterPage[] }) {
  return (
    <div className="min-w-0">
      <p className="mb-2 text-ui-13 text-ink-2 tabular-nums">
        {label} · {pages.length}
      </p>
      <PageStrip pages={pages} most={Infinity} pageClassName="h-36" />
    </div>
  )
}
