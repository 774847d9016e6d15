import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PagePoster } from './page-poster'

interface CoverPageCardProps {
  /** As it stands among the chapters. */
  cover: Chapter
  href: string
}

/** The front or the back cover of a book, beside its chapters. */
export function CoverPageCard({ cover, href }: CoverPageCardProps) {
  const copy = useStudioCopy()
  return (
    <PosterCard
      href={href}
      prefetch={false}
      title={copy(cover.title)}
      descriptor={`${copy('Book page')} · ${copy('Edit cover')}`}
      visual={<PagePoster page={cover.pages[0]} />}
      overlay={<CardTypeMark type="book" />}
    />
  )
}
