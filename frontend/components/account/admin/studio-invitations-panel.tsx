/*
 * Lets an admin send invitations by email and resend or revoke those already sent. The form and
 * the rows all go through one change function and one mutation, so while a request is under way
 * the whole panel is locked, and an error from any of them appears in the same place. The list
 * itself comes from a separate query, which also decides whether the panel is shown.
 */
import { type FormEvent, useState } from 'react'
import { emailSignInCopy } from '@/frontend/components/studio-frame/sign-in/email-sign-in-copy'
import { Card, CardContent, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { inviteStatusText } from '@/frontend/lib/account/admin/invite-status'
import {
  type StudioInvite,
  type StudioInviteChange,
  useChangeStudioInvites,
  useStudioInvites,
} from '@/frontend/lib/account/admin/studio-invites'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { isSupportedLanguage, type LanguageCode, languageOptions } from '@/frontend/lib/language/languages'
import { AdminInput } from './admin-field'

/** Invites people to the Studio, and shows what became of it. */
export function StudioInvitationsPanel() {
  const { copy, language: shownLanguage, messages } = useLanguage()
  const { data } = useStudioInvites()
  const { mutate, isPending, error } = useChangeStudioInvites()
  const [email, setEmail] = useState('')
  // Stays undefined until somebody picks a language. Up to then the invitation follows the
  // language the Studio is shown in, even if that is switched. A pick holds for the next
  // invitations too, since sending clears the address alone.
  const [chosenLanguage, setLanguage] = useState<LanguageCode>()
  const language = chosenLanguage ?? shownLanguage
  // Renders nothing while the answer is still missing or when invitations aren't enabled. It has
  // to stay below the hooks, because React needs them called in the same order on each render.
  if (!data?.enabled) return null

  // Sends a new invitation, a resend or a revocation, depending on the shape of the request. A
  // call made while another is pending is dropped, not queued, which also covers a form submitted
  // by other means than its disabled button.
  const change = (request: StudioInviteChange, onSuccess?: () => void) => {
    if (!isPending) mutate(request, { onSuccess })
  }
  // Keeps the browser from submitting the form itself, which would reload the page. The address is
  // emptied only on success, so after a failure it is still there to correct or send again.
  const send = (event: FormEvent) => {
    event.preventDefault()
    change({ email: email.trim(), language }, () => setEmail(''))
  }

  return (
    <Card>
      <CardHeader>
        <CardTitle>{copy('Studio invitations')}</CardTitle>
      </CardHeader>
      <CardContent className="flex flex-col gap-3">
        <form onSubmit={send} className="flex flex-wrap gap-3">
          <AdminInput
            type="email"
            required
            maxLength={254}
            aria-label={emailSignInCopy[shownLanguage].email}
            placeholder={emailSignInCopy[shownLanguage].email}
            readOnly={isPending}
            value={email}
            onChange={(event) => setEmail(event.target.value)}
            className="min-w-56 flex-1"
          />
          <Select
            value={language}
            disabled={isPending}
            onValueChange={(code) => isSupportedLanguage(code) && setLanguage(code)}
          >
            <SelectTrigger aria-label={messages.language} className="w-36">
              <SelectValue />
            </SelectTrigger>
            <SelectContent>
              {languageOptions.map(([code, name]) => (
                <SelectItem key={code} value={code}>
                  <span lang={code}>{name}</span>
                </SelectItem>
              ))}
            </SelectContent>
          </Select>
          <StudioButton type="submit" variant="primary" className="h-10" disabled={isPending}>
            {copy('Send invite')}
          </StudioButton>
        </form>
        {error && (
          <p role="alert" className="text-ui-13 text-fault">
            {copy(error.message)}
          </p>
        )}
        {data.invites.length > 0 && (
          <ul className="divide-y divide-hairline">
            {data.invites.map((invite) => (
              <InviteRow
                key={invite.id}
                invite={invite}
                isBusy={isPending}
                onChange={(kind) => change({ inviteId: invite.id, change: kind })}
              />
            ))}
          </ul>
        )}
      </CardContent>
    </Card>
  )
}

interface InviteRowProps {
  invite: StudioInvite
  isBusy: boolean
  /**
   * Names just the kind of change; the panel adds the id of the invitation.
   */
  onChange: (change: 'resend' | 'revoke') => void
}

/**
 * An invitation that was accepted or revoked is settled: its row stays in the list with its status
 * but has no buttons. The others can be resent or revoked, unless a request is pending anywhere in
 * the panel.
 */
function InviteRow({ invite, isBusy, onChange }: InviteRowProps) {
  const { copy } = useLanguage()
  return (
    <li className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2 py-3">
      <div className="min-w-0 text-ui-13">
        <p className="wrap-anywhere">{invite.email}</p>
        <p className="text-ui-12 text-ink-2">{copy(inviteStatusText(invite))}</p>
      </div>
      {!invite.accepted_at && !invite.revoked_at && (
        <div className="flex gap-2">
          <StudioButton size="sm" disabled={isBusy} onClick={() => onChange('resend')}>
            {copy('Resend invite')}
          </StudioButton>
          <StudioButton size="sm" variant="danger" disabled={isBusy} onClick={() => onChange('revoke')}>
            {copy('Revoke invite')}
          </StudioButton>
        </div>
      )}
    </li>
  )
}
