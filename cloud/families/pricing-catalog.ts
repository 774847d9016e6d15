import { currentPrices } from '../generations/prices'
import type { RouteGroup } from '../records/family'

export const pricingCatalog: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/ai/pricing-catalog',
      // Prices are no secret, and pages ask for them before sign-in has ended.
      open: true,
      run: ({ database }) => ({ entries: currentPrices(database) }),
    },
  ],
}
