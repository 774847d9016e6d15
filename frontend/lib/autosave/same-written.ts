import { replaceEqualDeep } from '@tanstack/react-query'

const written = (value: unknown): unknown => JSON.parse(JSON.stringify(value ?? null))

/**
 * Whether the service holds what was sent, as after an answer that was lost. It may give fields in another order, and
 * drops those without a value.
 */
export function isSameWritten(own: unknown, stored: unknown): boolean {
  const sent = written(own)
  return replaceEqualDeep(sent, written(stored)) === sent
}
