import { measureLetters } from '@/cloud/artists/lettering/measure-letters'
import { languageOf } from '@/cloud/artists/talk/languages'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import { applyBookDesignToPage } from '@/frontend/lib/books/pages/apply-book-design'
import { createChapterOpening } from '@/frontend/lib/books/pages/chapter-openings'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { textFont } from '@/frontend/lib/books/pages/wrap-text'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { withoutEmphasis } from '@/frontend/lib/writing/texts/without-emphasis'
import { withPicture } from './chapter-picture'
import { fitTitles } from './fit-titles'
import { setProse } from './set-prose'

export interface WrittenChapter {
  title: string
  text: string
  /** Its place in the book, from 1. */
  number: number
  picture?: string
}

/** A title page, the picture of the chapter, and as many pages as the text needs. */
export function layOutProse(
  { title, text, number, picture }: WrittenChapter,
  design: BookDesign,
): ChapterPage[] {
  const opening = createChapterOpening(design, {
    number: chapterNumber[languageOf(text, title)](number),
    title: title === untitledChapter ? '' : title,
  })
  const pages = splitText(withoutEmphasis(text), design).map((part, index) =>
    withText(createPage({ presetId: design.pagePresetId, templateId: 'prose', index: index + 1 }), part),
  )
  const chapter = [
    { ...fitTitles(opening), name: `Chapter ${number}` },
    ...pages.map((page) => applyBookDesignToPage(page, design)),
  ]
  return picture ? withPicture(chapter, picture, design) : chapter
}

/** Chapters are counted in the language in which they are written. */
const chapterNumber: Record<LanguageCode, (number: number) => string> = {
  en: (number) => `Chapter ${number}`,
  de: (number) => `Kapitel ${number}`,
  es: (number) => `Capítulo ${number}`,
  fr: (number) => `Chapitre ${number}`,
  it: (number) => `Capitolo ${number}`,
  ja: (number) => `第${number}章`,
  pt: (number) => `Capítulo ${number}`,
}

function splitText(text: string, design: BookDesign): string[] {
  const page = createPage({ presetId: design.pagePresetId, templateId: 'prose' })
  const [box] = applyBookDesignToPage(page, design).layers
  if (box?.type !== 'text') return []
  const { fontSize = 42, lineHeight = 1.4, align } = box.settings
  return setProse(text, {
    // The window measures alike, but for the last digits: a line that just fits there has to fit here.
    width: box.width - 1,
    lines: Math.floor(box.height / (fontSize * lineHeight)),
    measure: measureLetters(textFont(box.settings, fontSize)),
    isIndented: align !== 'center',
  })
}

/** On a machine with wider letters, the text shrinks to fit. */
function withText(page: ChapterPage, text: string): ChapterPage {
  const layers = page.layers.map((layer) =>
    layer.type === 'text' ? { ...layer, settings: { ...layer.settings, text, autoFit: true } } : layer,
  )
  return { ...page, layers }
}
