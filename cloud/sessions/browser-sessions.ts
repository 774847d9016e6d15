/*
 * Keeps sign-ins as rows that hold a hash of a secret, while the secret itself goes only into the
 * cookie. `begin` writes the row, `userOf` hashes what the browser sends to find it again, and
 * `end` deletes it. A session lasts twelve hours from its beginning, since `userOf` only reads and
 * never extends it.
 */
import type { Database } from '../records/database'
import { hashed, newSecret } from './secrets'
import { userFromRow, type User } from './users'

const sessionSeconds = 12 * 60 * 60

/** The sessions behind the cookie, whose name depends on whether the service speaks https. */
export function browserSessions(database: Database, secure: boolean) {
  // Browsers accept a `__Secure-` name only together with the `Secure` attribute, which `cookie`
  // adds under the same condition.
  const name = secure ? '__Secure-next-auth.session-token' : 'next-auth.session-token'
  const cookie = (value: string, seconds: number) =>
    `${name}=${value}; Path=/; Max-Age=${seconds}; HttpOnly; SameSite=Lax${secure ? '; Secure' : ''}`

  const token = (header: string | undefined) =>
    header
      ?.split(';')
      .map((pair) => pair.trim())
      .find((pair) => pair.startsWith(`${name}=`))
      ?.slice(name.length + 1)

  return {
    /** The cookie of a new session. */
    begin(user: { id: string }): string {
      const secret = newSecret()
      // Expired rows are cleared only here, so `userOf` has to compare the time itself.
      database.sql('DELETE FROM sessions WHERE expires_at <= ?').run(Date.now())
      database
        .sql('INSERT INTO sessions (token_hash, user_id, expires_at) VALUES (?, ?, ?)')
        .run(hashed(secret), user.id, Date.now() + sessionSeconds * 1000)
      return cookie(secret, sessionSeconds)
    },
    userOf(cookieHeader: string | undefined): User | undefined {
      const secret = token(cookieHeader)
      const row =
        secret &&
        database
          .sql(
            `SELECT users.* FROM sessions JOIN users ON users.id = sessions.user_id
             WHERE token_hash = ? AND expires_at > ?`,
          )
          .get(hashed(secret), Date.now())
      return row ? userFromRow(row) : undefined
    },
    /** Ends the session and gives the cookie that the browser forgets it by. */
    end(cookieHeader: string | undefined): string {
      database.sql('DELETE FROM sessions WHERE token_hash = ?').run(hashed(token(cookieHeader) ?? ''))
      // A Max-Age of 0 makes the browser drop the cookie at once.
      return cookie('', 0)
    },
  }
}

export type BrowserSessions = ReturnType<typeof browserSessions>
