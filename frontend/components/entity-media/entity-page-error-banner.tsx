import { type ReactNode, useEffect, useId, useMemo, useRef } from 'react'
import { toast } from '@/frontend/components/ui/toast'

/** What failed last on the page of an entity. It stays until it is closed, and leaves with the page. */
export function useEntityPageErrorBanner() {
  const id = useId()
  const isPageOpen = useRef(false)
  useEffect(() => {
    isPageOpen.current = true
    return () => {
      isPageOpen.current = false
      toast.close(id)
    }
  }, [id])
  return useMemo(
    () => ({
      /** An upload may fail after its page was left: that is said in passing. */
      show: (message: ReactNode) => toast.error(message, isPageOpen.current ? { id, stays: true } : {}),
      clear: () => toast.close(id),
    }),
    [id],
  )
}
