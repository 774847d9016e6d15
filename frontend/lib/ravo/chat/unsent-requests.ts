import { create } from 'zustand'

/** By what they are about, such as the id of a proposal. They wait while the person looks something up on another page. */
const useRequests = create<Readonly<Record<string, string>>>(() => ({}))

/** What is typed of a request to Ravo and not sent yet. */
export function useUnsentRequest(about: string) {
  const input = useRequests((requests) => requests[about] ?? '')
  const setInput = (change: (now: string) => string) =>
    useRequests.setState((requests) => ({ [about]: change(requests[about] ?? '') }))
  return { input, setInput }
}

/** What was typed while something new was made goes on to that, and comes back from what was decided. */
export const passOnRequest = (from: string, to: string) =>
  useRequests.setState((requests) => ({
    [from]: '',
    [to]: [requests[to], requests[from]].filter(Boolean).join('\n'),
  }))
