/*
 * Keeps an undo history for a controlled text field and builds its context menu. Typing, pasting,
 * undo and redo all end in `show`, which stores the text with its history and reports it through
 * `onChange`; the owner then hands it back as `value`. Before a history is used, `written`
 * compares the stored text with the current `value`. If they differ, somebody else changed the
 * text, and the steps are joined with that change or dropped. The menu and the keys share
 * `travel`, so both undo in the same way.
 */
import { ClipboardPaste, Copy, Redo2, Sparkles, Undo2 } from 'lucide-react'
import { type KeyboardEvent, type MouseEvent, type ReactNode, useRef, useState } from 'react'
import {
  menuPlace,
  type MenuPlace,
  PointerMenu,
  type PointerMenuEntry,
} from '@/frontend/components/ui/pointer-menu'
import { wordsInCommon } from '@/frontend/lib/autosave/align-paragraphs'
import { joinTexts } from '@/frontend/lib/autosave/join-changes'
import { emptyHistory, type History, recordStep, redoStep, undoStep } from '@/frontend/lib/history/history'
import { askRavoAboutText } from '@/frontend/lib/ravo/chat/ask-ravo'

type WritingField = HTMLInputElement | HTMLTextAreaElement

interface WrittenText {
  text: string
  history: History<string>
  /** When it was written; 0 begins a new step. */
  at: number
}

/**
 * The selection is noted when the menu opens, so copying and pasting use that range even if the
 * field's selection changes afterwards.
 */
interface OpenMenu extends MenuPlace {
  field: WritingField
  start: number
  end: number
}

const longestHistory = 100
/** Each is joined anew with what others write. */
const longestHistoryBeside = 20
/** Typing without a longer pause is one step. */
const stepMilliseconds = 650

interface WritingTools {
  /** Takes the field's new text. A forced step can be undone by itself. */
  write: (text: string, isStep?: boolean) => void
  onContextMenu: (event: MouseEvent<WritingField>) => void
  onKeyDown: (event: KeyboardEvent<WritingField>) => void
  menuElement: ReactNode
}

/**
 * Gives a plain text field a history of its own, and a menu for it. The subject tells Ravo what is written there, as in
 * “this chapter”. `clean` shapes what is pasted.
 */
