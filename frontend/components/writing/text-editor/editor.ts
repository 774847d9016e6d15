import { movedPlace } from '@/frontend/lib/autosave/moved-place'
import { followBlocks, markWrittenBlock } from './known-blocks'
import {
  beginEdit,
  canRedo,
  canUndo,
  endEdit,
  noEdits,
  type OwnEdits,
  redoEdit,
  type TextMoment,
  undoEdit,
} from './own-edits'
import {
  rangeOfText,
  readSelection,
  selectedLines,
  selectText,
  showSelected,
  type TextSelection,
} from './text-selection'
import { plainSurface, richSurface } from './text-surface'
import { unwrap } from './tidy-markup'

export interface EditorState {
  /** Markdown in a rich editor. */
  content: string
  isEmpty: boolean
  /** What is selected; none for a mere caret. */
  selection?: TextSelection
  edits: OwnEdits
}

/** Typing without a longer pause is one step. */
const stepMilliseconds = 1000

const isBlank = (surface: Element) => !surface.textContent?.trim() && !surface.querySelector('img, hr')

interface EditorOptions {
  isRich: boolean
  isSingleLine?: boolean
  value?: string
}

export type TextEditorEngine = ReturnType<typeof createEditor>

/** The text of one editable element: it follows what people type and what its owner gives it. */
export function createEditor({ isRich, isSingleLine = false, value = '' }: EditorOptions) {
  const { read, write, rewrite } = isRich ? richSurface : plainSurface
  let state: EditorState = { content: value, isEmpty: !value.trim(), edits: noEdits }
  let surface: HTMLElement | undefined
  let blocks: ReturnType<typeof followBlocks> | undefined
  let onChange: ((value: string) => void) | undefined
  let given = value
  let givenStored: string | undefined
  /** Values on their way through the owner. They are no news when they come back. */
  let reported: string[] = []
  let lastStep = { at: 0, isDeletion: false }
  let isComposing = false
  /** What was selected when the focus went elsewhere. */
  let left: TextSelection | undefined
  const listeners = new Set<() => void>()

  const change = (changes: Partial<EditorState>) => {
    state = { ...state, ...changes }
    if (state.isEmpty) surface?.setAttribute('data-empty', 'true')
    else surface?.removeAttribute('data-empty')
    for (const listener of listeners) listener()
  }

  function moment(): TextMoment {
    const { start = 0, end = 0, beginsText } = (surface && readSelection(surface)) ?? {}
    return { value: state.content, start, end, beginsText }
  }

  /** Keeps the text as it is now, before it changes. */
  function saveToHistory() {
    change({ edits: beginEdit(state.edits, moment()) })
    lastStep = { at: Date.now(), isDeletion: false }
  }

  function show(content: string) {
    if (surface) write(surface, content)
    change({ content, isEmpty: !content.trim() })
  }

  function report(content: string) {
    reported.push(content)
    onChange?.(content)
  }

  /** Takes over what stands in the surface. */
  function readSurface() {
    if (!surface) return
    const content = read(surface, blocks?.read())
    if (content === state.content) return
    change({ content, isEmpty: !content.trim() })
    report(content)
  }

  function travel(step: typeof undoEdit | typeof redoEdit) {
    const travelled = isComposing ? undefined : step(state.edits, moment())
    if (!travelled) return
    const { edits, value, moment: former } = travelled
    change({ edits })
    if (former) {
      show(value)
      if (surface) selectText(surface, former.start, former.end, former.beginsText)
    } else update(value)
    lastStep.at = 0
    report(value)
  }

  /**
   * The owner's value. One that this editor reported itself is no news, but may be one later. Where what is stored
   * changes with it, others have written.
   */
  function follow(next: string, stored?: string) {
    const isByOthers = stored !== givenStored
    givenStored = stored
    if (next === given) return
    given = next
    const own = reported.indexOf(next)
    if (own >= 0) reported = reported.slice(own + 1)
    if (own >= 0 || next === state.content) return
    if (isByOthers) {
      change({ edits: endEdit(state.edits, moment()) })
      lastStep.at = 0
    } else if (state.content.trim()) saveToHistory()
    update(next)
  }

  /** Shows another text where it differs. The caret stays among its words, also for whoever comes back. */
  function update(content: string) {
    const shown = surface?.textContent ?? ''
    if (surface) rewrite(surface, content, blocks?.read())
    const place = (offset: number) => movedPlace(shown, surface?.textContent ?? '', offset)
    if (left) left = { ...left, start: place(left.start), end: place(left.end) }
    change({ content, isEmpty: !content.trim() })
  }

  function onBeforeInput(event: InputEvent) {
    const { inputType } = event
    if (inputType === 'historyUndo' || inputType === 'historyRedo') {
      event.preventDefault()
      travel(inputType === 'historyUndo' ? undoEdit : redoEdit)
      return
    }
    if (isSingleLine && (inputType === 'insertParagraph' || inputType === 'insertLineBreak')) {
      event.preventDefault()
      return
    }
    if (isComposing) return
    const isDeletion = inputType.startsWith('delete')
    const isOneMore = ['insertText', 'insertCompositionText'].includes(inputType) || isDeletion
    const isRecent = Date.now() - lastStep.at < stepMilliseconds && isDeletion === lastStep.isDeletion
    if (isOneMore && isRecent) return
    saveToHistory()
    lastStep.isDeletion = isDeletion
  }

  /** Of a text that was deleted, the browser leaves a bullet, or the look of its letters for the next one. */
  function clear(element: HTMLElement) {
    write(element, '')
    const selection = document.getSelection()
    selection?.removeAllRanges()
    selection?.collapse(element.firstChild ?? element, 0)
  }

  function onInput({ inputType }: Partial<InputEvent>) {
    if (surface && inputType?.startsWith('delete')) {
      // Paragraphs that are joined keep the size that their letters had.
      if (isRich) unwrap(surface, 'span')
      if (isBlank(surface)) clear(surface)
    }
    readSurface()
  }

  /** Connects the editor with its element for as long as that is shown. */
  function attach(element: HTMLElement) {
    surface = element
    if (isRich) document.execCommand('defaultParagraphSeparator', false, 'p')
    blocks = isRich ? followBlocks(element) : undefined
    const stopMarking = isRich ? markWrittenBlock(element) : undefined
    show(state.content)
    const connection = new AbortController()
    const { signal } = connection
    element.addEventListener('beforeinput', onBeforeInput, { signal })
    // What is still being composed counts as written: whoever leaves now has typed it.
    element.addEventListener('input', (event) => (isComposing ? readSurface() : onInput(event)), { signal })
    element.addEventListener(
      'compositionstart',
      () => {
        if (!isComposing) saveToHistory()
        isComposing = true
      },
      { signal },
    )
    element.addEventListener(
      'compositionend',
      () => {
        isComposing = false
        readSurface()
      },
      { signal },
    )
    // Typing over a line that was chosen by a triple click would join the next one to it.
    element.addEventListener('click', ({ detail }) => detail > 2 && showSelected(selectedLines(element)), {
      signal,
    })
    document.addEventListener('selectionchange', trackSelection, { signal })
    element.addEventListener('blur', () => (left = readSelection(element)), { signal })
    element.addEventListener(
      'focus',
      () => {
        // The browser would begin at the first letter. After a click, it sets the caret later.
        if (left) selectText(element, left.start, left.end, left.beginsText)
      },
      { signal },
    )
    return () => {
      connection.abort()
      blocks?.stop()
      stopMarking?.()
      surface = undefined
    }
  }

  function trackSelection() {
    const shown = document.getSelection()
    // A menu or a toolbar that takes the focus leaves the selection as it was.
    if (!shown || !surface?.contains(shown.anchorNode)) return
    // Where a mere caret stands need not be counted at every key.
    const selection = shown.isCollapsed ? undefined : readSelection(surface)
    const next = selection?.text.trim() ? selection : undefined
    if (next?.start === state.selection?.start && next?.end === state.selection?.end) return
    change({ selection: next })
  }

  return {
    read: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    isRich,
    isSingleLine,
    /** Text from elsewhere, as this editor can hold it. */
    fitText: (text: string) => (isSingleLine ? text.trim().replace(/\s*[\r\n]+\s*/g, ' ') : text),
    surface: () => surface,
    isComposing: () => isComposing,
    listen(next: typeof onChange) {
      onChange = next
    },
    attach,
    follow,
    readSurface,
    saveToHistory,
    selectText: (start: number, end: number) => surface && selectText(surface, start, end),
    /** Replaces the whole text, as one step. */
    replace(content: string) {
      saveToHistory()
      show(content)
      report(content)
    },
    /** Replaces characters of the shown text by markdown, as one step. Where they are gone, the text follows at the end. */
    replaceShown({ start, end }: TextSelection, text: string) {
      const range = surface && rangeOfText(surface, start, end)
      saveToHistory()
      if (surface && range) {
        range.deleteContents()
        range.insertNode(new Text(text))
      }
      const content = surface && range ? read(surface, blocks?.read()) : `${state.content}\n\n${text}`
      show(content)
      report(content)
    },
    undo: () => travel(undoEdit),
    redo: () => travel(redoEdit),
    canUndo: () => canUndo(state.edits, state.content),
    canRedo: () => canRedo(state.edits, state.content),
  }
}
