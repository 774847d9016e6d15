import { useRef, useState } from 'react'
import { useCreateBookVersion } from '@/frontend/lib/books/reading/use-book-versions'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** The form that keeps a version. What was typed stays until it is saved. */
export function useVersionSaving(universeId: string, projectId: string) {
  const copy = useStudioCopy()
  const { mutateAsync, error, isPending, reset } = useCreateBookVersion(universeId, projectId)
  const opener = useRef<HTMLButtonElement>(null)
  const [isOpen, setOpen] = useState(false)
  const [name, setName] = useState('')
  const close = () => {
    setOpen(false)
    // The pressed button goes with the form.
    opener.current?.focus()
  }
  const save = useOneAtATime(async () => {
    try {
      await mutateAsync(name.trim())
    } catch {
      // The form shows what went wrong.
      return
    }
    setName('')
    close()
  })
  return {
    isOpen,
    opener,
    open: () => {
      reset()
      setOpen(true)
    },
    name,
    onNameChange: setName,
    error: error ? copy(humanizeError(error, text('Could not save this version.'))) : undefined,
    isSaving: isPending,
    onSave: () => void save(),
    onCancel: () => {
      reset()
      close()
    },
  }
}
