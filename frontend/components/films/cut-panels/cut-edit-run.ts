import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import { asOneStep } from '@/frontend/lib/films/cut-editor/history'

/** Makes one undo step of the whole way of a slider, or of a run of typing. Give `begins` to the control. */
export function useCutEditRun() {
  const { begins, key } = useEditRunKey()
  return { begins, edit: (change: () => void) => asOneStep(change, key()) }
}
