/*
 * Turns words about panels, pages or a whole chapter into pictures that wait to be drawn. A
 * chapter that is named goes before the open one, and its panels come from the book and the
 * script. Words for a page or chapter alone are answered here; words for single panels go on to
 * chosenParts, with the panels in an order that fits their numbers. The result is undefined where
 * no comic chapter is meant, so that the caller can try other readings.
 */
import { randomUUID } from 'node:crypto'
import { inDigits } from '@/cloud/artists/directing/named-shots'
import { folded } from '@/cloud/artists/pictures/words/find-words'
import { type PanelPicture, panelPictures } from '@/cloud/books/panel-pictures'
import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { Store } from '@/cloud/records/store'
import { readWorld } from '@/cloud/writing/read-world'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { theOnlyOne } from '../wishes/the-only-one'
import { chosenParts, type DrawnPart, drawParts, withoutPicture } from './chosen-parts'

/** "Page 2", "all panels on this page", "the whole chapter", which is "all pages" */
const within =
  /^(?:(?<part>.+?) (?:on|in|of|for) )?(?:(?:this|the|my|its|whole|entire|every|all|each|of) )*(?:(?<chapter>chapter|pages(?! \d)|(?<=(?:every|each) )page)|pages?(?: (?<pages>\d+(?:(?:,| and|, and)(?: page)? \d+)*))?)$/i

/** "Draw this panel", "draw page 2": said where a comic is laid out. */
export function picturesOfPage(
  { what, count }: { what: string; count: number },
  question: Question,
  store: Store,
): WaitingPicture[] | undefined {
  const { place, universe } = question
  const [only, shown] = [theOnlyOne(what, question, store), question.shown]
  const chapter = [only, shown].find((record) => record?.kind === 'chapter')
  const book = store.find('book', chapter?.parentId ?? '')
  // A chapter of prose has a picture of its own.
  if (!chapter || !book || !universe || isProseBook(sentText(book.fields.format))) return undefined
  const script = readWorld(universe, store).records.find(({ id }) => id === chapter.id)?.script ?? ''
  const panels = panelPictures(chapter, book, script)
  // Without a page in the place this is NaN, which counts as false below.
  const openPage = Number(/ \/ Page (\d+)/.exec(place)?.[1])
  const places = { first: 1, next: openPage + 1, last: panels.at(-1)?.page }
  // “The last page” of a chapter that ends on page 8 becomes “the page 8”, from which within reads
  // pages as “8”.
  const named = within.exec(withPageNumbers(what, places))
  const { part, pages, ...found } = named?.groups ?? {}
  const isOfAll = chapter === only || found.chapter !== undefined
  // A whole chapter needs no open page. Panels that have a picture are left out, unless all have
  // one.
  if (isOfAll && !part) return drawParts(withoutPicture(panels.map(toPart)), count)
  if (!openPage) return undefined
  const numbers = pages?.match(/\d+/g)?.map(Number) ?? [openPage]
  const there = panels.filter(({ page }) => isOfAll || numbers.includes(page))
  // A page that is named alone is drawn whole, with the panels that have a picture already.
  if (named && !part) return drawParts(there.map(toPart), count)

  // Across several pages, they are counted on.
  const isOfOne = !isOfAll && numbers.length === 1
  // On one page a panel numbered 4 has to lie at index 3, even if panel 3 has no part in the
  // script.
  const parts = isOfOne ? byNumber(there) : there.map(toPart)
  const selected = place.split(' / ').at(-1)?.trim()
  const at = there.findIndex(({ page, label }) => page === openPage && label === selected)
  // With panels 1, 2 and 4, the selected panel 4 is at index 2 of there but at index 3 of parts.
  // If none is selected, both ways lead to index -1 and so to undefined.
  const open = parts[isOfOne ? (there[at]?.number ?? 0) - 1 : at]
  if (!open && /^(?:this|it)$/i.test(what) && !question.hasJustNamed && question.pictures.length === 0) {
    throw new AskBack('Select a panel that has its part in the script, and I can draw it.')
  }
  const chosen = chosenParts(part ?? what, { kind: 'panel', parts, open }, question)
  return chosen && drawParts(chosen, count)
}

/** "Pages 1 to 3", "page two" and "the last page" are counted as panels are. */
const withPageNumbers = (what: string, places: Record<string, number | undefined>): string =>
  what.replace(/(?:\w+ )?\bpages?\b.*$/i, (pages) =>
    inDigits(folded(pages).replaceAll('page', 'panel'))
      .replace(/^(first|next|last) panel$/, (_, place: string) => `page ${places[place]}`)
      .replace(/panel|shot/g, 'page'),
  )

const toPart = ({ label, hasArt, picture }: PanelPicture): DrawnPart => ({
  label,
  told: picture.prompt,
  hasPicture: hasArt,
  // Each call gives an id of its own, since drawParts calls this once for every copy.
  draw: () => ({ ...picture, id: randomUUID() }),
})

/** A panel without its part in the script has a number, too. */
const byNumber = (panels: readonly PanelPicture[]): DrawnPart[] =>
  Array.from({ length: Math.max(0, ...panels.map(({ number }) => number)) }, (_, index) => {
    const panel = panels.find(({ number }) => number === index + 1)
    // The filler counts as having a picture and has no draw, so withoutPicture passes over it
    // while others are bare, and drawParts makes nothing of it.
    return panel ? toPart(panel) : { label: '', told: '', hasPicture: true }
  })
