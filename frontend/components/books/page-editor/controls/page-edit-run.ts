import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import type { EditOptions } from '@/frontend/lib/books/page-editor/page-editor-state'

/** Makes one step of the whole way of a slider, or of a run of typing. Give `begins` to the control, or around it. */
export function usePageEditRun() {
  const { begins, key } = useEditRunKey()
  return { begins, step: (): EditOptions => ({ key: key() }) }
}
