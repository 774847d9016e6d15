/*
 * Sets the picture behind a cover: one chosen from the universe, or the picture of the book
 * itself. Each change goes through changeBackground, which also records whether the cover now has
 * a picture of its own. The preview, the fit and the offer to use the book's picture are all
 * worked out from the page, so they follow the document after an edit. Only whether the image
 * browser is open is kept as local state.
 */
import { Image as ImageIcon } from 'lucide-react'
import { useState } from 'react'
import { bookCoverUrl } from '@/frontend/components/books/book-page/book-cover-url'
import { PagePicture } from '@/frontend/components/books/pages/page-picture'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { pictureFit } from '@/frontend/lib/books/pages/picture-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import type { ChapterPage, PageBackground } from '@/frontend/lib/records/page'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { EditorSection } from '../controls/editor-section'
import { SelectRow } from '../controls/select-row'

/**
 * Loaded with import() and rendered only while isChoosing is true, so the section can be shown
 * without it.
 */
const UniverseImageBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/universe-image-browser'),
  'UniverseImageBrowser',
  '',
)

/** The picture that fills a cover behind its words. */
export function CoverImageSection({ address, page }: { address: PagesAddress; page: ChapterPage }) {
  const copy = useStudioCopy()
  const { changeBackground, isChoosing, setChoosing } = useCoverBackground(page)
  // Book and universe can both be missing. Without the book its picture is not offered, and
  // without the universe the browser gets no name.
  const { project: book, universe } = useProject(address.universeId, address.projectId, 'book')
  const { background, metadata } = page
  const isPicture = background.type === 'image'
  // A newly picked image keeps this fit, while the book's picture is set to cover.
  const fit = pictureFit(background)
  const bookPicture = book && bookCoverUrl(book)
  // Never offered on a front cover, whether the address or the page's role says so. Elsewhere it
  // is offered only if pressing it would change something: the picture differs, or it is the same
  // but the cover is marked as customized. In that second case pressing it takes the mark away.
  const canFollowBook =
    bookPicture &&
    address.side !== 'front_cover' &&
    metadata?.role !== 'front_cover' &&
    (background.imageUrl !== bookPicture || metadata?.coverBackgroundCustomized)
  return (
    <EditorSection title={copy('Cover image')} icon={ImageIcon} defaultExpanded>
      <div className="flex items-center gap-4">
        <div
          role="img"
          aria-label={copy('Current cover background')}
          className="relative w-24 shrink-0 overflow-clip rounded-[6px] border border-hairline bg-clip-padding"
          style={{
            aspectRatio: `${page.widthPx} / ${page.heightPx}`,
            backgroundColor: background.color || '#202730',
          }}
        >
          {isPicture && <PagePicture settings={background} isMiniature />}
        </div>
        <div className="min-w-0 flex-1 space-y-3">
          <p className="text-ui-12 text-ink-2">{copy('Choose a full-page image behind the cover layout.')}</p>
          <StudioButton size="sm" className="w-full" onClick={() => setChoosing(true)}>
            {copy('Choose image')}
          </StudioButton>
        </div>
      </div>
      {isPicture && (
        <SelectRow
          label={copy('Image fit')}
          value={fit}
          options={[
            { value: 'cover', label: copy('Fill page') },
            { value: 'contain', label: copy('Show full image') },
            { value: 'stretch', label: copy('Stretch') },
          ]}
          onChange={(chosen) => changeBackground({ fit: chosen }, true)}
        />
      )}
      {canFollowBook && (
        <StudioButton
          size="sm"
          className="w-full"
          onClick={() =>
            changeBackground(
              { type: 'image', imageUrl: bookPicture, fit: 'cover', ...keptInView(book.focal_point) },
              false,
            )
          }
        >
          {copy('Use book profile image')}
        </StudioButton>
      )}
      {address.side === 'front_cover' && (
        <p className="text-ui-12 text-ink-2">
          {copy(
            'When the page is saved, use Update book cover above to show the finished cover on the book and in Media.',
          )}
        </p>
      )}
      {isChoosing && (
        <UniverseImageBrowser
          isOpen
          onCloseAction={() => setChoosing(false)}
          universeId={address.universeId}
          universeName={universe?.name}
          onSelectImageAction={(picked) => {
            const imageUrl = toStoredMediaPath(picked)
            // Without a point, keptInView gives both positions as undefined. They have to be in
            // the object all the same: the changes are spread over the old background, and
            // positions left out would stay from the former picture.
            changeBackground({ type: 'image', imageUrl, fit, ...keptInView() }, true)
            setChoosing(false)
          }}
        />
      )}
    </EditorSection>
  )
}

/** The part of a picture that stays in view, or its middle. It was chosen for that picture alone. */
const keptInView = (point?: FocalPoint | null) => ({ imagePositionX: point?.x, imagePositionY: point?.y })

/**
 * Finds the page by its id in the document at the time of the edit and leaves the other pages as
 * they are. The changes are merged into the background, so a new fit alone keeps the picture. The
 * coverBackgroundCustomized mark is written with each change: true for a picked image and also for
 * a changed fit, false for the book's picture. So a cover that follows the book counts as
 * customized once its fit is changed.
 */
function useCoverBackground(page: ChapterPage) {
  const { applyDocumentEdit } = usePageEditorActions()
  const [isChoosing, setChoosing] = useState(false)
  /** A cover that nobody has given a picture of its own follows the book. */
  const changeBackground = (changes: Partial<PageBackground>, isOwn: boolean) =>
    applyDocumentEdit((document) => ({
      ...document,
      pages: document.pages.map((each) =>
        each.id === page.id
          ? {
              ...each,
              background: { ...each.background, ...changes },
              metadata: { ...each.metadata, coverBackgroundCustomized: isOwn },
            }
          : each,
      ),
    }))
  return { changeBackground, isChoosing, setChoosing }
}
