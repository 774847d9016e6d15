import type { QueryClient } from '@tanstack/react-query'

/** The newest write of each shot that has writes under way. */
const lastWrites = new WeakMap<QueryClient, Map<string, Promise<unknown>>>()

function lastWritesOf(client: QueryClient): Map<string, Promise<unknown>> {
  const writes = lastWrites.get(client) ?? new Map<string, Promise<unknown>>()
  lastWrites.set(client, writes)
  return writes
}

/**
 * Runs a write after all earlier ones of the same shot, whether those succeeded or not. So each builds on what
 * the one before has stored.
 */
export function runShotMutationSerially<Result>(
  client: QueryClient,
  shotId: string,
  write: () => Promise<Result>,
): Promise<Result> {
  const writes = lastWritesOf(client)
  const earlier = writes.get(shotId) ?? Promise.resolve()
  const result = earlier.then(
    () => write(),
    () => write(),
  )
  const leave = () => {
    if (writes.get(shotId) === result) writes.delete(shotId)
  }
  writes.set(shotId, result)
  result.then(leave, leave)
  return result
}

/** Waits until everything is saved that was sent for the shot so far; fails when the last of it does. */
export async function waitForShotWrites(client: QueryClient, shotId: string): Promise<void> {
  await lastWritesOf(client).get(shotId)
}
