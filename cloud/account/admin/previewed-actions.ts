import { contentHash } from '@/cloud/records/content-hash'
import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Call } from '@/cloud/requests/family'
import { newSecret } from '@/cloud/sessions/secrets'
import type { AdminActionPreview } from '@/frontend/lib/account/admin/admin-actions'
import { recordAction } from './audit-log'
import type { Person } from './people'

/** Something that administrators do to an account, planned to the last detail before anything happens. */
export interface PlannedAction {
  /** As in "disable_user"; its first word and the email address have to be typed. */
  action: string
  person: Person
  /** What is asked for, without the reason. */
  request: Fields
  /** What the action touches, as it is now. */
  state: () => Fields
  /** What the action makes of it. */
  after: Fields
  warnings?: string[]
  carryOut: () => void
}

const previewMilliseconds = 30 * 60_000
const longestReason = 2000

/** Tells what an action would do. Nothing happens before this very preview is confirmed. */
export function preview({ user, database, body }: Call, planned: PlannedAction): AdminActionPreview {
  requireReason(body)
  const secret = newSecret()
  const hash = fingerprint(planned, secret)
  database.sql('DELETE FROM action_previews WHERE expires_at <= ?').run(Date.now())
  database
    .sql('INSERT INTO action_previews (hash, user_id, secret, expires_at) VALUES (?, ?, ?, ?)')
    .run(hash, user.id, secret, Date.now() + previewMilliseconds)
  return {
    action: planned.action,
    confirmation_phrase: phraseOf(planned),
    preview_hash: hash,
    warnings: planned.warnings,
    before: planned.state(),
    after: planned.after,
  }
}

/** Does what was previewed, once. A refusal undoes all of it, so that the administrator can correct and confirm again. */
export function confirm(call: Call, planned: PlannedAction): { ok: true } {
  const { user, database, body } = call
  const reason = requireReason(body)
  const hash = sentText(body.preview_hash)
  const previewed = database
    .sql('DELETE FROM action_previews WHERE hash = ? AND user_id = ? AND expires_at > ? RETURNING secret')
    .get(hash, user.id, Date.now())
  if (!previewed || fingerprint(planned, previewed.secret) !== hash) {
    throw new Refusal(409, 'This is no longer what was previewed. Preview it again.')
  }
  if (body.confirmation !== phraseOf(planned)) {
    throw new Refusal(400, 'Type the confirmation phrase exactly as it is shown.')
  }
  const before = planned.state()
  planned.carryOut()
  const { action, person, request, state } = planned
  recordAction(call, { action, targetId: person.id, reason, before, after: state(), request })
  return { ok: true }
}

/** Changes with everything but the reason, and differs each time. */
const fingerprint = ({ action, person, request, state, after }: PlannedAction, secret: unknown) =>
  contentHash([secret, action, person.id, request, state(), after])

const phraseOf = ({ action, person }: PlannedAction) => `${action.split('_')[0]} ${person.email}`

export function requireReason({ reason: sent }: Fields): string {
  const reason = sentText(sent)
  if (!reason) throw new Refusal(400, 'Say why this is done.')
  if (reason.length > longestReason) throw new Refusal(400, 'Sum up the reason in 2,000 characters.')
  return reason
}
