import { balance } from '../credits/credit-ledger'
import type { RouteGroup } from '../records/family'

/** What people generate with. */
export const credits: RouteGroup = {
  routes: [{ method: 'GET', path: '/credits/balance', run: ({ store }) => ({ balance: balance(store) }) }],
}
