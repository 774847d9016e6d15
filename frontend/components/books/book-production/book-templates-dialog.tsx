/*
 * Fills the shared templates dialog with the designs for prose. The typed query and the chosen
 * category are held here as state, and a change to either renders the dialog again with a newly
 * filtered list from `findBookTemplates`. The current template, the ids of the book and the two
 * callbacks pass through unchanged in the spread props. The list shows a chapter opening for each
 * design, and the preview sets that opening beside a story page.
 */
import { useState } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import { BOOK_TEMPLATE_CATEGORIES, findBookTemplates } from './book-template-categories'
import { ChapterOpeningThumbnail, StoryPageThumbnail } from './design-thumbnails'
import { type StyleTemplate, TemplatesDialog } from './templates-dialog'

interface BookTemplatesDialogProps {
  current: StyleTemplate
  universeId: string
  projectId: string
  /**
   * Passed on as it is: nothing in this component calls it or changes the design that it receives.
   */
  onUse: (design: BookDesign) => void
  onClose: () => void
}

/** The designs for prose, with how a chapter opens and goes on in the one that is looked at. */
export function BookTemplatesDialog(props: BookTemplatesDialogProps) {
  // Also handed to `findBookTemplates`, so that the search compares with the words on screen and
  // not with their untranslated source.
  const copy = useStudioCopy()
  // Works together with the category, and a design must pass both: under 'classic', no query can
  // bring up more than 'heritage', 'literary' and 'poetry'.
  const [query, setQuery] = useState('')
  // Must be an id from `BOOK_TEMPLATE_CATEGORIES`. 'all' is the one value that lifts the
  // restriction; an unknown id would match no design and leave the list empty.
  const [category, setCategory] = useState('all')
  return (
    <TemplatesDialog
      {...props}
      title={copy('Book templates')}
      closeLabel={copy('Close book templates')}
      hint={copy(
        'Choose the page composition you want throughout the book. You can adjust colors and type afterward.',
      )}
      toolbar={
        <div className="flex flex-wrap items-center gap-3">
          <StudioSearchField
            query={query}
            onQueryChange={setQuery}
            label={copy('Search book templates')}
            placeholder={copy('Search templates…')}
            className="min-w-56"
          />
          <div role="group" aria-label={copy('Template categories')} className="flex flex-wrap gap-1">
            {BOOK_TEMPLATE_CATEGORIES.map(({ id, label }) => (
              <ChipButton
                key={id}
                label={copy(label)}
                selected={id === category}
                onClick={() => setCategory(id)}
              />
            ))}
          </div>
        </div>
      }
      listLabel={copy('Book style templates')}
      templates={findBookTemplates(query, category, copy)}
      renderThumbnail={(design) => <ChapterOpeningThumbnail design={design} className="h-36" />}
      renderPreview={(design) => (
        <>
          <div className="grid grid-cols-2 gap-3">
            <figure>
              <ChapterOpeningThumbnail design={design} className="w-full" />
              <figcaption className="mt-1.5 text-ui-12 text-ink-2">{copy('Chapter opening')}</figcaption>
            </figure>
            <figure>
              <StoryPageThumbnail design={design} className="w-full" />
              <figcaption className="mt-1.5 text-ui-12 text-ink-2">{copy('Story page')}</figcaption>
            </figure>
          </div>
          <p className="text-ui-12 text-ink-2">
            {copy(
              'The chapter opens with a title page, then story pages. Illustration areas are empty until you add art.',
            )}
          </p>
        </>
      )}
    />
  )
}
