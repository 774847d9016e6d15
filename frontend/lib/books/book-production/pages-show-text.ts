import { proseToBegin } from '@/frontend/lib/books/pages/page-templates'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'

interface WrittenChapter {
  text: string
  /** As it is printed: empty where it has none. */
  title: string
  /** Its place in the book, from 1. */
  number: number
}

/** Whether a chapter's pages still print what is written in it, under its present name and number. */
export function pagesShowText(pages: readonly ChapterPage[], { text, title, number }: WrittenChapter) {
  const opening = pages.find(({ name }) => /^Chapter \d+$/.test(name))
  const isNamedSo = (layer: PageLayer) => layer.name !== 'Chapter title' || isSame(wordsOf(layer), title)
  if (opening && !(opening.name === `Chapter ${number}` && opening.layers.every(isNamedSo))) return false
  const story = pages.filter(({ templateId }) => templateId === 'prose').flatMap(({ layers }) => layers)
  // Whoever adds a page for a picture may leave the words with which it begins.
  const printed = story.map(wordsOf).filter((words) => words !== proseToBegin)
  return isSame(printed.join(''), text)
}

const wordsOf = (layer: PageLayer) => (layer.type === 'text' ? (layer.settings.text ?? '') : '')

/** Line ends and indents are the pages' own, and they print no signs of emphasis. */
const letters = (text: string) => text.replace(/[\s*_]+/g, '')
const isSame = (printed: string, written: string) => letters(printed) === letters(written)
