/** The look of a whole book, as its record holds it. */
export interface BookDesign {
  presetId: string
  pagePresetId: string
  paperColor: string
  inkColor: string
  accentColor: string
  bodyFont: string
  headingFont: string
}

/** "Heritage", the design of a book for which nobody has chosen one. */
export const DEFAULT_BOOK_DESIGN: BookDesign = {
  presetId: 'heritage',
  pagePresetId: 'book-6x9',
  paperColor: '#f3ead6',
  inkColor: '#322b25',
  accentColor: '#8b5941',
  bodyFont: 'Times New Roman',
  headingFont: 'Georgia',
}
