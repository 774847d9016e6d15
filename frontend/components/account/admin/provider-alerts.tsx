/*
 * Turns the health rows of outside services into warning boxes. Each blocked service gets an alert
 * with a heading chosen by its reason and the time it was observed. Nothing is remembered here, so
 * a box goes away as soon as the caller passes a list in which that service is no longer blocked.
 */
import { TriangleAlert } from 'lucide-react'
import { formatAdminDateTime } from '@/frontend/lib/account/admin/admin-formats'
import type { ProviderHealth } from '@/frontend/lib/account/admin/admin-stats'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Says which outside services refuse to work for the platform. */
export function ProviderAlerts({ services = [] }: { services?: ProviderHealth[] }) {
  const copy = useStudioCopy()
  // With no blocked service this is an empty array, which React renders as nothing. A reason other
  // than funds_exhausted falls back to the configuration heading, and the service name is the key,
  // so it may occur once per list.
  return services
    .filter(({ status }) => status === 'blocked')
    .map(({ service, reason, observed_at }) => (
      <div
        key={service}
        role="alert"
        className="flex gap-3 rounded-surface border border-attention/40 bg-attention/10 p-4"
      >
        <TriangleAlert aria-hidden className="mt-0.5 size-4.5 shrink-0 text-attention" />
        <div className="flex flex-col gap-1 text-ui-13">
          <h2 className="text-ui-15 font-semibold">
            {reason === 'funds_exhausted'
              ? copy('Ravo provider funds exhausted')
              : copy('Ravo provider configuration needs attention')}
          </h2>
          <p>
            {copy(
              'OpenAI rejected a Ravo request. Check the production API key’s organization, billing balance and permissions. Customer Tembrel credits do not resolve this.',
            )}
          </p>
          <p className="text-ui-12 text-ink-2">
            {copy('Observed')} {formatAdminDateTime(observed_at)}
            {copy('. This alert clears after a successful Ravo request.')}
          </p>
        </div>
      </div>
    ))
}
