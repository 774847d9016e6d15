import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Does what a dialog is for, once at a time. The dialog stays open when that fails. */
export function useDialogTask(task: () => Promise<void>, failureText: string) {
  const copy = useStudioCopy()
  const [isBusy, setBusy] = useState(false)
  const run = async () => {
    setBusy(true)
    try {
      await task()
    } catch (failure) {
      toast.error(copy(humanizeError(failure, failureText)))
    }
    setBusy(false)
  }
  return { isBusy, run: () => void run() }
}
