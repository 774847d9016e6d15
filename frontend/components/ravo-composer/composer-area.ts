import { createStore } from 'zustand/vanilla'
import type { MentionEntity } from '@/frontend/lib/assistant/use-entity-directory'
import { emptyHistory, type History, recordStep, redoStep, undoStep } from '@/frontend/lib/history/history'
import {
  between,
  type Chip,
  type ComposerText,
  composerValue,
  createChip,
  isChip,
  joinPieces,
  pieceAt,
  replaceBetween,
  textLength,
  withoutChip,
  wordsBefore,
  wordsOf,
} from './composer-text'
import { linkTypedMentions, mentionQuery } from './mention-search'

interface ComposerState {
  text: ComposerText
  /** What is typed behind an “@”, while records are offered for it. */
  query?: string
}

interface Step {
  text: ComposerText
  caret: number
}

const longestHistory = 100
/** Typing without a longer pause is one step. */
const stepMilliseconds = 650

export type ComposerArea = ReturnType<typeof createComposerArea>

/**
 * An editable element with text and chips. The browser edits it, and what stands there is read after each change: chips
 * also go when somebody cuts them or types over them. All that the browser can't do is done to the text, which is then
 * shown anew. So it has a history of its own.
 */
export function createComposerArea(onChange: (value: string) => void) {
  let root: HTMLElement = document.createElement('div')
  const store = createStore<ComposerState>()(() => ({ text: [] }))
  const { getState, setState } = store
  const elements = new Map<Chip, HTMLElement>()
  const chips = new WeakMap<Node, Chip>()
  let history: History<Step> = emptyHistory
  let caret = 0
  let lastInput = 0
  /** The place of the space that the last mention got, until something else is typed. */
  let addedSpace = -1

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
    // The browser ends a line with one that isn't seen.
    if (node instanceof HTMLBRElement) return node.nextSibling ? '\n' : ''
    return chips.get(node) ?? node.textContent ?? ''
  }
  const read = () => joinPieces(Array.from(root.childNodes, pieceOf))

  function placeOf(node: Node, offset: number): number {
    if (node === root) return textLength(Array.from(root.childNodes).slice(0, offset).map(pieceOf))
    const index = Array.from(root.childNodes).findIndex((child) => child.contains(node))
    const before = textLength(Array.from(root.childNodes).slice(0, index).map(pieceOf))
    return before + (node instanceof Text ? offset : 1)
  }

  /** What is selected, or where the caret stands, if it is here. */
  function selected(): { start: number; end: number } | undefined {
    const selection = getSelection()
    if (!selection?.rangeCount || !root.contains(selection.anchorNode)) return undefined
    const range = selection.getRangeAt(0)
    return {
      start: placeOf(range.startContainer, range.startOffset),
      end: placeOf(range.endContainer, range.endOffset),
    }
  }

  function placeCaret(place: number) {
    caret = place
    let rest = place
    for (const [index, child] of Array.from(root.childNodes).entries()) {
      if (child instanceof Text && rest <= child.length) return getSelection()?.collapse(child, rest)
      if (rest <= 0) return getSelection()?.collapse(root, index)
      rest -= textLength([pieceOf(child)])
    }
    return getSelection()?.collapse(root, root.childNodes.length)
  }

  function draw(text: ComposerText) {
    const last = text.at(-1)
    const ending = typeof last === 'string' && last.endsWith('\n') ? [document.createElement('br')] : []
    root.replaceChildren(
      ...text.map((piece) => (typeof piece === 'string' ? piece : elementOf(piece))),
      ...ending,
    )
  }

  function take(text: ComposerText, query?: string) {
    setState({ text, query })
    onChange(composerValue(text))
  }

  /** An edit of our own, as one step. */
  function edit(text: ComposerText, nextCaret: number) {
    history = recordStep(history, { text: getState().text, caret }, longestHistory)
    draw(text)
    placeCaret(nextCaret)
    take(text)
  }

  function travel(step: typeof undoStep) {
    const shown = { text: getState().text, caret }
    const travelled = step<Step>(history, shown, (one, other) => one.text === other.text)
    if (!travelled) return
    history = travelled.history
    draw(travelled.step.text)
    placeCaret(travelled.step.caret)
    take(travelled.step.text)
  }

  function remove(chip: Chip) {
    const { text, place } = withoutChip(getState().text, chip)
    edit(text, place)
  }

  const queryAt = (text: ComposerText) => {
    const range = selected()
    return range && range.start === range.end ? mentionQuery(wordsBefore(text, range.start)) : undefined
  }

  const search = () => setState({ query: queryAt(getState().text) })

  return {
    ...store,
    elementOf,
    attach: (element: HTMLElement | null) => {
      if (element) root = element
    },
    undo: () => travel(undoStep),
    redo: () => travel(redoStep),

    /** To be called before the browser edits. */
    rememberCaret: () => {
      caret = selected()?.start ?? caret
    },
    /** To be called once the browser has edited. */
    take: () => {
      const before = getState().text
      let text = read()
      const hasPaused = Date.now() - lastInput > stepMilliseconds
      lastInput = Date.now()
      const run = (!hasPaused && history.key) || `from ${lastInput}`
      history = recordStep(history, { text: before, caret }, longestHistory, run)
      caret = selected()?.start ?? caret
      if (caret === addedSpace + 2 && /^[.,!?;:)]$/.test(wordsOf(between(text, addedSpace + 1, caret)))) {
        text = replaceBetween(text, addedSpace, addedSpace + 1, [])
        draw(text)
        placeCaret(caret - 1)
      }
      addedSpace = -1
      take(text, queryAt(text))
    },
    search,
    stopSearch: () => setState({ query: undefined }),

    /** Shows another text, which is no step that can be taken back. */
    show: (text: ComposerText) => {
      history = emptyHistory
      draw(text)
      caret = textLength(text)
      if (document.activeElement === root) placeCaret(caret)
      take(text)
      root.scrollTop = root.scrollHeight
    },
    /** Puts the caret back to where it was last. */
    focus: () => {
      if (document.activeElement === root) return
      root.focus({ preventScroll: true })
      placeCaret(caret)
    },

    selectedWords: () => {
      const { start, end } = selected() ?? { start: 0, end: 0 }
      return wordsOf(between(getState().text, start, end))
    },
    /** Puts words in the place of what is selected. */
    insert: (words: string) => {
      const range = selected()
      if (!range) return
      edit(replaceBetween(getState().text, range.start, range.end, [words]), range.start + words.length)
      search()
    },
    /** Puts a chip in the place of what was typed to find its record. */
    mention: (entity: MentionEntity) => {
      const { text } = getState()
      const end = selected()?.end ?? caret
      const query = mentionQuery(wordsBefore(text, end))
      if (query === undefined) return
      const start = end - query.length - 1
      const next = pieceAt(text, end)
      const isFollowed = typeof next === 'string' && !/[\p{L}\p{N}_]/u.test(next)
      const gap = isFollowed ? '' : ' '
      const isBeforeSpace = gap === ' ' || next === ' '
      edit(replaceBetween(text, start, end, [createChip(entity), gap]), start + (isBeforeSpace ? 2 : 1))
      addedSpace = gap ? start + 1 : -1
    },
    remove,
    /** Removes the chip beside the caret as a whole. Tells whether there was one. */
    removeBeside: (side: 'before' | 'behind'): boolean => {
      const range = selected()
      if (!range || range.start !== range.end) return false
      const piece = pieceAt(getState().text, side === 'before' ? range.start - 1 : range.start)
      if (!isChip(piece)) return false
      remove(piece)
      return true
    },
    link: (entities: readonly MentionEntity[]) => {
      const { text } = getState()
      const linked = linkTypedMentions(text, entities)
      if (linked.some((piece) => typeof piece === 'object' && !text.includes(piece))) {
        history = recordStep(history, { text, caret }, longestHistory)
        draw(linked)
        caret = textLength(linked)
        take(linked)
      }
    },
  }
}
