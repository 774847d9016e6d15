import type { LayoutTemplate } from '@/frontend/lib/books/pages/layout-template'
import type { Family } from '../requests/family'
import { sentRecords } from '../requests/sent-fields'

/** The panels of a page, kept for further pages of the same book. */
export const layoutTemplates: Family<LayoutTemplate> = {
  kind: 'layoutTemplate',
  path: '/universes/:universe/books/:book/layout-templates',
  offers: ['list', 'create', 'remove'],
  answer: 'text errors',
  required: { name: 'Give the layout a name.' },
  before: {
    create: ({ name, layers }) => ({
      name,
      layers: sentRecords(layers, 'The panels of this layout can’t be read.'),
    }),
  },
}
