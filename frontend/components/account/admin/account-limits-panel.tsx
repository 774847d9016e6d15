/*
 * Shows how many free and paid places are taken and lets an administrator change both limits in
 * one form. The figures come from a capacity query, and a save sends the typed limits along with
 * the revision they were loaded under. The inputs keep their own text, so nothing is held in state
 * while typing; the values are read from the form on submit. The result of a save comes back as a
 * key, which picks the message beside the button.
 */
import { TriangleAlert } from 'lucide-react'
import { type FormEvent, useId, useState } from 'react'
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { useAccountCapacity, useSaveAccountLimits } from '@/frontend/lib/account/admin/account-capacity'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { AdminFieldLabel, AdminInput } from './admin-field'

/**
 * The keys double as the type of the outcome state, so the result of a save must be one of them.
 * Only the key is stored, and the words go through copy at render.
 */
const outcomes = {
  saved: text('Account limits saved.'),
  changed: text('Limits changed. Review the latest values and try again.'),
  failed: text('Couldn’t save account limits. Try again.'),
}

/** Decides how many people are admitted, and shows how full each limit is. */
export function AccountLimitsPanel() {
  const copy = useStudioCopy()
  const query = useAccountCapacity()
  const save = useSaveAccountLimits()
  const [outcome, setOutcome] = useState<keyof typeof outcomes>()
  const { data: capacity, error } = query

  // Without data there is either a failed load, which is announced, or a load still running, which
  // shows nothing. An error that arrives while older data is still held gets past this check and
  // is shown as a notice above the fields.
  if (!capacity) {
    return error ? (
      <p role="alert" className="text-ui-13 text-fault">
        {copy('Couldn’t load account limits.')}
      </p>
    ) : null
  }
  const { revision, free, paid, pending } = capacity

  async function submit(event: FormEvent<HTMLFormElement>) {
    event.preventDefault()
    // Drops a second submit while the first is running, so one revision isn't sent twice at the
    // same time.
    if (save.isPending) return
    // Clears the last message first, so that an earlier "saved" doesn't stand there while the new
    // save runs.
    setOutcome(undefined)
    // Has to be read before the await: React sets currentTarget only while the event is being
    // handled. The names "free" and "paid" must match those given to the two fields below.
    const fields = new FormData(event.currentTarget)
    const limits = { free_limit: Number(fields.get('free')), paid_limit: Number(fields.get('paid')) }
    // A rejected save is turned into the key 'failed', so submit itself doesn't reject and the
    // form can call it with void.
    setOutcome(await save.mutateAsync({ revision, ...limits }).catch(() => 'failed' as const))
  }

  return (
    <Card>
      <CardHeader>
        <CardTitle>{copy('Account limits')}</CardTitle>
        <CardDescription>
          {copy(
            'Limits apply to new accounts and subscriptions. Existing access and renewals continue. Set zero to pause admissions.',
          )}
        </CardDescription>
      </CardHeader>
      <CardContent>
        <form onSubmit={(event) => void submit(event)} className="flex flex-col gap-5">
          {error && <UnreadNotice query={query}>{copy('This may be out of date.')}</UnreadNotice>}
          {/* Limits that changed elsewhere are shown at once, whatever was typed over the former ones. */}
          <div key={revision} className="grid gap-5 sm:grid-cols-2 sm:gap-8">
            <LimitField name="free" label={copy('Free accounts')} used={free} limit={capacity.free_limit} />
            <LimitField
              name="paid"
              label={copy('Paid accounts')}
              used={paid + pending}
              pending={pending}
              limit={capacity.paid_limit}
            />
          </div>
          <div className="flex flex-wrap items-center gap-3">
            <StudioButton type="submit" size="sm" disabled={save.isPending}>
              {copy('Save limits')}
            </StudioButton>
            <p role="status" className="text-ui-13 text-ink-2">
              {outcome && copy(outcomes[outcome])}
            </p>
          </div>
        </form>
      </CardContent>
    </Card>
  )
}

interface LimitFieldProps {
  name: string
  label: string
  /**
   * For paid accounts this already includes the pending ones: 8 paid and 2 pending give 10 used.
   */
  used: number
  /** Of the used places, those that aren't paid for yet. */
  pending?: number
  limit: number
}

function LimitField({ name, label, used, pending = 0, limit }: LimitFieldProps) {
  const copy = useStudioCopy()
  const id = useId()
  // A limit of zero counts as full, which also avoids dividing by zero. Otherwise 30 of 40 gives
  // 75, and 50 of 40, possible once a limit is lowered, is held at 100 so the bar stays in its
  // track. The warning below has its own threshold: with a limit of 100 it says "almost full" from
  // 90 and "full" from 100.
  const fullness = limit === 0 ? 100 : Math.min(100, (used / limit) * 100)
  return (
    <div className="flex min-w-0 flex-col gap-2">
      <div className="flex items-center justify-between gap-3">
        <AdminFieldLabel htmlFor={id}>{label}</AdminFieldLabel>
        <AdminInput
          id={id}
          name={name}
          inputMode="numeric"
          required
          // A box for numbers would read 10.000 as ten.
          pattern="[0-9]{1,7}|10000000"
          title={copy('A whole number up to 10000000, without points or commas.')}
          defaultValue={limit}
          className="w-32 text-right tabular-nums"
        />
      </div>
      <div aria-hidden className="h-1 overflow-hidden rounded-full bg-ink/8">
        <div className="h-full rounded-full bg-ink/60" style={{ width: `${fullness}%` }} />
      </div>
      <p className="text-ui-12 text-ink-2 tabular-nums">
        {copy('{0} of {1} places used', String(used), String(limit))}
        {pending > 0 && ` · ${copy('{0} pending checkouts', String(pending))}`}
      </p>
      {used >= limit * 0.9 && (
        <p role="alert" className="flex items-center gap-1.5 text-ui-12 text-attention">
          <TriangleAlert aria-hidden className="size-3.5" />
          {used >= limit ? copy('Full. New admissions paused.') : copy('Almost full. Review capacity.')}
        </p>
      )}
    </div>
  )
}
