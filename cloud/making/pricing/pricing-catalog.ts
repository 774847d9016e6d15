import type { RouteGroup } from '@/cloud/requests/family'
import { currentPrices } from './prices'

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
