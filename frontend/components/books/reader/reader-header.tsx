/*
 * The bar above the reader, with the title, the contents, the choice of layout and view, focus and
 * export. It holds no state: what is selected follows from `place`, and the controls report
 * changes through `onMove`, `onFocus` or the export's own function. Without a unit, the contents
 * are left out and focus and export are disabled, while layout and view can still be chosen.
 */
import { BookOpen, Focus, GalleryVertical } from 'lucide-react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import type { ReaderPlace } from '@/frontend/lib/books/reading/reader-place'
import type { ReaderContents, ReaderUnit } from '@/frontend/lib/books/reading/reader-units'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ContentsMenu } from './contents-menu'
import { ReaderActionsMenu } from './reader-actions-menu'
import type { useReaderExport } from './use-reader-export'

interface ReaderHeaderProps {
  projectName: string
  editionLabel: string
  backHref: string
  pageCount: number
  /**
   * Also serves as the sign that there are pages to read, for the contents, focus and export
   * alike.
   */
  contents: readonly ReaderContents[]
  /** None while the book has no pages. */
  unit: ReaderUnit | undefined
  place: ReaderPlace
  /**
   * Takes only the fields that change. Choosing a chapter sends the unit together with the paged
   * view, so a reader who was scrolling leaves the column and sees that chapter alone.
   */
  onMove: (change: Partial<ReaderPlace>) => void
  /**
   * Apart from `onMove`, since focus is not part of the kept place: it also hides this header,
   * which the parent has to do.
   */
  onFocus: () => void
  /**
   * Spread onto `ReaderActionsMenu` as it is, so the fields that the hook returns have to be named
   * like the props of that menu.
   */
  exporting: ReturnType<typeof useReaderExport>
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
  exporting,
}: ReaderHeaderProps) {
  const copy = useStudioCopy()
  const isScrolling = place.viewMode === 'scroll'
  // Names what a click will do, not the present state, which `selected` shows. It serves as
  // tooltip and as spoken label, as the visible word is hidden in narrow windows.
  const scrollLabel = copy(isScrolling ? 'Switch to paged reading' : 'Scroll all pages')
  return (
    <WorkspaceHeader
      back={{ href: backHref, label: copy('Back to book') }}
      icon={<BookOpen aria-hidden />}
      title={projectName}
      details={`${editionLabel} · ${formatPageCount(pageCount, copy)}`}
    >
      {unit && (
        <ContentsMenu
          contents={contents}
          unit={unit}
          onChoose={(unitIndex) => onMove({ unitIndex, viewMode: 'focus' })}
        />
      )}
      <SegmentedControl
        raised
        label={copy('Page layout')}
        value={place.readerMode}
        onChange={(readerMode) => onMove({ readerMode })}
        options={[
          { value: 'page', label: copy('Page') },
          { value: 'book', label: copy('Spreads') },
        ]}
      />
      <Tooltip label={scrollLabel}>
        <ChipButton
          label={
            <>
              <GalleryVertical aria-hidden className="size-4" />
              <span className="max-lg:hidden">{copy('Scroll')}</span>
            </>
          }
          selected={isScrolling}
          aria-label={scrollLabel}
          onClick={() => onMove({ viewMode: isScrolling ? 'focus' : 'scroll' })}
        />
      </Tooltip>
      <Tooltip label={copy('Focus on the page')}>
        <StudioButton
          size="sm"
          variant="ghost"
          aria-label={copy('Focus on reading')}
          disabled={!unit}
          onClick={onFocus}
        >
          <Focus aria-hidden />
          <span className="max-lg:hidden">{copy('Focus on reading')}</span>
        </StudioButton>
      </Tooltip>
      <ReaderActionsMenu hasPages={unit !== undefined} {...exporting} />
    </WorkspaceHeader>
  )
}
