import { layOutProse } from '@/cloud/books/chapter-layouts/lay-out-prose'
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import { within } from '../limits'

/** Whoever previews a long book waits for every chapter: 30,000 words in at most a second. */
export function chapterPages(): Promise<void> {
  // As many different words as a novelist uses.
  const words = Array.from({ length: 30_000 }, (_, place) => {
    const word = (place ** 2 % 5987).toString(27) + 'lamplighter'.slice(place % 7)
    return place % 60 === 59 ? `${word}.\n\n` : `${word} `
  })
  const begin = performance.now()
  const pages = layOutProse({ title: 'Long', text: words.join(''), number: 1 }, DEFAULT_BOOK_DESIGN)
  const seconds = (performance.now() - begin) / 1000
  console.log(`30,000 words on ${pages.length} pages: ${within(1, seconds, 2)} s`)
  return Promise.resolve()
}
