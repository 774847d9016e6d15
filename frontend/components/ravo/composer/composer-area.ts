import { createStore } from 'zustand/vanilla'
import { emptyHistory, type History, recordStep, redoStep, undoStep } from '@/frontend/lib/history/history'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import {
  between,
  type Chip,
  type ComposerText,
  composerValue,
  createChip,
  isChip,
  pieceAt,
  replaceBetween,
  textLength,
  withoutChip,
  wordsBefore,
  wordsOf,
} from './composer-text'
import { createComposerView } from './composer-view'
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

const isWordCharacter = (piece: string | Chip | undefined) =>
  typeof piece === 'string' && /[\p{L}\p{N}_]/u.test(piece)

/**
 * A text with chips, and the element in which somebody writes it. The browser edits there, and what stands there is read
 * after each change: chips also go when they are cut or typed over. What the browser can't do is done to the text, which
 * is then shown anew. So it has a history of its own.
 */
export function createComposerArea(onChange: (value: string) => void) {
  const store = createStore<ComposerState>()(() => ({ text: [] }))
  const { getState, setState } = store
  let root: HTMLElement = document.createElement('div')
  let view = createComposerView(root)
  let history: History<Step> = emptyHistory
  let caret = 0
  let lastInput = 0
  /** The place of the space that the last mention got, until something else is typed. */
  let addedSpace: number | undefined

  function publish(text: ComposerText, query?: string) {
    setState({ text, query })
    onChange(composerValue(text))
  }

  function show(text: ComposerText, nextCaret: number) {
    caret = nextCaret
    view.draw(text)
    if (document.activeElement === root) view.placeCaret(caret)
    publish(text)
  }

  const remember = (key?: string) => {
    history = recordStep(history, { text: getState().text, caret }, longestHistory, key)
  }

  function edit(text: ComposerText, nextCaret: number) {
    remember()
    show(text, nextCaret)
  }

  function travel(step: typeof undoStep) {
    const shown = { text: getState().text, caret }
    const travelled = step<Step>(history, shown, (one, other) => one.text === other.text)
    if (!travelled) return
    history = travelled.history
    show(travelled.step.text, travelled.step.caret)
  }

  const keepCaret = () => {
    caret = view.selected()?.start ?? caret
  }

  const search = () => {
    const { text } = getState()
    const range = view.selected()
    const isCaret = range && range.start === range.end
    setState({ query: isCaret ? mentionQuery(wordsBefore(text, range.start)) : undefined })
  }

  /** The browser's own menu offers Undo, too. */
  function beforeInput(event: InputEvent) {
    const step = { historyUndo: undoStep, historyRedo: redoStep }[event.inputType]
    if (!step) return keepCaret()
    event.preventDefault()
    return travel(step)
  }

  /** The browser has edited. */
  function afterInput() {
    const hasPaused = Date.now() - lastInput > stepMilliseconds
    lastInput = Date.now()
    remember((!hasPaused && history.key) || `from ${lastInput}`)
    keepCaret()
    const text = view.read()
    const isInTheWay = addedSpace === caret - 2 && /[.,!?;:)]/.test(wordsOf(between(text, caret - 1, caret)))
    if (isInTheWay) show(replaceBetween(text, caret - 2, caret - 1, []), caret - 1)
    else publish(text)
    addedSpace = undefined
    search()
  }

  function remove(chip: Chip) {
    const { text, place } = withoutChip(getState().text, chip)
    root.focus({ preventScroll: true })
    edit(text, place)
  }

  return {
    ...store,
    attach: (element: HTMLElement | null) => {
      if (!element) return undefined
      root = element
      view = createComposerView(element)
      const listening = new AbortController()
      element.addEventListener('beforeinput', beforeInput, listening)
      element.addEventListener('input', afterInput, listening)
      return () => listening.abort()
    },
    element: () => root,
    elementOf: (chip: Chip) => view.elementOf(chip),

    /** Begins with another text. Whatever somebody had written can be brought back. */
    fill: (text: ComposerText) => {
      if (getState().text.length > 0) remember()
      show(text, textLength(text))
      root.scrollTop = root.scrollHeight
    },
    /** Puts the caret back to where it was last. */
    focus: () => {
      if (document.activeElement === root) return
      root.focus({ preventScroll: true })
      view.placeCaret(caret)
    },
    keepCaret,
    undo: () => travel(undoStep),
    redo: () => travel(redoStep),
    search,
    stopSearch: () => setState({ query: undefined }),

    selectedWords: () => {
      const { start, end } = view.selected() ?? { start: 0, end: 0 }
      return wordsOf(between(getState().text, start, end))
    },
    /** Puts words in the place of what is selected. */
    insert: (words: string) => {
      const range = view.selected()
      if (!range) return
      edit(replaceBetween(getState().text, range.start, range.end, [words]), range.start + words.length)
      search()
    },
    /** Puts a chip in the place of what was typed to find its record. */
    mention: (entity: MentionEntity) => {
      const { text } = getState()
      const end = view.selected()?.end ?? caret
      const query = mentionQuery(wordsBefore(text, end))
      if (query === undefined) return
      const start = end - query.length - 1
      const next = pieceAt(text, end)
      const needsSpace = typeof next !== 'string' || isWordCharacter(next)
      const chip = [createChip(entity), needsSpace ? ' ' : '']
      edit(replaceBetween(text, start, end, chip), start + (needsSpace || next === ' ' ? 2 : 1))
      addedSpace = needsSpace ? start + 1 : undefined
    },
    remove,
    /** Removes the chip beside the caret as a whole. Tells whether there was one. */
    removeBeside: (side: 'before' | 'behind'): boolean => {
      const range = view.selected()
      if (!range || range.start !== range.end) return false
      const piece = pieceAt(getState().text, side === 'before' ? range.start - 1 : range.start)
      if (isChip(piece)) remove(piece)
      return isChip(piece)
    },
    /** Makes chips of the names that were typed by hand. */
    link: (entities: readonly MentionEntity[]) => {
      const { text } = getState()
      const linked = linkTypedMentions(text, entities)
      if (linked.length !== text.length) edit(linked, textLength(linked))
    },
  }
}
