import { randomUUID } from 'node:crypto'
import type { Partner } from './talk'

interface ExpectedCall {
  userId: string
  partner: Partner
}

const calls = new Map<string, ExpectedCall>()
const patienceMs = 60_000

/** Allows a person one call, which has to come soon. Gives its id. */
export function expectCall(userId: string, partner: Partner): string {
  const id = randomUUID()
  calls.set(id, { userId, partner })
  setTimeout(() => calls.delete(id), patienceMs).unref()
  return id
}

export function takeCall(userId: string, id: string): Partner | undefined {
  const call = calls.get(id)
  if (call?.userId !== userId) return undefined
  calls.delete(id)
  return call.partner
}
