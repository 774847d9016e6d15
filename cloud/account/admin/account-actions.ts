/*
 * Turns an administrator's request into a plan: what was asked, how to read the present state, the
 * state expected afterwards, warnings, and the function that does it. Planning checks the request
 * and throws a refusal where it can't be done, but changes nothing; writing is left to `carryOut`.
 * The same request is planned once for the preview and again for the confirmation, so a plan must
 * follow from the request and the stored data alone. `state` and `after` have the same fields and
 * can be compared.
 */
import { addCredits, balance, inMillionths } from '@/cloud/jobs/credit-ledger'
import { storedBytes } from '@/cloud/media/disk-usage'
import { notFound, Refusal } from '@/cloud/records/refusal'
import type { Call } from '@/cloud/requests/family'
import { findSubscription, subscribe } from '@/cloud/sessions/subscriptions'
import type { AdminUserAction } from '@/frontend/lib/account/admin/admin-actions'
import { planStatusOptions } from '@/frontend/lib/account/admin/plan-override'
import { findStoragePlan } from '@/frontend/lib/making/pricing/storage-plans'
import { findPurchase, purchaseStatus, refundPurchase } from '../credit-purchases'
import { type Person, requirePerson } from './people'
import type { PlannedAction } from './previewed-actions'

/**
 * In dollars, and for both directions: taking away is held to the same limit as giving.
 */
const largestAdjustment = 100_000

const plans: Record<AdminUserAction, (call: Call, person: Person) => PlannedAction> = {
  disable: planDisabling,
  restore: planRestoring,
  credits: planCredits,
  'storage-plan': planStoragePlan,
}

/**
 * The action is checked before the person is looked up, so an unknown action is answered as a
 * missing page whoever is named.
 */
export function planUserAction(call: Call): PlannedAction {
  const { action = '', person } = call.params
  // Own keys only: a name every object inherits, such as 'toString', must not pass for an action.
  if (!Object.hasOwn(plans, action)) throw notFound('page')
  return plans[action as AdminUserAction](call, requirePerson(call.database, person))
}

/**
 * Gives a function rather than a value, so the row is read when the state is asked for and not
 * when the plan is made.
 */
const accessOf =
  ({ store, id, email }: Person) =>
  () => ({
    email,
    disabled: store.database.sql('SELECT disabled_at FROM users WHERE id = ?').get(id)?.disabled_at !== null,
  })

function planDisabling({ user, database, body }: Call, person: Person): PlannedAction {
  // Administrators can't lock themselves out this way.
  if (person.id === user.id) throw new Refusal(409, 'You can’t disable your own account.')
  if (person.disabledAt) throw new Refusal(409, 'This account is disabled already.')
  return {
    action: 'disable_user',
    person,
    request: {},
    state: accessOf(person),
    after: { email: person.email, disabled: true },
    warnings: ['This person is signed out everywhere and can’t sign in until the account is restored.'],
    // Marking the account comes with ending what is open: sessions already begun, and sign-in
    // codes sent but not yet used.
    carryOut() {
      database
        .sql('UPDATE users SET disabled_at = ?, disabled_reason = ? WHERE id = ?')
        .run(new Date().toISOString(), String(body.reason).trim(), person.id)
      database.sql('DELETE FROM sessions WHERE user_id = ?').run(person.id)
      database.sql('DELETE FROM sign_in_codes WHERE user_id = ?').run(person.id)
    },
  }
}

function planRestoring({ database, jobs }: Call, person: Person): PlannedAction {
  if (!person.disabledAt) throw new Refusal(409, 'This account isn’t disabled.')
  return {
    action: 'restore_user',
    person,
    request: {},
    state: accessOf(person),
    after: { email: person.email, disabled: false },
    // The mark is removed first, and only then are the waiting jobs set going again.
    carryOut() {
      database.sql(`UPDATE users SET disabled_at = NULL, disabled_reason = '' WHERE id = ?`).run(person.id)
      // What they had in production waits for them.
      jobs.goOn()
    },
  }
}

function planCredits({ body }: Call, person: Person): PlannedAction {
  const amount = inMillionths(body.amount)
  // Catches 0 as well as whatever couldn't be read as a number. The sign is kept: 5.5 gives
  // credits and -5.5 takes them.
  if (!amount || Math.abs(amount) > largestAdjustment) {
    throw new Refusal(400, 'Enter an amount other than 0, up to $100,000.')
  }
  const { store, email } = person
  // Throws when the balance would fall below zero without leave, so such a change is refused while
  // it is being planned.
  const left = balanceAfter(person, amount, body.allow_negative_balance)
  return {
    action: 'adjust_credits',
    person,
    request: { amount, allow_negative_balance: body.allow_negative_balance === true },
    // Read afresh at each call, whereas `after` below stays as worked out when the plan was made.
    // A balance that has moved since the preview therefore shows.
    state: () => ({ email, credit_balance: balance(store) }),
    after: { email, credit_balance: left },
    warnings: warningsOf(left),
    carryOut: () => addCredits(store, amount),
  }
}

