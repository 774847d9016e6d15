/*
 * Shows which YouTube channel is connected and lets the person connect or disconnect it. The
 * account list decides between four states: connected, not connected, failed to load and loading.
 * Connecting goes through the agreement dialog. Disconnecting goes through a confirmation, and
 * then the row reports below itself if anything was left undone.
 */
import { useState } from 'react'
import { outsidePages, OutsideLink } from '@/frontend/components/account/public-pages/public-links'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { SocialAccount } from '@/frontend/lib/films/sharing/social-post'
import {
  useDisconnectSocialAccount,
  useSocialAccounts,
} from '@/frontend/lib/films/sharing/use-social-accounts'
import { formatDay } from '@/frontend/lib/language/dates'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { SettingsRow } from './settings-section'
import { YouTubeConnectDialog } from './youtube-connect-dialog'

/** The channel on which films are published. */
export function YouTubeRow() {
  const copy = useStudioCopy()
  const { data: accounts, isError, isFetching, refetch } = useSocialAccounts()
  const { mutateAsync: disconnect, isPending: isDisconnecting } = useDisconnectSocialAccount()
  const [isConnecting, setConnecting] = useState(false)
  // Holds the account whose button was pressed and, by being set, also opens the confirmation.
  // Closing it means setting this back to undefined.
  const [accountToDisconnect, setAccountToDisconnect] = useState<SocialAccount>()
  const [message, setMessage] = useState('')
  // Undefined both before the list has loaded and when it has no YouTube account. The markup
  // therefore checks accounts as well, or the connect button would appear while the list is still
  // loading.
  const account = accounts?.find(({ platform }) => platform === 'youtube')

  const removeAccount = async (accountId: string) => {
    // Removes what an earlier try reported, so that it isn't taken for the result of this one.
    setMessage('')
    try {
      const answer = await disconnect({ accountId, platform: 'youtube' })
      // Only an explicit false brings the warning. An answer without the field, or no answer at
      // all, counts as done. With false, the account is disconnected here but the person still has
      // to remove access at Google.
      if (answer?.revoked !== false) return
      setMessage(
        copy('Disconnected here. Google did not confirm revocation. Remove access in your Google Account.'),
      )
    } catch (failure) {
      console.error('Failed to disconnect youtube:', failure)
      // The inner copy fills the name into the fallback first, giving "Couldn’t disconnect
      // YouTube."; the outer one translates whatever humanizeError returns.
      setMessage(copy(humanizeError(failure, copy('Couldn’t disconnect {0}.', 'YouTube'))))
    }
  }
  return (
    <>
      <SettingsRow
        title="YouTube"
        hint={
          <>
            {account && publishingTo(account, copy)}
            {accounts && !account && 'Publish final cuts directly to your channel.'}
            {!accounts && isError && copy('Couldn’t read which channel is connected.')}
            {!accounts && !isError && <Skeleton className="my-0.5 h-4 w-56" />}
            <div className="mt-1">
              <OutsideLink href={outsidePages.googleAccount}>
                {copy('Manage access in Google Account')}
              </OutsideLink>
            </div>
          </>
        }
      >
        {account && (
          <StudioButton size="sm" disabled={isDisconnecting} onClick={() => setAccountToDisconnect(account)}>
            {copy('Disconnect')}
          </StudioButton>
        )}
        {accounts && !account && (
          <StudioButton variant="primary" size="sm" onClick={() => setConnecting(true)}>
            {copy('Connect YouTube')}
          </StudioButton>
        )}
        {!accounts && isError && (
          <StudioButton size="sm" disabled={isFetching} onClick={() => void refetch()}>
            {copy('Try again')}
          </StudioButton>
        )}
      </SettingsRow>
      {message && (
        <p role="alert" className="pb-4 text-ui-13 text-pretty text-fault">
          {message}
        </p>
      )}
      <YouTubeConnectDialog isOpen={isConnecting} onClose={() => setConnecting(false)} />
      <ConfirmationModal
        isOpen={accountToDisconnect !== undefined}
        onClose={() => setAccountToDisconnect(undefined)}
        onConfirm={() => {
          // The state may be undefined by its type, so the id is read only behind this check. The
          // promise isn't awaited, because removeAccount turns a failed request into a message
          // itself.
          if (accountToDisconnect) void removeAccount(accountToDisconnect.id)
        }}
        title={copy('Disconnect {0}?', 'YouTube')}
        description={
          <>
            <p>
              {copy(
                'Publishing to {0} stops until you connect again. Nothing you’ve already published is removed.',
                'YouTube',
              )}
            </p>
            <p className="mt-2">
              {copy(
                'Tembrel removes the saved channel, tokens and YouTube share links. Your exports stay in Studio.',
              )}
            </p>
          </>
        }
        confirmText={copy('Disconnect')}
      />
    </>
  )
}

function publishingTo(account: SocialAccount, copy: StudioCopy): string {
  const channel = account.username.replace(/^@/, '') || copy('your channel')
  // The date may come under either spelling, and createdAt wins when both are there. If the
  // formatted day is empty, the "since" part is left out.
  const since = formatDay(account.createdAt ?? account.created_at, copy.language)
  return copy('Publishing to @{0}', channel) + (since && copy(' · since {0}', since))
}
