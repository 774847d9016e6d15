import { createHash } from 'node:crypto'

/** The same for values that are equal when written out. */
export const contentHash = (value: unknown): string =>
  createHash('sha256').update(JSON.stringify(value)).digest('hex')
