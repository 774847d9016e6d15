/*
 * Shows the layouts that a build would give each chapter, with totals above and a button below
 * that starts it. It builds nothing itself: the previews come in finished, and the click goes to
 * the caller, who reports back through isBuilding.
 */
import type { RefCallback } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ScriptPagePreview } from '@/frontend/lib/books/book-production/use-comic-production'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { formatChapterCount, formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import { PageSequenceStrip } from './design-thumbnails'

interface ReadyToBuildProps {
  previews: readonly ScriptPagePreview[]
  design: BookDesign
  /**
   * Locks the button and changes its label, so that a second click can't start another build
   * meanwhile.
   */
  isBuilding: boolean
  onBuild: () => void
}

/** So many of a chapter's layouts are shown; the others are counted. */
const mostShown = 5

/**
 * React calls this with the element on mounting and with null on removal, hence the first question
 * mark; the second covers surroundings without the method. It stands outside the component to keep
 * its identity: an inline function would be called again, and scroll again, on every render.
 */
const bringIntoView: RefCallback<HTMLElement> = (section) => section?.scrollIntoView?.({ block: 'nearest' })

/** What a build will make of each chapter, before it is wanted. */
export function ReadyToBuild({ previews, design, isBuilding, onBuild }: ReadyToBuildProps) {
  const copy = useStudioCopy()
  // Counts all layouts, also those that aren't drawn. Chapters with 7 and 3 layouts make 10 pages,
  // and the first one shows five and “+2 more”.
  const pages = previews.reduce((sum, { layouts }) => sum + layouts.length, 0)
  return (
    <section
      ref={bringIntoView}
      aria-label={copy('Ready to build')}
      className="border-t border-hairline pt-5"
    >
      <h4 className="text-ui-15 font-medium">{copy('Ready to build')}</h4>
      <p className="mt-0.5 text-ui-13 text-ink-2">
        {copy(
          '{0} across {1}. This replaces only their blank starter pages.',
          formatPageCount(pages, copy),
          formatChapterCount(previews.length, copy),
        )}
      </p>
      <ul className="my-4 flex flex-col gap-4">
        {previews.map(({ chapter, layouts }) => (
          <li key={chapter.id}>
            <p className="mb-2 text-ui-13 wrap-anywhere">
              {chapterTitle(chapter, copy)} · {formatPageCount(layouts.length, copy)}
            </p>
            <div className="flex items-center gap-3">
              <PageSequenceStrip display="strip" design={design} layouts={layouts.slice(0, mostShown)} />
              {layouts.length > mostShown && (
                <span className="text-ui-12 text-ink-2">{copy('+{0} more', layouts.length - mostShown)}</span>
              )}
            </div>
          </li>
        ))}
      </ul>
      <StudioButton variant="primary" disabled={isBuilding} onClick={onBuild}>
        {copy(isBuilding ? 'Building…' : 'Build these pages')}
      </StudioButton>
    </section>
  )
}
