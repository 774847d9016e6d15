import { useLayoutEffect, useMemo, useRef } from 'react'

/**
 * The same functions at every drawing, which do what the newest ones do: whatever is handed them, such as a grid
 * of hundreds of tiles, then isn't drawn anew with its parent. Those that are undefined stay away.
 */
export function useSteadyFunctions<Functions extends object>(functions: Functions): Functions {
  const newest = useRef(functions)
  useLayoutEffect(() => {
    newest.current = functions
  })
  const given = Object.entries(functions).flatMap(([name, value]) => (value ? [name] : []))
  const names = given.join()
  return useMemo(() => {
    type Callable = Record<string, (...values: unknown[]) => unknown>
    const steady = names
      .split(',')
      .map((name) => [name, (...values: unknown[]) => (newest.current as Callable)[name]?.(...values)])
    return Object.fromEntries(steady) as Functions
  }, [names])
}
