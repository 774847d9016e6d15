import { type QueryClient, useMutation } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { ShotAddress } from './direct-shot-addresses'
import { runShotMutationSerially } from './shot-write-queue'

type Send<Input, Answer> = (input: Input, client: QueryClient) => Promise<Answer>
type Show<Input, Answer> = (client: QueryClient, answer: Answer, input: Input) => void

/** A change that waits for nobody. `action` completes "Please sign in to …". */
export function useShotChange<Input, Answer>(
  action: string,
  send: Send<Input, Answer>,
  show?: Show<Input, Answer>,
) {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn(input: Input, { client }) {
      requireSignedIn(action)
      return send(input, client)
    },
    onSuccess: (answer, input, _shown, { client }) => show?.(client, answer, input),
  })
}

/**
 * A change of a shot's direction, which waits for the earlier ones of that shot. The cache shows it before the
 * next one begins, as that one builds on the version it finds there.
 */
export function useQueuedShotChange<Input extends Pick<ShotAddress, 'shotId'>, Answer>(
  action: string,
  send: Send<Input, Answer>,
  show?: Show<Input, Answer>,
) {
  return useShotChange(action, (input: Input, client) =>
    runShotMutationSerially(client, input.shotId, async () => {
      const answer = await send(input, client)
      show?.(client, answer, input)
      return answer
    }),
  )
}
