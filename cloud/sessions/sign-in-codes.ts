import type { Database } from '../records/database'
import { hashed, isSecret, newSecret } from './secrets'
import { userFromRow, type User } from './users'

/** The browser hands the code on at once. */
const codeMilliseconds = 60_000

/** A code that only whoever made the challenge can redeem. */
export function issueCode(database: Database, user: User, challenge: string): string {
  const code = newSecret()
  database.sql('DELETE FROM sign_in_codes WHERE expires_at <= ?').run(Date.now())
  database
    .sql('INSERT INTO sign_in_codes (code_hash, challenge, user_id, expires_at) VALUES (?, ?, ?, ?)')
    .run(hashed(code), challenge, user.id, Date.now() + codeMilliseconds)
  return code
}

/** The user whom a code signs in. Every attempt uses the code up. */
export function redeemCode(database: Database, code: unknown, verifier: unknown): User | undefined {
  if (!isSecret(code)) return undefined
  const issued = database.sql('DELETE FROM sign_in_codes WHERE code_hash = ? RETURNING *').get(hashed(code))
  if (!issued || (issued.expires_at as number) <= Date.now()) return undefined
  if (!isSecret(verifier) || hashed(verifier) !== issued.challenge) return undefined
  const row = database.sql('SELECT * FROM users WHERE id = ?').get(issued.user_id)
  return row && userFromRow(row)
}
