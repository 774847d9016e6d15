import { balance } from '../credits/credit-ledger'
import { buyCredits, listPurchases } from '../credits/credit-purchases'
import type { Call, RouteGroup } from '../records/family'
import { Refusal } from '../refusal'
import { studioPage } from '../sessions/studio-deep-link'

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

function checkOut({ store, body, request }: Call) {
  const { amount, success_url: successUrl } = body
  if (typeof amount !== 'number' || !(amount >= 1 && amount <= largestPurchase)) {
    throw new Refusal(400, 'Choose an amount from $1 to $10,000.')
  }
  buyCredits(store, Math.round(amount * 100) / 100)
  return { url: `${request.protocol}://${request.host}${pageAfterPayment(successUrl)}` }
}

/** Only the page is taken from the address, never its origin: a purchase leads nowhere else. */
function pageAfterPayment(address: unknown): string {
  const url = typeof address === 'string' && URL.canParse(address) ? new URL(address) : undefined
  // The desktop application names the page within the address that would lead a browser back to it.
  const isHandedBack = url?.pathname === '/api/desktop/return'
  const page = isHandedBack ? url?.searchParams.get('next') : url && url.pathname + url.search + url.hash
  return studioPage(page) ?? '/studio/ai-generations?credits=success'
}
