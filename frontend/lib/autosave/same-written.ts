import { replaceEqualDeep } from '@tanstack/react-query'

/**
 * Whether the service holds what was sent, as after an answer that was lost. It may give fields in another order, and
 * drops those without a value.
 */
export function isSameWritten(own: unknown, stored: unknown): boolean {
  const written: unknown = JSON.parse(JSON.stringify(own))
  return replaceEqualDeep(written, stored) === written
}
