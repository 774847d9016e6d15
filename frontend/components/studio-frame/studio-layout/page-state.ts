/*
 * Holds a value together with the path it belongs to, and answers with `initial` as soon as the
 * path differs.
 */
import { useCallback, useState } from 'react'
import { usePathname } from '@/frontend/lib/navigation/navigation'

/** State that starts anew on every page. */
export function usePageState<Value>(initial: Value) {
  const path = usePathname()
  const [held, setHeld] = useState({ path, value: initial })
  // React renders again at once after this, before any effect runs.
  if (held.path !== path) setHeld({ path, value: initial })

  const setValue = useCallback(
    (value: Value) => setHeld((held) => (held.value === value ? held : { ...held, value })),
    [],
  )
  return [held.path === path ? held.value : initial, setValue] as const
}
