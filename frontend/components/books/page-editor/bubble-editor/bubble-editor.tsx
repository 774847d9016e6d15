/*
 * Opens a dialog in which one bubble and its words are edited as a draft. The single editing
 * object from useBubbleDraft is handed to the canvas and the sections, so they all read and change
 * the same draft, and undo and redo move within it. Only Done writes to the page; the close button
 * and Cancel just call onClose, and the draft is gone with the dialog.
 */
import { Redo2, Undo2, X } from 'lucide-react'
import { type KeyboardEvent, useEffect, useState } from 'react'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { StudioModalFooter, studioModalHeaderClass } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnsavedHere } from '@/frontend/components/ui/unsaved-here'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { bubbleSupportsTail } from '@/frontend/lib/books/bubbles/bubble-shapes'
import { updateBubbleAndWords } from '@/frontend/lib/books/bubbles/bubble-styles'
import { findBubbleText } from '@/frontend/lib/books/bubbles/bubble-text'
import { resolveEditorShortcut } from '@/frontend/lib/books/page-editor/editor-shortcuts'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import type { BookOfStyles } from '@/frontend/lib/books/page-editor/use-bubble-styles'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LayerOf } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { ensureDisplayFontsLoaded } from '@/frontend/lib/styling/display-fonts'
import { AppearanceSection } from './appearance-section'
import { BubbleCanvas } from './bubble-canvas'
import { BubbleTextSection } from './bubble-text-section'
import { bubbleGround } from './bubble-thumbnail'
import { SavedStylesSection } from './saved-styles-section'
import { ShapeSection } from './shape-section'
import { TailSection } from './tail-section'
import { type BubbleEditing, useBubbleDraft } from './use-bubble-draft'

interface BubbleEditorProps {
  /**
   * Its settings start the draft. Its id finds the words that belong to it and, at the end, the
   * layers to update.
   */
  bubble: LayerOf<'bubble'>
  book: BookOfStyles
  onClose: () => void
}

/** Shapes a bubble and its words on a copy of them. The page gets all of it at the end, as one step. */
export function BubbleEditor({ bubble, book, onClose }: BubbleEditorProps) {
  const copy = useStudioCopy()
  const { actions, getState } = useOpenPageEditor()
  // The words as they were on opening, looked up once and kept for as long as the dialog is there.
  // They start the draft, and finish compares against them. Undefined if the bubble has no words.
  const [opened] = useState(() => findBubbleText(activePage(getState())?.layers ?? [], bubble.id)?.settings)
  const editing = useBubbleDraft({ bubble: bubble.settings, words: opened })
  // The void matters: React takes what an effect returns for its cleanup, and a promise is not a
  // function.
  useEffect(() => void ensureDisplayFontsLoaded(), [])

  // Writes the draft to the active page, if there is anything to write, and closes the dialog in
  // either case.
  const finish = () => {
    const { words, canUndo: isEdited } = editing
    // Undefined says that the wording was left alone, an empty string that it was emptied. With
    // "Hi" on opening, a new font alone gives undefined, and deleting the words gives ''.
    const text = words?.text === opened?.text ? undefined : (words?.text ?? '')
    // Something to undo is the sign of an edit. Whoever has undone everything leaves the page as
    // it was, without an empty step in its history.
    if (isEdited) {
      // Works on the page handed to the callback, not on one remembered from opening, and changes
      // bubble and words in the same update.
      actions.updateActivePage((page) => ({
        ...page,
        layers: updateBubbleAndWords(page.layers, bubble.id, editing.bubble, words, text),
      }))
    }
    onClose()
  }

  // The key handler sits on the element around header, canvas and sections, so keys pressed in any
  // of them bubble up to it. The tail section depends on the shape in the draft, not the one on
  // the page, and comes and goes as the shape is changed. The section for the words is shown only
  // if the draft has some.
  return (
    <WorkspaceDialog open presentation="bottom" title={copy('Bubble editor')} hideTitle onClose={onClose}>
      {editing.canUndo && <UnsavedHere />}
      <div className="flex min-h-0 flex-1 flex-col" onKeyDown={(event) => travelByKey(event, editing)}>
        <header className={studioModalHeaderClass}>
          <div className="min-w-0 flex-1">
            <div aria-hidden className="text-ui-15 font-semibold">
              {copy('Bubble editor')}
            </div>
            <p className="truncate text-ui-12 text-ink-2">
              {copy('Shape, style, and save this bubble in one place.')}
            </p>
          </div>
          <StudioButton
            variant="ghost"
            iconOnly
            aria-label={copy('Close bubble editor')}
            title={copy('Close bubble editor')}
            onClick={onClose}
          >
            <X aria-hidden />
          </StudioButton>
        </header>
        <div className="flex min-h-0 flex-1">
          <div className="flex min-w-0 flex-1 flex-col bg-page">
            <CanvasHead editing={editing} />
            <div className={cn('m-4 min-h-0 flex-1 rounded-surface p-4', bubbleGround)}>
              <BubbleCanvas editing={editing} />
            </div>
          </div>
          <div className="w-88 max-w-1/2 shrink-0 overflow-y-auto overscroll-contain border-l border-hairline">
            <ShapeSection editing={editing} />
            {bubbleSupportsTail(editing.bubble.shape) && <TailSection editing={editing} />}
            <AppearanceSection editing={editing} />
            {editing.words && <BubbleTextSection words={editing.words} changeWords={editing.changeWords} />}
            <SavedStylesSection editing={editing} book={book} />
          </div>
        </div>
        <StudioModalFooter onCancel={onClose}>
          <StudioButton variant="primary" onClick={finish}>
            {copy('Done')}
          </StudioButton>
        </StudioModalFooter>
      </div>
    </WorkspaceDialog>
  )
}

function CanvasHead({ editing: { canUndo, canRedo, undo, redo } }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  // The translated name is the React key, the tooltip and the accessible label at once, as the
  // buttons show nothing but an icon.
  const buttons = [
    { name: copy('Undo bubble edit'), icon: Undo2, can: canUndo, travel: undo },
    { name: copy('Redo bubble edit'), icon: Redo2, can: canRedo, travel: redo },
  ]
  return (
    <div className="flex items-center gap-1 px-5 pt-3">
      <p className="min-w-0 flex-1 truncate text-ui-12 text-ink-2">
        {copy('Drag the outline points or tail handles to refine the shape')}
      </p>
      {buttons.map(({ name, icon: Icon, can, travel }) => (
        <StudioButton
          key={name}
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={name}
          title={name}
          disabled={!can}
          onClick={travel}
        >
          <Icon aria-hidden />
        </StudioButton>
      ))}
    </div>
  )
}

/** The keys of Undo and Redo mean the bubble here, save where somebody types: a field takes back its own words. */
function travelByKey(event: KeyboardEvent, { undo, redo }: BubbleEditing) {
  const way = resolveEditorShortcut(event, true)
  // Returning before preventDefault leaves the browser's own undo working inside a field, and
  // leaves all other keys untouched.
  if ((way !== 'undo' && way !== 'redo') || isEditableTarget(event.target)) return
  event.preventDefault()
  if (way === 'undo') undo()
  else redo()
}
