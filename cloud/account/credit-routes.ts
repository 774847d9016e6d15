/*
 * Answers what a person's balance is, which packages there are, what was bought, and books a new
 * purchase. Checkout has no payment step: it checks the amount, books the credits at once and
 * answers with the address of the page to go to next.
 */
import { text } from '@/frontend/lib/language/text'
import { balance } from '../jobs/credit-ledger'
import { Refusal } from '../records/refusal'
import type { Call, RouteGroup } from '../requests/family'
import { buyCredits, listPurchases } from './credit-purchases'
import { addressAfterPayment } from './page-after-payment'

const packages = [5, 10, 20, 50, 100].map((amount) => ({ amount }))
const largestPurchase = 10_000

/** What people generate with. Every amount is in dollars. */
export const credits: RouteGroup = {
  routes: [
    { method: 'GET', path: '/credits/balance', run: ({ store }) => ({ balance: balance(store) }) },
    { method: 'GET', path: '/credits/packages', run: () => ({ packages }) },
    {
      method: 'GET',
      path: '/credits/purchases',
      run: ({ store, query }) => ({ purchases: listPurchases(store, query.timeFilter) }),
    },
    { method: 'POST', path: '/credits/checkout-session', run: checkOut },
  ],
}

function checkOut(call: Call) {
  const { amount, success_url: successUrl } = call.body
  // The limits are tested in the positive and then negated, so that NaN, which fails every
  // comparison, is refused too.
  if (typeof amount !== 'number' || !(amount >= 1 && amount <= largestPurchase)) {
    throw new Refusal(400, text('Choose an amount from $1 to $10,000.'))
  }
  // Rounds to whole cents before booking: 12.346 becomes 1235 cents and so 12.35.
  buyCredits(call.store, Math.round(amount * 100) / 100)
  return { url: addressAfterPayment(call, successUrl, '/studio/ai-generations?credits=success') }
}
