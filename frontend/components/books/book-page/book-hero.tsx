import type { ReactNode } from 'react'
import { ProjectHero } from '@/frontend/components/worlds/project-pages/project-hero'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { descriptionExcerpt } from '@/frontend/lib/writing/texts/description-texts'
import { bookCoverUrl } from './book-cover-url'
import type { BookHomeProps } from './book-home-props'

interface BookHeroProps extends Pick<BookHomeProps, 'book' | 'onPreviewCover' | 'onOpenLore'> {
  noPremise: string
  actions: ReactNode
  /** Its chapters, and what is made of them. */
  children: ReactNode
}

/** The cover of a book, what it is about, and where to go on with it. */
export function BookHero({ book, onPreviewCover, ...hero }: BookHeroProps) {
  const copy = useStudioCopy()
  const { name, description } = book
  return (
    <ProjectHero
      {...hero}
      shelf="book"
      project={book}
      coverUrl={bookCoverUrl(book)}
      onPreviewCover={book.profile_image ? onPreviewCover : undefined}
      premise={descriptionExcerpt(description, 420, name)}
      addPremise={copy('Add a premise')}
    />
  )
}
