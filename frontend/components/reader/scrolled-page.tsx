import { useEffect, useRef, useState } from 'react'
import { ChapterPageCanvas } from '@/frontend/components/pages/chapter-page-canvas'
import type { ChapterPage } from '@/frontend/lib/pages/page'

interface ScrolledPageProps {
  page: ChapterPage
  /** What scrolls it. */
  scroller: Element | null
}

/** A page of a long column. It is drawn only near what is seen: a book may have hundreds. */
export function ScrolledPage({ page, scroller }: ScrolledPageProps) {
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
    <div ref={place} className="shadow-raised" style={{ aspectRatio: page.widthPx / page.heightPx }}>
      {isNear && <ChapterPageCanvas page={page} />}
    </div>
  )
}