export function useWritingContextMenu(
  value: string,
  onChange: (text: string) => void,
  subject: string,
  clean: (text: string) => string = (text) => text,
): WritingTools {
  const [menu, setMenu] = useState<OpenMenu>()
  // Holds what was last written through this hook and isn't updated when `value` changes from
  // outside. That difference is how a foreign change is noticed.
  const [last, setLast] = useState<WrittenText>({ text: value, history: emptyHistory, at: 0 })
  const isComposing = useRef(false)
  const written = () => writtenBeside(last, value)

  const show = (next: WrittenText) => {
    setLast(next)
    onChange(next.text)
  }

  const write = (text: string, isStep = false) => {
    // A change to the same text would otherwise leave a step that undoes nothing.
    if (text === value) return
    const { history, at } = written()
    // With `at` at 0 the pause is always long enough, so the first typing, and typing after an
    // undo, begins a step. While an input method is composing, a pause doesn't split the step,
    // however long it lasts.
    const hasPaused = Date.now() - at > stepMilliseconds && !isComposing.current
    // Steps with the same key belong together. “O”, then “One” 100 ms later, share a key and are
    // undone at once; “One two” 700 ms after that gets a new key and is undone alone.
    const run = hasPaused ? `from ${Date.now()}` : history.key
    show({
      text,
      history: recordStep(history, value, longestHistory, isStep ? undefined : run),
      at: Date.now(),
    })
  }

  const travel = (step: typeof undoStep | typeof redoStep, field: WritingField) => {
    const travelled = step<string>(written().history, value)
    if (!travelled) return
    const text = travelled.step
    // The new text may be shorter than the old one, so the caret is held within its length.
    const caret = Math.min(field.selectionStart ?? text.length, text.length)
    show({ text, history: travelled.history, at: 0 })
    placeCaret(field, caret)
  }

  const paste = async ({ field, start, end }: OpenMenu) => {
    // A clipboard that can't be read counts as an empty one, and the text stays as it is.
    const text = await navigator.clipboard.readText().catch(() => '')
    if (!text) return
    const next = clean(value.slice(0, start) + text + value.slice(end))
    write(next, true)
    // Counts from the end, because `clean` may change the length of what was pasted. Pasting “old
    // boat” over “sea” in “The sea is calm” gives 20 characters; 8 stood after the selection, so
    // the caret lands at 12, right behind “boat”.
    placeCaret(field, next.length - (value.length - end))
  }

  const entriesFor = (open: OpenMenu): PointerMenuEntry[] => {
    const selected = open.field.value.slice(open.start, open.end)
    const { history } = written()
    return [
      {
        icon: Copy,
        label: 'Copy',
        shortcut: '⌘C',
        disabled: !selected,
        action: () => navigator.clipboard.writeText(selected).catch(() => {}),
      },
      { icon: ClipboardPaste, label: 'Paste', shortcut: '⌘V', action: () => paste(open) },
      {
        icon: Undo2,
        label: 'Undo',
        shortcut: '⌘Z',
        disabled: history.past.length === 0,
        action: () => travel(undoStep, open.field),
      },
      {
        icon: Redo2,
        label: 'Redo',
        shortcut: '⌘⇧Z',
        disabled: history.future.length === 0,
        action: () => travel(redoStep, open.field),
      },
      { type: 'separator', accent: true },
      {
        icon: Sparkles,
        label: 'Ask Ravo',
        special: 'ai',
        action: () => askRavoAboutText(subject, selected),
      },
    ]
  }

  return {
    write,
    onContextMenu(event) {
      event.preventDefault()
      const field = event.currentTarget
      const { selectionStart, selectionEnd } = field
      setMenu({
        ...menuPlace(event),
        field,
        start: selectionStart ?? 0,
        end: selectionEnd ?? 0,
      })
    },
    onKeyDown(event) {
      isComposing.current = event.nativeEvent.isComposing
      // With Shift held the key arrives as “Z”, so the case is levelled before comparing.
      const isUndo = event.key.toLowerCase() === 'z' && (event.metaKey || event.ctrlKey)
      if (!isUndo || isComposing.current) return
      // Also stops the browser's own undo when there is no step left, as that would change the
      // field past this history.
      event.preventDefault()
      travel(event.shiftKey ? redoStep : undoStep, event.currentTarget)
    },
    menuElement: menu && (
      <PointerMenu
        at={menu}
        label="Writing actions"
        entries={entriesFor(menu)}
        onClose={() => setMenu(undefined)}
      />
    ),
  }
}

/** Once the field shows its new text. */
function placeCaret(field: WritingField, caret: number) {
  // The new `value` has to be rendered first; a caret set earlier would refer to the old text. By
  // then the field may have left the page, hence the check.
  requestAnimationFrame(() => {
    if (!field.isConnected) return
    field.focus()
    field.setSelectionRange(caret, caret)
  })
}

/**
 * Undo takes back one's own words alone, also when others have written beside them. It ends where they changed the same.
 * Another text than the one written here is a new beginning.
 */
function writtenBeside(last: WrittenText, text: string): WrittenText {
  if (last.text === text) return last
  const begun = { text, history: emptyHistory, at: 0 }
  // Compares by identity, which works because every fresh start uses the same `emptyHistory`
  // object. Two texts without a shared word are taken for different texts, not for an edit.
  if (last.history === emptyHistory || wordsInCommon(last.text, text) === 0) return begun
  // Expects the nearest step first. Each is joined with the foreign change, using the last own
  // text as their common base, and the list is cut at the first clash, since the steps beyond it
  // can be reached only through that one.
  const joinAll = (steps: readonly string[]) => {
    const joined = steps.map((step) => joinTexts(last.text, step, text))
    const clash = joined.findIndex(({ own, theirs }) => own !== theirs)
    return joined.slice(0, clash < 0 ? undefined : clash).map(({ own }) => own)
  }
  // `past` has its nearest step at the end, so it is reversed for the joining and turned back
  // afterwards; `future` already begins with its nearest. The result carries no key and an `at` of
  // 0, so the next typing starts a new step.
  const { past, future } = last.history
  return {
    ...begun,
    history: {
      past: joinAll(past.slice(-longestHistoryBeside).toReversed()).toReversed(),
      future: joinAll(future.slice(0, longestHistoryBeside)),
    },
  }
}
