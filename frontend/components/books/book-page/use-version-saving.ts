import { useState } from 'react'
import { useCreateBookVersion } from '@/frontend/lib/books/reading/use-book-versions'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** The form that keeps a version. What was typed stays until it is saved. */
export function useVersionSaving(universeId: string, projectId: string) {
  const copy = useStudioCopy()
  const { mutateAsync, error, isPending, reset } = useCreateBookVersion(universeId, projectId)
  const [isOpen, setOpen] = useState(false)
  const [name, setName] = useState('')
  const save = useOneAtATime(async () => {
    try {
      await mutateAsync(name.trim())
    } catch {
      // The form shows what went wrong.
      return
    }
    setName('')
    setOpen(false)
  })
  const turn = (open: boolean) => {
    reset()
    setOpen(open)
  }
  return {
    isOpen,
    open: () => turn(true),
    name,
    onNameChange: setName,
    error: error ? copy(humanizeError(error, text('Could not save this version.'))) : undefined,
    isSaving: isPending,
    onSave: () => void save(),
    onCancel: () => turn(false),
  }
}
