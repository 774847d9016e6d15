/*
 * Shows a title as a heading with a pencil button, or as a text field with a button to save and
 * one to cancel. The component holds neither the draft nor the mode: `editing` picks the view,
 * each keystroke goes out through `onDraftChange`, and the page answers with new props. Only the
 * return of focus after an edit is handled here, through two refs.
 */
import { Check, Pencil, X } from 'lucide-react'
import { type ComponentProps, useEffect, useRef } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { StudioButton } from './studio-button'
import { Tooltip } from './tooltip'

/**
 * Shared by the heading and the field, so that the text keeps its size when one takes the place of
 * the other.
 */
const headingClass = 'text-ui-15 sm:text-ui-18'

/**
 * The keys are also the type of `kind`, so a new entry here is at once a kind that callers may
 * pass. Each sentence goes through `copy` when it is drawn.
 */
const texts = {
  cut: { rename: text('Rename cut'), name: text('Cut name'), save: text('Save name') },
  sequence: { rename: text('Rename sequence'), name: text('Sequence name'), save: text('Save name') },
  chapter: { rename: text('Rename chapter'), name: text('Chapter title'), save: text('Save chapter name') },
  workflow: { rename: text('Rename workflow'), name: text('Workflow name'), save: text('Apply name') },
}

/** Without a name of its own, it is called like whom it belongs to. */
const mayBeNameless = (kind: keyof typeof texts) => kind === 'workflow'

/** A workspace's title that can be changed in place. The page keeps the draft and saves it. */
export function WorkspaceTitleRename({
  title,
  draft,
  editing,
  saving = false,
  kind,
  onDraftChange,
  onStart,
  onSave,
  onCancel,
}: {
  title: string
  draft: string
  editing: boolean
  /**
   * Disables both buttons. The field itself stays open to typing.
   */
  saving?: boolean
  kind: keyof typeof texts
  onDraftChange: (draft: string) => void
  /** None while it can't be renamed. */
  onStart?: () => void
  onSave: () => void
  onCancel: () => void
}) {
  const copy = useStudioCopy()
  const text = texts[kind]
  const renameButton = useRef<HTMLButtonElement>(null)
  // Holds `editing` as it was when the effect last ran, so that the effect can tell the end of an
  // edit from a first drawing without one.
  const wasEditing = useRef(editing)
  // When a focused field is removed, the browser puts the focus on the body. Only then does the
  // pencil take it; somebody who has already clicked into another control keeps the focus there.
  // Without `onStart` there is no pencil, and nothing happens.
  useEffect(() => {
    // The field took the focus with it: whoever works by keyboard goes on from here.
    if (wasEditing.current && document.activeElement === document.body) renameButton.current?.focus()
    wasEditing.current = editing
  }, [editing])

  if (!editing) {
    return (
      <div className="flex min-w-0 items-center gap-1">
        <h1 className={`truncate ${headingClass}`}>{title}</h1>
        {onStart && (
          <IconButton ref={renameButton} label={copy(text.rename)} onClick={onStart}>
            <Pencil />
          </IconButton>
        )}
      </div>
    )
  }
  return (
    <div className="flex min-w-0 items-center gap-1">
      <input
        type="text"
        data-own-words
        aria-label={copy(text.name)}
        // The person has just asked to type here.
        autoFocus
        value={draft}
        onChange={(event) => onDraftChange(event.target.value)}
        onKeyDown={(event) => {
          // Other keys find no entry and go on as normal typing. While an input method is
          // composing, Enter and Escape belong to its suggestions and must neither save nor
          // cancel.
          const act = { Enter: onSave, Escape: onCancel }[event.key]
          if (!act || event.nativeEvent.isComposing) return
          event.preventDefault()
          act()
        }}
        className={`w-64 max-w-[46vw] border-b border-ink/30 bg-transparent font-semibold tracking-[-0.01em] outline-none focus:border-ink ${headingClass}`}
      />
      <IconButton
        label={copy(text.save)}
        disabled={saving || !(draft.trim() || mayBeNameless(kind))}
        onClick={onSave}
      >
        <Check />
      </IconButton>
      <IconButton label={copy('Cancel name edit')} disabled={saving} onClick={onCancel}>
        <X />
      </IconButton>
    </div>
  )
}

/**
 * One label serves both as the tooltip and as the name for screen readers, as the button shows
 * only an icon. The remaining attributes, among them the `ref` that the pencil needs, go on to the
 * button.
 */
function IconButton({ label, disabled, ...attributes }: ComponentProps<'button'> & { label: string }) {
  return (
    <Tooltip label={label} disabled={disabled}>
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={label}
        disabled={disabled}
        {...attributes}
      />
    </Tooltip>
  )
}
