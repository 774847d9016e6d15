/*
 * Shows the form in which a version of a book is named and saved. It holds no state: name, error
 * and saving flag come in as props, while typing, saving and cancelling go out through callbacks.
 */
import { useId } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface SaveVersionFormProps {
  /**
   * May be empty when it is saved. The suggestion is only a placeholder and never becomes the
   * value, so `onSave` has to cope with an empty name.
   */
  name: string
  onNameChange: (name: string) => void
  /** What the version is called when nobody names it. */
  suggestion: string
  error?: string
  isSaving: boolean
  onSave: () => void
  onCancel: () => void
}

export function SaveVersionForm({
  name,
  onNameChange,
  suggestion,
  error,
  isSaving,
  onSave,
  onCancel,
}: SaveVersionFormProps) {
  const copy = useStudioCopy()
  // Links the explanation under the field to the input, so that a screen reader can read it along
  // with the label.
  const noteId = useId()
  return (
    <form
      className={cn(cardClass, 'mb-6 max-w-xl p-4')}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew, and what
        // was typed would be lost.
        event.preventDefault()
        onSave()
      }}
    >
      <LabeledField label={copy('Version name')} htmlFor="book-version-name">
        <Input
          id="book-version-name"
          autoFocus
          maxLength={80}
          value={name}
          placeholder={suggestion}
          aria-describedby={noteId}
          onChange={(event) => onNameChange(event.target.value)}
        />
      </LabeledField>
      <p id={noteId} className="mt-2 text-ui-12 text-ink-2">
        {copy('Saves a read-only copy of the current cover and pages. The working copy stays editable.')}
      </p>
      {error && (
        <p role="alert" className="mt-2 text-ui-13 text-fault">
          {error}
        </p>
      )}
      <div className="mt-4 flex flex-wrap gap-2">
        <StudioButton type="submit" variant="primary" disabled={isSaving}>
          {copy(isSaving ? 'Saving…' : 'Save version')}
        </StudioButton>
        <StudioButton variant="ghost" onClick={onCancel}>
          {copy('Cancel')}
        </StudioButton>
      </div>
    </form>
  )
}
