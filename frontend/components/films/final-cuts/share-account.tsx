/*
 * Tells whether an account is connected for the chosen platform, and which one. All accounts are
 * read in one query and the matching one is picked here, so both platforms work from the same
 * data. ReadList switches between waiting, the invitation to connect and the account itself.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { accountLabel, platformNames } from '@/frontend/lib/films/sharing/share-form'
import type { SocialPlatform } from '@/frontend/lib/films/sharing/social-post'
import { useSocialAccounts } from '@/frontend/lib/films/sharing/use-social-accounts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

/** Where the film will be published. */
export function ShareAccount({ platform }: { platform: SocialPlatform }) {
  const copy = useStudioCopy()
  const query = useSocialAccounts()
  const name = platformNames[platform]
  // The first match wins. It is undefined while the accounts load as well as when none is
  // connected, which is why ReadList gets the query along with isEmpty. For the same reason the
  // children below check account again: they are built on every render, whichever state ReadList
  // shows.
  const account = query.data?.find((candidate) => candidate.platform === platform)
  return (
    <section className="flex flex-col gap-2">
      <h3 className="text-ui-13 font-medium">{copy('{0} account', name)}</h3>
      <ReadList
        query={query}
        isEmpty={!account}
        room="lines"
        waiting={copy('Checking connection…')}
        empty={
          <div className="flex items-center justify-between gap-4">
            <p className="text-ui-12 text-ink-2">
              {copy('Connect your {0} account to publish directly from Tembrel.', name)}
            </p>
            {platform === 'youtube' && (
              <Link href="/studio/profile#connections" className={studioButtonVariants({ size: 'sm' })}>
                {copy('Connect')}
              </Link>
            )}
          </div>
        }
      >
        {account && (
          <div className="flex items-center justify-between gap-4 rounded-control border border-hairline px-3 py-2.5 text-ui-13">
            <span className="truncate">
              {platform === 'youtube' ? accountLabel(account) : copy('Connected and ready to publish.')}
            </span>
            <StatusDot tone="ready" label={copy('Connected')} />
          </div>
        )}
      </ReadList>
    </section>
  )
}
