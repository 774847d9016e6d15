import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Says that the last words of a script that was left couldn't be saved. */
export function useUnsavedScriptNotice(): () => void {
  const copy = useStudioCopy()
  return () => toast.error(copy('Couldn’t save the script. Its last words wait where they were written.'))
}
