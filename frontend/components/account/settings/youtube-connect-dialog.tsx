/*
 * Asks for agreement before a YouTube channel is connected. The outer component supplies the
 * dialog frame, and the inner one holds the explanation, the tick and the button. Nothing is
 * connected here: the button leaves for the sign-in address, and useConnectionReturn reads the
 * outcome from the query when the person is back. Closing the dialog and cancelling in the footer
 * both call the same onClose, so the parent alone decides whether it is open.
 */
import { useState } from 'react'
import { outsidePages, OutsideLink } from '@/frontend/components/account/public-pages/public-links'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { leaveAndComeBack } from '@/frontend/lib/autosave/unsaved-work'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Says what is shared with whom, before the person goes to the provider's own pages. */
export function YouTubeConnectDialog({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  return (
    <WorkspaceDialog open={isOpen} onClose={onClose} title={copy('Connect YouTube')} size="sm">
      <Agreement onClose={onClose} />
    </WorkspaceDialog>
  )
}

/**
 * Kept apart from the frame so that the tick belongs to the content and not to the component that
 * the settings row keeps mounted.
 */
function Agreement({ onClose }: { onClose: () => void }) {
  const copy = useStudioCopy()
  // Starts unticked and is the one condition on the button, so nobody can continue without ticking
  // the box themselves.
  const [isAgreed, setAgreed] = useState(false)
  return (
    <div className="flex flex-col gap-4 text-ui-13 text-pretty">
      <p>
        {copy(
          'Choose a Google account with an existing YouTube channel. Connecting does not publish a video.',
        )}
      </p>
      <dl className="flex flex-col gap-3 border-y border-hairline py-3.5">
        <div>
          <dt className="font-medium">{copy('View your channel')}</dt>
          <dd className="mt-0.5 text-ink-2">
            {copy('Tembrel reads your channel ID, name and handle to show and verify the destination.')}
          </dd>
        </div>
        <div>
          <dt className="font-medium">{copy('Upload videos')}</dt>
          <dd className="mt-0.5 text-ink-2">
            {copy(
              'Only when you request it, Tembrel sends your video, details, visibility and optional thumbnail to YouTube.',
            )}
          </dd>
        </div>
      </dl>
      <p className="text-ink-2">
        {copy(
          'We store encrypted tokens while connected. Disconnect in Settings or manage access in your Google Account.',
        )}
      </p>
      <p className="flex flex-wrap gap-x-4 gap-y-1">
        <OutsideLink href={outsidePages.youtubeTerms}>{copy('YouTube Terms of Service')}</OutsideLink>
        <OutsideLink href={outsidePages.googlePrivacy}>{copy('Google Privacy Policy')}</OutsideLink>
      </p>
      <div>
        <label className="flex items-start gap-2.5">
          <CheckboxInput
            data-initial-focus
            checked={isAgreed}
            onChange={({ target }) => setAgreed(target.checked)}
            className="mt-0.5 shrink-0"
          />
          {copy('I agree to the Tembrel terms and privacy policy, including the YouTube terms.')}
        </label>
        <p className="mt-2 flex flex-wrap gap-x-4 gap-y-1 pl-6.5">
          <OutsideLink href={outsidePages.terms}>{copy('Terms of Service')}</OutsideLink>
          <OutsideLink href={outsidePages.privacy}>{copy('Privacy Policy')}</OutsideLink>
        </p>
      </div>
      <DialogFooter onCancel={onClose}>
        <StudioButton
          variant="primary"
          disabled={!isAgreed}
          onClick={() => {
            // Cleared before leaving. Should this page still be there afterwards, the button is
            // disabled again and the box has to be ticked anew for another try.
            setAgreed(false)
            // The whole page goes to this address, since signing in takes place on the provider's
            // own pages and can't be done by a background request.
            leaveAndComeBack('/api/social/youtube/auth')
          }}
        >
          {copy('Continue with Google')}
        </StudioButton>
      </DialogFooter>
    </div>
  )
}
