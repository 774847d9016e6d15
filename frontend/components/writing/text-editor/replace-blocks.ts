import { alignParagraphs } from '@/frontend/lib/autosave/align-paragraphs'
import { movedPlace } from '@/frontend/lib/autosave/moved-place'
import { readSelection, selectText } from './text-selection'

/**
 * Shows another text by replacing only the blocks that say something else. The caret stays among its words, an empty
 * line where somebody is about to write stays open, and the lines on the screen don't jump.
 * @param say Gives the words of a block, and none for an empty line.
 */
export function replaceBlocks(surface: Element, next: Element, say: (block: Node) => string) {
  const filled = (parent: Element) =>
    [...parent.childNodes].map((block) => ({ block, words: say(block) })).filter(({ words }) => words)
  const [before, after] = [filled(surface), filled(next)]
  const pairs = alignParagraphs(
    before.map(({ words }) => words),
    after.map(({ words }) => words),
  )
  const formerOf = new Map(pairs.map(([one, other]) => [other, before[one]]))

  let last: ChildNode | undefined
  for (const [index, { block, words }] of after.entries()) {
    const former = formerOf.get(index)
    if (former?.words === words) last = former.block
    else {
      if (former) keepingCaretIn(surface, former.block, block, () => former.block.replaceWith(block))
      else surface.insertBefore(block, behind(last))
      last = block
    }
  }
  const stayed = new Set([...formerOf.values()].map((former) => former?.block))
  for (const { block } of before) {
    if (stayed.has(block)) continue
    const neighbour = block.previousSibling ?? block.nextSibling
    keepingCaretIn(surface, block, neighbour, () => block.remove())
  }

  /** Behind a block and the empty lines that follow it. */
  function behind(block: ChildNode | undefined): ChildNode | null {
    let place = block ? block.nextSibling : surface.firstChild
    while (place && !say(place)) place = place.nextSibling
    return place
  }
}

function keepingCaretIn(surface: Element, block: Node, next: Node | null, replace: () => void) {
  const caret = document.activeElement === surface ? readSelection(block) : undefined
  const place = (offset: number) => movedPlace(block.textContent ?? '', next?.textContent ?? '', offset)
  replace()
  if (caret && next) selectText(next, place(caret.start), place(caret.end), caret.beginsText)
}
