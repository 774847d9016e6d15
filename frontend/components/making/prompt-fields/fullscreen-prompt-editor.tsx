/*
 * Shows a prompt in a large modal and passes each edit to its caller, which owns the draft and
 * decides what saving and cancelling do. The caret is put at the end by a ref function that stands
 * outside the component: React calls it when the textarea appears, whereas one made anew in each
 * render would throw the caret to the end at every key.
 */
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnsavedHere } from '@/frontend/components/ui/unsaved-here'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface FullscreenPromptEditorProps {
  isOpen: boolean
  title: string
  ariaLabel: string
  placeholder: string
  /**
   * The current text, controlled by the caller: unless onDraftChange leads to a new draft, typing
   * shows nothing.
   */
  draft: string
  isChanged: boolean
  /**
   * Limits typing and also brings up the counter. Both count UTF-16 units, so an emoji such as 😀
   * takes 2.
   */
  maxLength?: number
  onDraftChange: (text: string) => void
  /**
   * Serves the footer's cancel and every other way the shell closes itself, so closing never
   * saves.
   */
  onCancel: () => void
  onSave: () => void
}

/** Whoever enlarges a prompt goes on writing it. */
const moveCaretToEnd = (field: HTMLTextAreaElement | null) =>
  field?.setSelectionRange(field.value.length, field.value.length)

/** Room for a long prompt. What is typed counts only once it is saved. */
export function FullscreenPromptEditor({
  isOpen,
  title,
  ariaLabel,
  placeholder,
  draft,
  isChanged,
  maxLength,
  onDraftChange,
  onCancel,
  onSave,
}: FullscreenPromptEditorProps) {
  const copy = useStudioCopy()
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onCancel}
      title={title}
      panelZClass={menuZIndex.nested}
      backdropZClass={menuZIndex.nested}
      footer={
        <StudioModalFooter onCancel={onCancel}>
          <StudioButton variant="primary" onClick={onSave}>
            {copy('Save')}
          </StudioButton>
        </StudioModalFooter>
      }
    >
      {isChanged && <UnsavedHere />}
      <div className="mx-auto flex min-h-0 w-full max-w-3xl flex-1 flex-col px-5 sm:px-8">
        <textarea
          ref={moveCaretToEnd}
          data-initial-focus
          aria-label={ariaLabel}
          placeholder={placeholder}
          rows={24}
          value={draft}
          maxLength={maxLength}
          onChange={(event) => onDraftChange(event.target.value)}
          {...noBackgroundShortcuts}
          className="min-h-0 flex-1 resize-none overscroll-contain bg-transparent py-6 text-ui-15 text-ink outline-none placeholder:text-ink-2"
        />
        {maxLength !== undefined && (
          <p className="shrink-0 py-2 text-right text-ui-12 text-ink-2 tabular-nums">
            {draft.length}/{maxLength}
          </p>
        )}
      </div>
    </StudioModalShell>
  )
}
