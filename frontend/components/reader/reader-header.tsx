/*
 * The bar above the reader, with the book's title, edition and page count, and the controls for
 * place and layout. It keeps no state: what it shows comes from `place` and `unit`, and each
 * control reports back through `onMove` or `onFocus`. Without a unit the contents menu is left out
 * and the focus button is disabled, while the layout and scroll controls stay usable.
 */
import { BookOpen, Maximize, ScrollText } from 'lucide-react'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WriterHeader } from '@/frontend/components/writer-frame/writer-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ReaderPlace } from '@/frontend/lib/reading/reader-place'
import type { ReaderContents, ReaderUnit } from '@/frontend/lib/reading/reader-units'
import { formatPageCount } from '@/frontend/lib/writing/counts'
import { ContentsMenu } from './contents-menu'

interface ReaderHeaderProps {
  projectName: string
  editionLabel: string
  backHref: string
  pageCount: number
  contents: readonly ReaderContents[]
  /** None while the book has no pages. */
  unit: ReaderUnit | undefined
  place: ReaderPlace
  /**
   * Receives just the fields that change, to be merged by the parent. The layout control sends
   * `readerMode` alone. A choice in the contents sends `unitIndex` together with `viewMode:
   * 'focus'`, so it also leaves the scrolled column.
   */
  onMove: (change: Partial<ReaderPlace>) => void
  /**
   * Separate from the view mode of the same name: the focus button calls this and sends no change
   * of place.
   */
  onFocus: () => void
}

export function ReaderHeader({
  projectName,
  editionLabel,
  backHref,
  pageCount,
  contents,
  unit,
  place,
  onMove,
  onFocus,
}: ReaderHeaderProps) {
  const copy = useStudioCopy()
  // Decides how the scroll button looks and what it does. In 'scroll' it is pressed and a click
  // sends 'focus'; in another mode a click sends 'scroll'. Its accessible name tells what the
  // click will do, not the present state.
  const isScrolling = place.viewMode === 'scroll'
  return (
    <WriterHeader
      back={{ href: backHref, label: copy('Back to book'), tooltip: copy('Back to book') }}
      icon={<BookOpen aria-hidden />}
      title={projectName}
      status={`${editionLabel} · ${formatPageCount(pageCount, copy)}`}
    >
      {unit && (
        <ContentsMenu
          contents={contents}
          unit={unit}
          onChoose={(unitIndex) => onMove({ unitIndex, viewMode: 'focus' })}
        />
      )}
      <SegmentedControl
        label={copy('Page layout')}
        value={place.readerMode}
        onChange={(readerMode) => onMove({ readerMode })}
        options={[
          { value: 'page', label: copy('Page') },
          { value: 'book', label: copy('Spreads') },
        ]}
      />
      <StudioButton
        size="sm"
        variant="ghost"
        pressed={isScrolling}
        aria-label={isScrolling ? copy('Switch to paged reading') : copy('Scroll all pages')}
        onClick={() => onMove({ viewMode: isScrolling ? 'focus' : 'scroll' })}
      >
        <ScrollText aria-hidden />
        <span className="max-lg:hidden">{copy('Scroll')}</span>
      </StudioButton>
      <StudioButton
        size="sm"
        variant="ghost"
        aria-label={copy('Focus on reading')}
        disabled={!unit}
        onClick={onFocus}
      >
        <Maximize aria-hidden />
        <span className="max-lg:hidden">{copy('Focus on reading')}</span>
      </StudioButton>
    </WriterHeader>
  )
}
