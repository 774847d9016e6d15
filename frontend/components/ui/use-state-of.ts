import { useCallback, useState } from 'react'

/**
 * State that belongs to one thing, such as the shown picture: it starts afresh with the next one, which late
 * answers for the former then can't change.
 */
export function useStateOf<State>(
  owner: string,
  start: State,
): [State, (change: (now: State) => State) => void] {
  const [held, setHeld] = useState({ owner, state: start })
  if (held.owner !== owner) setHeld({ owner, state: start })
  const change = useCallback(
    (edit: (now: State) => State) =>
      setHeld((now) => (now.owner === owner ? { owner, state: edit(now.state) } : now)),
    [owner],
  )
  return [held.owner === owner ? held.state : start, change]
}
