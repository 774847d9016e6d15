/*
 * Edits the design of a comic or manga: page size, gutters, the layout of each page in the
 * sequence, and three colors. It keeps no draft. Each control merges its change into `value` and
 * hands the whole design to `onChange`, and the result comes back as the next `value`. The summary
 * picture follows a deferred copy of it, while the fields show the current one. Browsing opens a
 * dialog whose chosen template goes to the same `onChange`.
 */
import { useDeferredValue, useState } from 'react'
import {
  CHAPTER_PAGE_LAYOUT_OPTIONS,
  chapterStylesForFormat,
  type ComicFormat,
  GUTTER_STYLE_OPTIONS,
} from '@/frontend/lib/books/pages/chapter-styles'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { StylePickerProps } from './book-style-picker'
import { PageSequenceStrip, pageSequenceOf } from './design-thumbnails'
import { DesignColorField, DesignSelectField, pageSizesFor } from './style-fields'
import { StyleSummary } from './style-summary'
import { TemplatesDialog } from './templates-dialog'

/**
 * Indexed by `format`, so its keys must match the values of `ComicFormat`.
 */
const pageSizes = {
  comic: [
    { value: 'us-comic', label: 'US Comic' },
    { value: 'square', label: text('Square') },
  ],
  manga: [
    { value: 'manga-b5', label: 'Manga B5' },
    { value: 'webtoon', label: 'Webtoon' },
  ],
}

/**
 * `as const` keeps each `field` a literal name, which lets `value[field]` be typed as a color of
 * the design and not as any property.
 */
const colorFields = [
  { field: 'paperColor', label: text('Paper') },
  { field: 'inkColor', label: text('Ink') },
  { field: 'accentColor', label: text('Accent') },
] as const

/** Chooses how a comic looks and how the layouts of its pages follow each other, and tells nobody but `onChange`. */
export function ChapterStylePicker({
  format,
  value,
  onChange,
  disabled = false,
  ...book
}: StylePickerProps & { format: ComicFormat }) {
  const copy = useStudioCopy()
  // The dialog is mounted only while this is true, so whatever state it holds starts afresh each
  // time it opens.
  const [isBrowsing, setBrowsing] = useState(false)
  // A color field reports every movement of the pointer. The pictures follow when there is time.
  const shown = useDeferredValue(value)
  const styles = chapterStylesForFormat(format)
  // A design whose preset isn't among the styles of this format is shown under the first style.
  // That affects the summary and the dialog only; `value` itself isn't changed.
  const current = styles.find(({ design }) => design.presetId === value.presetId) ?? styles[0]
  // Reached only if the format has no styles at all. It has to stay below the hooks, which React
  // needs to run in the same order on every render.
  if (!current) return null
  // Builds on `value` and not on the deferred `shown`, which can lag behind; merging into that
  // would undo an edit made a moment ago.
  const change = (changes: Partial<BookDesign>) => onChange({ ...value, ...changes })
  // Has at least one entry: a design without a sequence gives its single panel layout, or
  // 'comic-grid' if it has none. So there is always a field for page 1.
  const sequence = pageSequenceOf(value)
  return (
    <>
      <StyleSummary
        {...book}
        template={current}
        thumbnail={<PageSequenceStrip design={shown} className="h-full" />}
        styleCount={styles.length}
        disabled={disabled}
        onBrowse={() => setBrowsing(true)}
        hint={copy('The sequence sets the rhythm for new chapters and repeats for longer scripts.')}
      >
        <div className="grid gap-4 sm:grid-cols-2">
          <DesignSelectField
            label={copy('Page size')}
            value={value.pagePresetId}
            options={pageSizesFor(value, pageSizes[format])}
            disabled={disabled}
            onChange={(pagePresetId) => change({ pagePresetId })}
          />
          <DesignSelectField
            label={copy('Gutters and outline')}
            value={value.panelStyleId ?? 'clean'}
            options={GUTTER_STYLE_OPTIONS}
            disabled={disabled}
            onChange={(panelStyleId) => change({ panelStyleId })}
          />
        </div>
        <section aria-label={copy('Chapter page sequence')}>
          <h5 className="mb-3 text-ui-13 font-medium">{copy('Chapter page sequence')}</h5>
          <div className="grid gap-4 sm:grid-cols-2">
            {sequence.map((layoutId, place) => (
              <DesignSelectField
                key={place}
                label={copy('Page {0}', place + 1)}
                value={layoutId}
                options={CHAPTER_PAGE_LAYOUT_OPTIONS}
                disabled={disabled}
                onChange={(chosen) => {
                  // `with` returns a copy, so the array inside the present design isn't altered.
                  // For a sequence A, B, C, D, choosing X at place 2 gives A, B, X, D.
                  const pageSequence = sequence.with(place, chosen)
                  // The single layout is kept equal to the first page of the sequence, because
                  // `pageSequenceOf` and `PanelLayoutThumbnail` fall back on it. Writing only the
                  // sequence could leave the two telling different things.
                  change({ pageSequence, panelLayoutId: pageSequence[0] })
                }}
              />
            ))}
          </div>
        </section>
        <div className="flex flex-wrap gap-x-6 gap-y-3">
          {colorFields.map(({ field, label }) => (
            <DesignColorField
              key={field}
              label={copy(label)}
              value={value[field]}
              disabled={disabled}
              onChange={(color) => change({ [field]: color })}
            />
          ))}
        </div>
      </StyleSummary>
      {isBrowsing && (
        <TemplatesDialog
          {...book}
          title={copy('{0} chapter templates', copy(format === 'manga' ? 'Manga' : 'Comic'))}
          closeLabel={copy('Close templates')}
          hint={copy('Choose a four-page rhythm. Each page has its own panel arrangement.')}
          listLabel={copy('Chapter styles')}
          templates={styles}
          current={current}
          renderThumbnail={(design) => <PageSequenceStrip design={design} className="h-36" />}
          renderPreview={(design) => <PageSequenceStrip design={design} className="mx-auto h-96" />}
          onUse={onChange}
          onClose={() => setBrowsing(false)}
        />
      )}
    </>
  )
}
