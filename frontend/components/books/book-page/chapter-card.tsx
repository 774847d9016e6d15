/*
 * Draws one chapter as a poster card that links to the given address, with its number, page count
 * and first page. The outer component only decides whether the card can be dragged, and the inner
 * one builds the content from the same props. The outer one is memoized, so callers need to pass
 * stable callbacks if it is to skip renderings.
 */
import { Trash2 } from 'lucide-react'
import { memo } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { DraggableCard } from '@/frontend/components/worlds/entity-chrome/draggable-card'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import type { MoveCard } from '@/frontend/components/worlds/entity-chrome/use-card-drag'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PagePoster } from './page-poster'

interface ChapterCardProps {
  chapter: Chapter
  /** Its place in the book, from 0. */
  index: number
  href: string
  /**
   * Without it the card has no delete button. The card only reports the chapter and leaves asking
   * and deleting to its owner.
   */
  onDelete?: (chapter: Chapter) => void
  /** Where the list allows it, the card can be dragged to another place. */
  moveChapter?: MoveCard
}

/** A chapter of a book, with its first page as the picture. */
export const ChapterCard = memo(function ChapterCard({ moveChapter, ...card }: ChapterCardProps) {
  const content = <ChapterCardContent {...card} />
  // Without a way to move it, the card is returned bare, with no drag wrapper around it.
  if (!moveChapter) return content
  return (
    <DraggableCard kind="chapter" id={card.chapter.id} index={card.index} moveCard={moveChapter}>
      {content}
    </DraggableCard>
  )
})

function ChapterCardContent({ chapter, index, href, onDelete }: Omit<ChapterCardProps, 'moveChapter'>) {
  const copy = useStudioCopy()
  const title = chapterTitle(chapter, copy)
  const { pages } = chapter
  // Sorted into a copy, since sorting in place would reorder the pages of a chapter that others
  // share. Pages with the orders 2, 0 and 1 give the one with 0; a chapter without pages gives
  // undefined, and the poster is passed a label for that case.
  const [cover] = pages.toSorted((one, other) => one.order - other.order)
  return (
    <PosterCard
      href={href}
      prefetch={false}
      title={title}
      descriptor={`${copy('Chapter {0}', index + 1)} · ${formatPageCount(pages.length, copy)}`}
      visual={<PagePoster page={cover} emptyLabel={copy('No pages yet')} />}
      overlay={<CardTypeMark type="chapter" />}
      menu={
        onDelete && (
          <StudioButton
            variant="glass"
            size="sm"
            iconOnly
            aria-label={copy('Delete {0}', title)}
            title={copy('Delete chapter')}
            onClick={() => onDelete(chapter)}
          >
            <Trash2 aria-hidden />
          </StudioButton>
        )
      }
    />
  )
}
