import { type Chip, type ComposerText, isChip, joinPieces, textLength } from './composer-text'

/** Shows a text with chips in an editable element, and reads what became of it. */
export function createComposerView(root: HTMLElement) {
  const elements = new WeakMap<Chip, HTMLElement>()
  const chips = new WeakMap<Node, Chip>()

  /** The element that stands for a chip. What is seen of it is drawn by others. */
  function elementOf(chip: Chip): HTMLElement {
    const known = elements.get(chip)
    if (known) return known
    const element = document.createElement('span')
    const { id, type, name, universeId } = chip.entity
    element.contentEditable = 'false'
    element.dataset.chipId = id
    element.dataset.chipType = type
    element.dataset.chipName = name
    if (universeId) element.dataset.chipUniverse = universeId
    elements.set(chip, element)
    chips.set(element, chip)
    return element
  }

  const pieceOf = (node: Node): string | Chip => {
    // The browser puts one at the end that isn't seen.
    if (node instanceof HTMLBRElement) return node.nextSibling ? '\n' : ''
    return chips.get(node) ?? node.textContent ?? ''
  }

  const lengthOf = (nodes: readonly Node[]) => textLength(nodes.map(pieceOf))

  function placeOf(node: Node, offset: number): number {
    const nodes = [...root.childNodes]
    if (node === root) return lengthOf(nodes.slice(0, offset))
    const index = nodes.findIndex((child) => child.contains(node))
    return lengthOf(nodes.slice(0, index)) + (node instanceof Text ? offset : 1)
  }

  return {
    elementOf,
    read: (): ComposerText => joinPieces([...root.childNodes].map(pieceOf)),

    draw(text: ComposerText) {
      const last = text.at(-1)
      const isLineOpen = typeof last === 'string' && last.endsWith('\n')
      root.replaceChildren(
        ...text.map((piece) => (isChip(piece) ? elementOf(piece) : piece)),
        // Otherwise the caret couldn't stand in an empty last line.
        ...(isLineOpen ? [document.createElement('br')] : []),
      )
    },

    /** What is selected, or where the caret stands, if it is here. */
    selected(): { start: number; end: number } | undefined {
      const selection = getSelection()
      if (!selection?.rangeCount || !root.contains(selection.anchorNode)) return undefined
      const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0)
      return { start: placeOf(startContainer, startOffset), end: placeOf(endContainer, endOffset) }
    },

    placeCaret(place: number) {
      let rest = place
      for (const [index, child] of [...root.childNodes].entries()) {
        if (child instanceof Text && rest <= child.length) return getSelection()?.collapse(child, rest)
        if (rest <= 0) return getSelection()?.collapse(root, index)
        rest -= lengthOf([child])
      }
      return getSelection()?.collapse(root, root.childNodes.length)
    },
  }
}
