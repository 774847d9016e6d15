/*
 * Keeps the invitations to the Studio as rows that are open until accepted_at or revoked_at is
 * set. Inviting and revoking answer with the whole list as it is afterwards, while resending ends
 * in a refusal that explains what to do. Signing in closes the open invitations of an address
 * through acceptInvites, so no link or code is involved.
 */
import { randomUUID } from 'node:crypto'
import type { StudioInvite, StudioInviteList } from '@/frontend/lib/account/admin/studio-invites'
import { isSupportedLanguage } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import type { Database } from '../records/database'
import { notFound, Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Fields } from '../records/store'
import { isEmailAddress } from './email-address'

const validDays = 14

/** The latest first. */
export function listInvites(database: Database): StudioInviteList {
  // Times are stored as ISO texts in UTC, whose alphabetical order is also their order in time.
  const rows = database.sql('SELECT * FROM studio_invites ORDER BY created_at DESC').all()
  const invites = rows.map(({ id, email, expires_at, accepted_at, revoked_at }) => ({
    id,
    email,
    // No mail leaves this machine.
    delivery: 'failed',
    expires_at,
    accepted_at,
    revoked_at,
  })) as StudioInvite[]
  return { enabled: true, invites }
}

/**
 * The checks go from the form of the input to what is stored: 400 for a bad address or language,
 * 409 for an existing account or an open invitation. Nothing is written until all have passed.
 */
export function invite(database: Database, { email: sentEmail, language }: Fields): StudioInviteList {
  const email = sentText(sentEmail)
  if (!isEmailAddress(email)) throw new Refusal(400, text('Enter an email address, such as ada@example.com.'))
  if (!isSupportedLanguage(language)) throw new Refusal(400, text('Choose the language of the invitation.'))
  if (database.sql('SELECT 1 FROM users WHERE email = ?').get(email)) {
    throw new Refusal(409, text('This person has an account already.'))
  }
  // Expiry plays no part here: an invitation past its expires_at still counts as open, and has to
  // be revoked before the address can be invited again.
  const open = 'SELECT 1 FROM studio_invites WHERE email = ? AND accepted_at IS NULL AND revoked_at IS NULL'
  if (database.sql(open).get(email)) {
    throw new Refusal(409, text('This person was invited already. Resend that invitation instead.'))
  }
  database
    .sql('INSERT INTO studio_invites (id, email, language, created_at, expires_at) VALUES (?, ?, ?, ?, ?)')
    .run(randomUUID(), email, language, new Date().toISOString(), endOfValidity())
  return listInvites(database)
}

/** Whoever wants to send an invitation again needs to know what helps instead. */
export function resendInvite(database: Database, id: string): never {
  // Comes first so that an unknown or closed invitation is reported as such, and the advice is
  // given only for an open one.
  requireOpenInvite(database, id)
  throw new Refusal(409, text('No mail is sent from this machine. Tell them to sign in with this address.'))
}

export function revokeInvite(database: Database, id: string): StudioInviteList {
  requireOpenInvite(database, id)
  database.sql('UPDATE studio_invites SET revoked_at = ? WHERE id = ?').run(new Date().toISOString(), id)
  return listInvites(database)
}

/** Whoever signs in with an address that was invited has taken up the invitation. */
export function acceptInvites(database: Database, email: string): void {
  // Runs at every sign-in. The conditions keep the time of an earlier acceptance and leave revoked
  // invitations alone; without an open one, nothing changes.
  database
    .sql(
      'UPDATE studio_invites SET accepted_at = ? WHERE email = ? AND accepted_at IS NULL AND revoked_at IS NULL',
    )
    .run(new Date().toISOString(), email)
}

/**
 * Throws for an unknown id, and for an invitation that was closed while somebody still had an
 * older list before them.
 */
function requireOpenInvite(database: Database, id: string): void {
  const found = database.sql('SELECT accepted_at, revoked_at FROM studio_invites WHERE id = ?').get(id)
  if (!found) throw notFound('invitation')
  if (found.accepted_at || found.revoked_at) {
    throw new Refusal(409, text('This invitation was accepted or revoked meanwhile.'))
  }
}

/**
 * For example, an invitation made on 1 March at 12:00 UTC ends on 15 March at 12:00 UTC.
 */
const endOfValidity = () => new Date(Date.now() + validDays * 24 * 60 * 60_000).toISOString()
