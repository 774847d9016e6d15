import { useMemo } from 'react'
import { applyBookDesignToPage } from '@/frontend/lib/books/pages/apply-book-design'
import { createChapterOpening } from '@/frontend/lib/books/pages/chapter-openings'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { getPagePreset } from '@/frontend/lib/books/pages/page-presets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import { cn } from '@/frontend/lib/styling/cn'
import { PageMiniature } from './page-miniature'

interface ThumbnailProps {
  design: BookDesign
  className?: string
}

/** How a chapter of prose opens in a design. */
export function ChapterOpeningThumbnail({ design, className }: ThumbnailProps) {
  const copy = useStudioCopy()
  const page = useMemo(
    () => createChapterOpening(design, { number: copy('Chapter {0}', 1), title: copy('A new scene') }),
    [design, copy],
  )
  return <PageMiniature page={page} design={design} className={className} />
}

/** How a chapter of prose goes on. */
export function StoryPageThumbnail({ design, className }: ThumbnailProps) {
  const copy = useStudioCopy()
  const page = useMemo(
    () => applyBookDesignToPage(createPage({ presetId: design.pagePresetId, templateId: 'prose' }), design),
    [design],
  )
  return (
    <PageMiniature page={page} design={design} storyLine={copy('Once upon a time')} className={className} />
  )
}

/** The panels of a page in one of its layouts. */
export function PanelLayoutThumbnail({
  design,
  layoutId = design.panelLayoutId ?? 'comic-grid',
  className,
}: ThumbnailProps & { layoutId?: string }) {
  const page = useMemo(() => {
    const blank = createPage({ presetId: design.pagePresetId, templateId: layoutId })
    const { layers, ...styled } = applyBookDesignToPage(blank, design)
    // Lines drawn by hand follow from the ids, and so are the same each time.
    return { ...styled, layers: layers.map((layer, index) => ({ ...layer, id: `${layoutId}:${index}` })) }
  }, [design, layoutId])
  return <PageMiniature page={page} design={design} className={className} />
}

interface PageSequenceStripProps extends ThumbnailProps {
  /** In place of the design's own sequence. */
  layouts?: readonly string[]
  display?: 'grid' | 'strip'
}

/** The pages of a comic in the rhythm of its layouts. */
export function PageSequenceStrip({ design, layouts, display = 'grid', className }: PageSequenceStripProps) {
  const shown = layouts?.length ? layouts : pageSequenceOf(design)
  const { widthPx, heightPx } = getPagePreset(design.pagePresetId)
  const isGrid = display === 'grid'
  return (
    <div
      aria-hidden
      className={cn('gap-1.5', isGrid ? 'grid grid-cols-2 grid-rows-2' : 'flex h-20', className)}
      style={isGrid ? { aspectRatio: `${widthPx} / ${heightPx}` } : undefined}
    >
      {shown.map((layoutId, index) => (
        <PanelLayoutThumbnail
          key={`${index} ${layoutId}`}
          design={design}
          layoutId={layoutId}
          className={isGrid ? 'size-full min-h-0' : 'h-full'}
        />
      ))}
    </div>
  )
}

/** The layouts through which a comic goes, page by page. */
export function pageSequenceOf({ pageSequence, panelLayoutId }: BookDesign): readonly string[] {
  return pageSequence?.length ? pageSequence : [panelLayoutId ?? 'comic-grid']
}