function planStoragePlan({ body }: Call, person: Person): PlannedAction {
  const { store, email } = person
  const plan = findStoragePlan(body.plan_id)
  // Only a status from the list offered to administrators gets through; anything else ends up
  // undefined and is refused below.
  const status = planStatusOptions.find(({ value }) => value === body.status)?.value
  if (!plan) throw new Refusal(400, 'Choose a storage plan.')
  if (!status) throw new Refusal(400, 'Choose the status of the plan.')
  const isFree = plan.price_usd_cents === 0
  // Concerns the warning alone. Setting 'pro' to 'past_due' stores the plan but warns that the
  // room stays that of the free one.
  const isGranted = isFree || status === 'active' || status === 'trialing'
  return {
    action: 'override_storage_plan',
    person,
    request: { plan_id: plan.id, status },
    // Someone without a subscription is shown as on the free plan, inactive and without an end, so
    // that before and after can be compared field by field.
    state() {
      const subscription = findSubscription(store)
      return {
        email,
        storage_plan: subscription?.planId ?? 'free',
        storage_subscription_status: subscription?.status ?? 'inactive',
        ends_at: subscription?.endsAt ?? null,
      }
    },
    after: {
      email,
      storage_plan: plan.id,
      storage_subscription_status: isFree ? 'inactive' : status,
      // Whoever had cancelled keeps the plan from now on.
      ends_at: null,
    },
    warnings: [
      ...(isGranted ? [] : ['With this status the person keeps the room of the free plan.']),
      ...(storedBytes(store) > plan.limit_bytes ? ['More is stored already than this plan holds.'] : []),
    ],
    carryOut: () => subscribe(store, plan.id, status),
  }
}

/**
 * The person comes from the purchase, not from the address. Of a purchase of 10 with 4 refunded, 6
 * can still go back: asking for 7 is refused, and naming no amount takes the 6.
 */
export function planRefund({ database, body, params }: Call): PlannedAction {
  const purchase = findPurchase(database, params.purchase)
  if (!purchase) throw notFound('purchase')
  const person = requirePerson(database, purchase.userId)
  const { store, email } = person
  // Rounded like the amounts sent, so the remains of a subtraction of fractions don't count as
  // something left to refund.
  const refundable = inMillionths(purchase.amount - purchase.refunded) ?? 0
  if (refundable === 0) throw new Refusal(409, 'This purchase was refunded already.')
  const amount = body.amount === undefined ? refundable : inMillionths(body.amount)
  if (!amount || amount < 0 || amount > refundable) {
    throw new Refusal(400, 'Refund more than 0, and at most what is left of the purchase.')
  }
  // A refund takes the credits back, hence the minus: whoever has spent them already may end up
  // below zero.
  const left = balanceAfter(person, -amount, body.allow_negative_balance)
  // Builds both sides of the comparison, so before and after differ only in the balance, the
  // refunded sum and the status that follows from it.
  const shown = (credits: number, refunded: number) => ({
    email,
    credit_balance: credits,
    purchase: {
      id: purchase.id,
      amount: purchase.amount,
      refunded,
      status: purchaseStatus(purchase.amount, refunded),
    },
  })
  return {
    action: 'refund_purchase',
    person,
    request: {
      purchase_id: purchase.id,
      amount,
      allow_negative_balance: body.allow_negative_balance === true,
    },
    // Looks the purchase up again, because the one found above keeps the refunded sum of that
    // moment.
    state: () => shown(balance(store), findPurchase(database, purchase.id)?.refunded ?? 0),
    after: shown(left, inMillionths(purchase.refunded + amount) ?? 0),
    warnings: ['Nobody was paid on this machine, so only the credits are taken back.', ...warningsOf(left)],
    carryOut: () => refundPurchase(store, purchase.id, amount),
  }
}

/**
 * Refuses only a change that takes credits away. Giving 4 to someone at -10 leaves -6, which
 * passes without leave and still gets the warning.
 */
function balanceAfter({ store }: Person, amount: number, allowsNegative: unknown): number {
  const left = inMillionths(balance(store) + amount) ?? 0
  if (left < 0 && amount < 0 && allowsNegative !== true) {
    throw new Refusal(409, 'The balance would fall below zero. Allow that, or choose a smaller amount.')
  }
  return left
}

const warningsOf = (left: number) => (left < 0 ? ['The balance falls below zero.'] : [])
