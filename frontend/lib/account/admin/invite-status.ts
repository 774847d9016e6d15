/*
 * Picks one status for an invitation: the first check that holds decides, so acceptance outranks
 * everything else.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioInvite } from './studio-invites'

/** What has become of an invitation, by now. */
export function inviteStatusText(invite: StudioInvite, now = Date.now()): string {
  if (invite.accepted_at) return text('Invitation accepted')
  if (invite.revoked_at) return text('Invitation revoked')
  if (invite.delivery === 'failed') return text('Invitation failed to send')
  // An invitation that expires exactly now has already expired.
  if (Date.parse(invite.expires_at) <= now) return text('Invitation expired')
  return invite.delivery === 'queued' ? text('Invitation queued') : text('Invitation sent')
}
