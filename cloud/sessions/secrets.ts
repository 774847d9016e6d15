import { createHash, randomBytes } from 'node:crypto'

/** 43 characters that nobody guesses. */
export const newSecret = () => randomBytes(32).toString('base64url')

/** Codes and tokens are stored only in this form, so that a copied database signs nobody in. */
export const hashed = (secret: string) => createHash('sha256').update(secret).digest('base64url')

export const isSecret = (value: unknown): value is string =>
  typeof value === 'string' && /^[\w-]{43}$/.test(value)
