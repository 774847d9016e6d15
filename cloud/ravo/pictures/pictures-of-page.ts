import { randomUUID } from 'node:crypto'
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
  /^(?:(?<part>.+?) (?:on|in|of|for) )?(?:(?:this|the|my|its|whole|entire|every|all|each|of) )*(?:(?<chapter>chapter|pages(?! \d)|(?<=(?:every|each) )page)|pages?(?: (?<pages>\d+(?:(?:,| and|, and) \d+)*))?)$/i

/** "Draw this panel", "draw page 2": said where a comic is laid out. */
export function picturesOfPage(
  { what, count }: { what: string; count: number },
  question: Question,
  store: Store,
): WaitingPicture[] | undefined {
  const { place, universe } = question
  const [named, shown] = [theOnlyOne(what, question, store), question.shown]
  const chapter = [named, shown].find((record) => record?.kind === 'chapter')
  const book = store.find('book', chapter?.parentId ?? '')
  // A chapter of prose has a picture of its own.
  if (!chapter || !book || !universe || isProseBook(sentText(book.fields.format))) return undefined
  const script = readWorld(universe, store).records.find(({ id }) => id === chapter.id)?.script ?? ''
  const panels = panelPictures(chapter, book, script)
  const { part, pages, ...found } = within.exec(what)?.groups ?? {}
  const isOfAll = chapter === named || found.chapter !== undefined
  if (isOfAll && !part) return drawParts(withoutPicture(panels.map(toPart)), count)
  const openPage = Number(/ \/ Page (\d+)/.exec(place)?.[1])
  if (!openPage) return undefined
  const numbers = pages?.match(/\d+/g)?.map(Number) ?? [openPage]
  const there = panels.filter(({ page }) => isOfAll || numbers.includes(page))
  if (within.test(what) && !part) return drawParts(there.map(toPart), count)

  const parts = isOfAll ? there.map(toPart) : byNumber(there)
  const selected = place.split(' / ').at(-1)?.trim()
  const at = there.findIndex(({ page, label }) => page === openPage && label === selected)
  const open = isOfAll ? parts[at] : parts[(there[at]?.number ?? 0) - 1]
  if (!open && /^(?:this|it)$/i.test(what) && !question.hasJustNamed && question.pictures.length === 0) {
    throw new AskBack('Select a panel that has its part in the script, and I can draw it.')
  }
  const chosen = chosenParts(part ?? what, { kind: 'panel', parts, open }, question)
  return chosen && drawParts(chosen, count)
}

const toPart = ({ label, hasArt, picture }: PanelPicture): DrawnPart => ({
  label,
  told: picture.prompt,
  hasPicture: hasArt,
  draw: () => ({ ...picture, id: randomUUID() }),
})

/** A panel without its part in the script has a number, too. */
const byNumber = (panels: readonly PanelPicture[]): DrawnPart[] =>
  Array.from({ length: Math.max(0, ...panels.map(({ number }) => number)) }, (_, index) => {
    const panel = panels.find(({ number }) => number === index + 1)
    return panel ? toPart(panel) : { label: '', told: '', hasPicture: true }
  })
