/*
 * Shows a button that turns into a name field and back. The name state alone decides which of the
 * two is seen, and Enter and the Save button lead to the same saving step. That step waits for the
 * promise of the caller: success closes the row, a rejection is shown below the field.
 */
import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface SaveLayoutRowProps {
  isSaving: boolean
  /** Fails with the reason. */
  onSave: (name: string) => Promise<void>
}

/** Keeps the panels of the open page under a name. The row stays until they are stored. */
export function SaveLayoutRow({ isSaving, onSave }: SaveLayoutRowProps) {
  const copy = useStudioCopy()
  // Undefined means closed, while an empty string means open with nothing typed yet.
  const [name, setName] = useState<string>()
  const [failure, setFailure] = useState<unknown>()
  // False until the row is first closed, so the button does not take the focus when it first
  // appears.
  const [wasOpen, setWasOpen] = useState(false)
  const close = () => {
    setWasOpen(true)
    setName(undefined)
    setFailure(undefined)
  }
  if (name === undefined) {
    return (
      // The focus goes back to where it came from.
      <StudioButton autoFocus={wasOpen} size="sm" className="w-full" onClick={() => setName('')}>
        {copy('Save current layout as template')}
      </StudioButton>
    )
  }
  const canSave = name.trim() !== '' && !isSaving
  const save = async () => {
    // Enter gets here even while the Save button is disabled.
    if (!canSave) return
    setFailure(undefined)
    try {
      await onSave(name.trim())
      close()
    } catch (reason) {
      setFailure(reason)
    }
  }
  return (
    <div>
      <div className="flex items-center gap-1">
        <Input
          autoFocus
          data-own-words
          aria-label={copy('Layout name')}
          placeholder={copy('Layout name')}
          value={name}
          onChange={({ target }) => setName(target.value)}
          onKeyDown={(event) => {
            // An Enter that only confirms a candidate of an input method must not save a
            // half-written name.
            if (event.nativeEvent.isComposing) return
            if (event.key === 'Enter') void save()
            if (event.key !== 'Escape') return
            // Keeps Escape from also reaching handlers further up.
            event.stopPropagation()
            close()
          }}
          className="h-8 min-w-0 flex-1 text-ui-12"
        />
        <StudioButton size="sm" variant="primary" disabled={!canSave} onClick={() => void save()}>
          {copy(isSaving ? 'Saving…' : 'Save')}
        </StudioButton>
        <StudioButton size="sm" variant="ghost" onClick={close}>
          {copy('Cancel')}
        </StudioButton>
      </div>
      {failure !== undefined && (
        <p role="alert" className="mt-1 text-ui-12 text-fault">
          {copy(humanizeError(failure))}
        </p>
      )}
    </div>
  )
}
