/**
 * Renders nothing: there are no props, and the result is null.
 */
export function PricingCatalogPanel() {
  return null
}
