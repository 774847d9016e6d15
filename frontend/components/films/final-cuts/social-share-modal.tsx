/*
 * Shows the form for posting one film to one platform, and offers to send it only when an account
 * is connected and the form is complete. What is shown and written comes from `sharing`, and edits
 * go back through its `change`, so nothing is kept here. The footer looks up the account itself
 * and hands its id to `sharing.submit`, which does the posting.
 */
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { accountLabel, platformNames } from '@/frontend/lib/films/sharing/share-form'
import { useSocialAccounts } from '@/frontend/lib/films/sharing/use-social-accounts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { finalCutName } from './final-cut-names'
import { TikTokIcon, YouTubeIcon } from './platform-icons'
import { RecentShares } from './recent-shares'
import { ShareAccount } from './share-account'
import { ShareFields } from './share-fields'
import { SharedFilm } from './shared-film'
import type { FinalCutSharing } from './use-final-cut-sharing'

interface SocialShareModalProps {
  sharing: FinalCutSharing
  onChooseThumbnail: () => void
  onEditThumbnail: () => void
}

/** Publishes a finished film. */
export function SocialShareModal({ sharing, onChooseThumbnail, onEditThumbnail }: SocialShareModalProps) {
  const copy = useStudioCopy()
  const { shown, postData } = sharing
  // The shell is rendered even while it is closed, so its title and icon need some platform when
  // no film is shown.
  const platform = shown?.platform ?? 'youtube'
  return (
    <StudioModalShell
      isOpen={shown !== undefined && postData !== undefined}
      onClose={sharing.close}
      layout="dialog"
      fillDialogBody
      title={copy('Share to {0}', platformNames[platform])}
      eyebrow={shown && copy(finalCutName(shown.finalCut))}
      icon={platform === 'youtube' ? <YouTubeIcon /> : <TikTokIcon />}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
      shellClassName="max-h-[min(92dvh,920px)] max-w-[1080px]"
    >
      {shown && postData && (
        <>
          <div className="grid min-h-0 flex-1 items-start gap-8 overflow-y-auto p-5 md:grid-cols-2">
            <SharedFilm
              {...shown}
              thumbnail={postData.thumbnail}
              onChooseThumbnail={onChooseThumbnail}
              onEditThumbnail={onEditThumbnail}
            />
            <div className="flex min-w-0 flex-col gap-6">
              <ShareFields platform={platform} postData={postData} onChange={sharing.change} />
              <ShareAccount platform={platform} />
              <RecentShares shares={shown.finalCut.social_shares} />
            </div>
          </div>
          <ShareFooter sharing={sharing} shown={shown} postData={postData} />
        </>
      )}
    </StudioModalShell>
  )
}

/**
 * Marked for translation here and put into the user's language by `copy` where they are shown,
 * since a hook can't run at module level.
 */
const privacyNames = { public: text('Public'), unlisted: text('Unlisted'), private: text('Private') }

/**
 * Tells how the account stands and holds the button that submits. The same press posts a film and
 * asks again after one that is pending at TikTok; only the words on the button differ.
 */
function ShareFooter({
  sharing,
  shown: { finalCut, platform },
  postData,
}: {
  sharing: FinalCutSharing
  /**
   * Never undefined here, as the modal renders the footer only with both a film and its form.
   */
  shown: NonNullable<FinalCutSharing['shown']>
  postData: NonNullable<FinalCutSharing['postData']>
}) {
  const copy = useStudioCopy()
  const { data: accounts, isLoading } = useSocialAccounts()
  const name = platformNames[platform]
  // The first account of the platform is the one posted to; there is no choice among several.
  const account = accounts?.find((candidate) => candidate.platform === platform)
  const label = account && accountLabel(account)
  // The YouTube line consists of the account's label, so without a label the account doesn't count
  // as connected. The TikTok line names only the platform, so an id is enough.
  const isConnected = Boolean(account?.id && (label || platform === 'tiktok'))
  // Asked for this film on this platform, so a post of another film doesn't block the button.
  const isPosting = sharing.isSharing(finalCut, platform)
  // YouTube needs a title, and one of spaces alone is trimmed to nothing and keeps the button
  // disabled. TikTok goes without.
  const isComplete = platform === 'tiktok' || postData.title.trim() !== ''
  return (
    <StudioModalFooter
      onCancel={sharing.close}
      aside={
        <>
          {isLoading && copy('Checking your account…')}
          {isConnected && platform === 'tiktok' && copy('Your {0} account is connected.', name)}
          {isConnected && platform === 'youtube' && (
            <>
              {label} ·{' '}
              <strong className="font-semibold text-ink">{copy(privacyNames[postData.privacy])}</strong>
            </>
          )}
          {accounts && !isConnected && copy('Connect {0} to enable publishing.', name)}
        </>
      }
    >
      <StudioButton
        variant="primary"
        data-testid="share-confirm"
        disabled={!isConnected || isPosting || !isComplete}
        onClick={() => account && sharing.submit(account.id)}
        className="min-w-40"
      >
        {isPosting && <Spinner size="sm" />}
        {isPosting
          ? copy('Sharing…')
          : sharing.isPending
            ? copy('Check TikTok status')
            : copy('Share to {0}', name)}
      </StudioButton>
    </StudioModalFooter>
  )
}
