/*
 * Lets the user set the template, page size, fonts and colors of a book's design. The design
 * belongs to the parent: a change in a field goes out through `onChange` as a complete new design
 * and comes back as `value`. The only state kept here is whether the template dialog is open, and
 * a deferred copy of the design feeds the thumbnail.
 */
import { useDeferredValue, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { BOOK_DESIGN_PRESETS, type BookDesign } from '@/frontend/lib/records/book-design'
import { BookTemplatesDialog } from './book-templates-dialog'
import { ChapterOpeningThumbnail } from './design-thumbnails'
import { DesignColorField, DesignSelectField, pageSizesFor } from './style-fields'
import { StyleSummary } from './style-summary'

const BOOK_BODY_FONTS = ['Georgia', 'Times New Roman', 'Arial', 'Verdana'].map((font) => ({
  value: font,
  label: font,
}))

/**
 * The values are what a design keeps as `pagePresetId`. The production panel uses the same list to
 * name the chosen size, so a size added here shows up in both.
 */
export const BOOK_PAGE_SIZE_OPTIONS = [
  { value: 'book-6x9', label: text('6 × 9 in') },
  { value: 'book-letter', label: text('Letter') },
  { value: 'a4', label: 'A4' },
  { value: 'square', label: text('Square') },
]

/**
 * `as const` keeps the field names as literal types. As plain strings they would not be accepted
 * as keys of a design by `fieldFor`.
 */
const BOOK_COLOR_FIELDS = [
  { field: 'paperColor', label: text('Paper') },
  { field: 'inkColor', label: text('Text') },
  { field: 'accentColor', label: text('Accent') },
] as const

export interface StylePickerProps {
  value: BookDesign
  onChange: (design: BookDesign) => void
  disabled?: boolean
  universeId: string
  projectId: string
}

/** Chooses how a book of prose looks, and tells nobody but `onChange`. */
export function BookStylePicker({ value, onChange, disabled = false, ...book }: StylePickerProps) {
  const copy = useStudioCopy()
  const [isBrowsing, setBrowsing] = useState(false)
  // A color field reports every movement of the pointer. The picture follows when there is time.
  const shown = useDeferredValue(value)
  // An unknown preset id falls back to the first preset, so that summary and dialog have a
  // template to show. The design itself is not changed by this.
  const current = BOOK_DESIGN_PRESETS.find(({ id }) => id === value.presetId) ?? BOOK_DESIGN_PRESETS[0]
  if (!current) return null
  const fieldFor = (field: keyof BookDesign) => ({
    value: value[field] as string,
    disabled,
    // Sends the whole design with one field replaced: choosing "a4" as page size keeps fonts and
    // colors. It builds on `value` and not on `shown`, which may lag behind and would bring back
    // older settings.
    onChange: (chosen: string) => onChange({ ...value, [field]: chosen }),
  })
  return (
    <>
      <StyleSummary
        {...book}
        template={current}
        thumbnail={<ChapterOpeningThumbnail design={shown} className="h-full" />}
        styleCount={BOOK_DESIGN_PRESETS.length}
        disabled={disabled}
        onBrowse={() => setBrowsing(true)}
        hint={copy('These settings are used for new and rebuilt chapter pages.')}
      >
        <div className="grid gap-4 sm:grid-cols-3">
          <DesignSelectField
            label={copy('Page size')}
            options={pageSizesFor(value, BOOK_PAGE_SIZE_OPTIONS)}
            {...fieldFor('pagePresetId')}
          />
          <DesignSelectField
            label={copy('Body type of a book')}
            options={BOOK_BODY_FONTS}
            {...fieldFor('bodyFont')}
          />
          <DesignSelectField
            label={copy('Heading type')}
            options={BOOK_BODY_FONTS}
            {...fieldFor('headingFont')}
          />
        </div>
        <div className="flex flex-wrap gap-x-6 gap-y-3">
          {BOOK_COLOR_FIELDS.map(({ field, label }) => (
            <DesignColorField key={field} label={copy(label)} {...fieldFor(field)} />
          ))}
        </div>
      </StyleSummary>
      {isBrowsing && (
        <BookTemplatesDialog
          {...book}
          current={current}
          onUse={onChange}
          onClose={() => setBrowsing(false)}
        />
      )}
    </>
  )
}
