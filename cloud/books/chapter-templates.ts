/*
 * Keeps the page layout of one chapter as a template of its book and makes new chapters from it.
 * Saving copies the chapter's pages and strips pictures, script references and bubble text from
 * their layers. Because this happens on saving, the route that uses a template can hand its stored
 * pages on unchanged.
 */
import type { ChapterTemplate } from '@/frontend/lib/books/chapters/use-chapter-sequence-templates'
import { isRecord } from '@/frontend/lib/values/json-record'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import type { Family } from '../requests/family'
import { addCovers } from './book-covers'
import { chapterFields, shownChapter } from './chapters'

/** The layouts of chapters, kept for further chapters of the same book. */
export const chapterTemplates: Family<ChapterTemplate> = {
  kind: 'chapterTemplate',
  path: '/universes/:universe/books/:book/chapter-templates',
  offers: ['list', 'create', 'remove'],
  answer: 'text errors',
  required: { name: 'Give the template a name.' },
  before: {
    create({ name, chapter_id: chapterId }, { store, record: book }) {
      const chapter = typeof chapterId === 'string' ? store.find('chapter', chapterId) : undefined
      // An id that is no text, an unknown chapter and a chapter of another book all end in this
      // same refusal, since a missing chapter has no parentId to match.
      if (chapter?.parentId !== book.id) throw new Refusal(400, 'Choose a chapter of this book.')
      return { name, pages: (chapter.fields.pages as Fields[]).map(emptyPage) }
    },
  },
  routes: [
    {
      method: 'POST',
      path: '/universes/:universe/books/:book/chapter-templates/:chapterTemplate/use',
      answer: 'text errors',
      run(call) {
        const { store, record: template, reply } = call
        // The order matters: the template's pages must replace the empty list that the defaults
        // bring.
        const fields = { ...chapterFields, pages: template.fields.pages }
        const book = call.within('book')
        const chapter = store.create('chapter', fields, { parent: book })
        addCovers(store, book)
        reply.code(201)
        return shownChapter(chapter, call)
      },
    },
  ],
}

/** What fills a layer: its picture with the takes tried for it, and the part of the script that it shows. */
const content = new Set([
  'imageUrl',
  'altText',
  'takes',
  'panelScript',
  'sourcePanelIndex',
  'sourceDialogueIndex',
  'sourceScriptRevisionId',
])

/** A page with its layers in place, without pictures and story text. */
function emptyPage(page: Fields): Fields {
  // A background that is no record stays as it is. Layers that are no list become an empty one,
  // and entries that are no records are dropped.
  const { background, layers } = page
  return {
    ...page,
    ...(isRecord(background) && { background: { ...withoutContent(background), type: 'color' } }),
    layers: Array.isArray(layers) ? layers.filter(isRecord).map(emptyLayer) : [],
  }
}

/**
 * Changes the settings alone, so place and size given on the layer itself stay. Text is emptied
 * only where there was one: { text: 'Hi', imageUrl: 'a.png', size: 12 } becomes { text: '', size:
 * 12 }.
 */
function emptyLayer(layer: Fields): Fields {
  const settings = withoutContent(isRecord(layer.settings) ? layer.settings : {})
  return { ...layer, settings: 'text' in settings ? { ...settings, text: '' } : settings }
}

function withoutContent(fields: Fields): Fields {
  return Object.fromEntries(Object.entries(fields).filter(([name]) => !content.has(name)))
}
