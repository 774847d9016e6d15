/** `0.5¢`, `$0.360`, or `N/A` while no price is known. */
export function formatPrice(dollars: number | null | undefined): string {
  if (dollars === null || dollars === undefined || !Number.isFinite(dollars)) return 'N/A'
  if (dollars < 0.001) return '< 0.1¢'
  return dollars < 0.01 ? `${(dollars * 100).toFixed(1)}¢` : `$${dollars.toFixed(3)}`
}
