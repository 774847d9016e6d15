import type { KnownBlocks } from './html-to-markdown'

/** Remembers how the blocks of a text were read, so that a key needs one of hundreds to be read anew. */
export function followBlocks(surface: Element) {
  const known: KnownBlocks = new WeakMap()
  const forget = (changes: MutationRecord[]) => {
    for (const { target, addedNodes } of changes) {
      for (const node of [target, ...addedNodes]) {
        const block = blockAround(node, surface)
        if (block) known.delete(block)
      }
    }
  }
  const observer = new MutationObserver(forget)
  observer.observe(surface, { subtree: true, childList: true, characterData: true, attributes: true })
  return {
    /** Without those that have changed until now. */
    read: () => {
      forget(observer.takeRecords())
      return known
    },
    stop: () => observer.disconnect(),
  }
}

/**
 * Marks the block where somebody writes, before each change. A line that was just begun counts as out of sight until it
 * is drawn, and the browser would set the next letters into the wrong places there.
 */
export function markWrittenBlock(surface: Element) {
  let marked: Element | undefined
  const mark = () => {
    const anchor = document.getSelection()?.anchorNode
    const block = anchor ? blockAround(anchor, surface) : undefined
    if (block === marked) return
    marked?.removeAttribute('data-written')
    block?.setAttribute('data-written', '')
    marked = block
  }
  surface.addEventListener('beforeinput', mark)
  return () => surface.removeEventListener('beforeinput', mark)
}

function blockAround(node: Node, surface: Element): Element | undefined {
  let block: Node | null = node
  while (block && block.parentNode !== surface) block = block.parentNode
  return block instanceof Element ? block : undefined
}
