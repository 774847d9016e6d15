import { useEffect, useRef, useState } from 'react'
import { ChapterPageCanvas } from '@/frontend/components/books/pages/chapter-page-canvas'
import type { ReaderItem } from '@/frontend/lib/books/reading/reader-units'

interface ScrolledPageProps {
  item: ReaderItem
  /** What scrolls it. */
  scroller: Element | null
}

/** A page of a long column. It is drawn only near what is seen: a book may have hundreds. */
export function ScrolledPage({ item: { page, readerPageIndex }, scroller }: ScrolledPageProps) {
  const place = useRef<HTMLDivElement>(null)
  const [isNear, setNear] = useState(false)
  useEffect(() => {
    if (!place.current || !scroller) return undefined
    const observer = new IntersectionObserver((entries) => setNear(entries.at(-1)?.isIntersecting ?? false), {
      root: scroller,
      rootMargin: '150% 0px',
    })
    observer.observe(place.current)
    return () => observer.disconnect()
  }, [scroller])
  return (
    <div
      ref={place}
      data-page={readerPageIndex}
      className="scroll-mt-12 shadow-raised"
      style={{ aspectRatio: page.widthPx / page.heightPx }}
    >
      {isNear && <ChapterPageCanvas page={page} />}
    </div>
  )
}
