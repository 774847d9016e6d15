/*
 * Switches between a button showing the name and a text field for changing it. The parent owns
 * isEditing and the ref to the input, while the field keeps the typed text and runs the save.
 * Enter and blur save, Escape drops the text, and closing goes through a wrapped onClose that
 * notes whether focus was still in the field, so that the button can take it back.
 */
import { Pencil } from 'lucide-react'
import { type RefObject, useLayoutEffect, useRef, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface VoiceNameProps {
  name: string
  isEditing: boolean
  onEdit: () => void
  /** The field closes when it resolves. */
  onSave: (name: string) => Promise<unknown>
  onClose: () => void
  field: RefObject<HTMLInputElement | null>
}

/** A name that turns into a field when it is pressed. */
export function VoiceName({ name, isEditing, onEdit, onSave, onClose, field }: VoiceNameProps) {
  const button = useRef<HTMLButtonElement>(null)
  const wasLeftByKey = useRef(false)
  // A layout effect runs once the button is in the DOM and before the browser paints. The flag is
  // reset after each switch, so it can't carry over into the next edit.
  useLayoutEffect(() => {
    if (!isEditing && wasLeftByKey.current) button.current?.focus()
    wasLeftByKey.current = false
  }, [isEditing])
  if (isEditing) {
    return (
      <NameField
        name={name}
        onSave={onSave}
        onClose={() => {
          // Who leaves the field with a key goes on from here; who clicks elsewhere is there already.
          wasLeftByKey.current = document.activeElement === field.current
          onClose()
        }}
        field={field}
      />
    )
  }
  return (
    <button
      ref={button}
      type="button"
      title={name}
      onClick={onEdit}
      className="group/name flex min-w-0 items-center gap-1.5 rounded-control text-left text-ui-15 font-medium"
    >
      <span className="truncate">{name}</span>
      <Pencil
        aria-hidden
        className="size-3.5 shrink-0 text-ink-2 [@media(hover:hover)]:not-group-hover/name:not-group-focus-visible/name:opacity-0"
      />
    </button>
  )
}

function NameField({ name, onSave, onClose, field }: Omit<VoiceNameProps, 'isEditing' | 'onEdit'>) {
  const copy = useStudioCopy()
  const [typed, setTyped] = useState(name)
  // Enter saves, and the field is then left as it closes.
  const isSaving = useRef(false)
  const save = async () => {
    const newName = typed.trim()
    // An empty name leaves the field open and unsaved. The flag keeps a blur during a running save
    // from sending the name twice.
    if (!newName || isSaving.current) return
    // Compared after trimming, so 'Ada ' typed over 'Ada' closes the field without a request.
    if (newName === name) {
      onClose()
      return
    }
    isSaving.current = true
    try {
      await onSave(newName)
      onClose()
    } catch (failure) {
      console.error('Failed to update voice name:', failure)
    }
    isSaving.current = false
  }
  return (
    <Input
      ref={field}
      // The person has just asked to type here.
      autoFocus
      aria-label={copy('Voice name')}
      value={typed}
      onFocus={({ currentTarget }) => currentTarget.select()}
      onChange={({ target }) => setTyped(target.value)}
      onBlur={() => void save()}
      onKeyDown={(event) => {
        // While an input method is composing, Enter and Escape belong to it, for instance to
        // accept a suggestion.
        if (event.nativeEvent.isComposing) return
        if (event.key === 'Enter') void save()
        if (event.key !== 'Escape') return
        event.stopPropagation()
        // Marks the field as saving so that a blur while it closes can't save the text being
        // dropped.
        isSaving.current = true
        onClose()
      }}
      className="h-8 py-1"
    />
  )
}
