/*
 * Shows one account beside the operations that can be carried out on it. The account is read by
 * userId, and the same query feeds the facts, the refresh button, the notice about a failed read
 * and the operations below. An empty userId means that nobody is chosen: refreshing is then
 * disabled, errors are held back and a prompt stands in for the facts.
 */
import { RefreshCw } from 'lucide-react'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { formatAdminCount, formatAdminUsd } from '@/frontend/lib/account/admin/admin-formats'
import { type AdminUser, useAdminUser } from '@/frontend/lib/account/admin/admin-users'
import { storagePlanLabel } from '@/frontend/lib/account/admin/plan-override'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminPillButton } from './admin-pill-button'
import { UserOperations } from './user-operations'

/** How an account stands, and what can be done to it. */
export function SelectedUser({ userId }: { userId: string }) {
  const copy = useStudioCopy()
  const query = useAdminUser(userId)
  // Data and error can be there together, when a refresh fails after an earlier read worked. The
  // old facts then stay with a notice that they may be out of date. With an error and no data the
  // notice says that the account couldn't be loaded, and while a first read is under way neither
  // facts nor prompt are shown.
  const { data: detail, error, isFetching, refetch } = query
  return (
    <section className="flex min-w-0 flex-col gap-4">
      <div className="flex items-center justify-between gap-3">
        <h4 className="text-ui-13 font-medium">{copy('Selected user')}</h4>
        <AdminPillButton
          variant="secondary"
          className="h-7.5 px-3"
          disabled={!userId || isFetching}
          onClick={() => void refetch()}
        >
          <RefreshCw aria-hidden className={isFetching ? 'animate-spin motion-reduce:animate-none' : ''} />
          {copy('Refresh')}
        </AdminPillButton>
      </div>
      {userId && error && (
        <UnreadNotice query={query}>
          {detail ? copy('This may be out of date.') : copy('Couldn’t load this account.')}
        </UnreadNotice>
      )}
      {detail ? (
        <AccountFacts user={detail.user} />
      ) : (
        !userId && <p className="text-ui-13 text-ink-2">{copy('Select a user to manage them.')}</p>
      )}
      {/* What is typed stays when another person is chosen. */}
      <UserOperations userId={userId} detail={detail} />
    </section>
  )
}

/**
 * An account without a plan or a subscription status, be it null or an empty string, reads as free
 * and inactive. The notice about disabling hangs on admin_disabled_at alone; a missing reason gets
 * its own words.
 */
function AccountFacts({ user }: { user: AdminUser }) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-1 text-ui-13 wrap-anywhere text-ink-2">
      <p className="text-ui-15 font-semibold text-ink">{user.email}</p>
      <p>
        {copy('Credits:')} {formatAdminUsd(user.credit_balance)}
      </p>
      <p>
        {copy('Plan:')} {storagePlanLabel(user.storage_plan || 'free')} /{' '}
        {user.storage_subscription_status || 'inactive'}
      </p>
      <p>
        {copy('AI cost:')} {formatAdminUsd(user.generation_cost)} {copy('across')}{' '}
        {formatAdminCount(user.generation_count)} {copy('generations')}
      </p>
      {user.admin_disabled_at && (
        <p className="mt-2 rounded-control bg-fault/12 px-3 py-2 text-fault">
          {copy('Disabled:')} {user.admin_disabled_reason || copy('No reason recorded')}
        </p>
      )}
    </div>
  )
}
