import type { StudioCopy } from '@/frontend/lib/language/translator'

/** Dollars as people write them in their language: `$0.360`, `0,360 $`. */
export function formatDollars(
  dollars: number,
  { language }: StudioCopy,
  digits: number | { atLeast: number; atMost: number } = 3,
): string {
  const { atLeast, atMost } = typeof digits === 'number' ? { atLeast: digits, atMost: digits } : digits
  return dollars.toLocaleString(language, {
    style: 'currency',
    currency: 'USD',
    // Brazilians have a dollar sign of their own.
    currencyDisplay: language === 'pt' ? 'symbol' : 'narrowSymbol',
    minimumFractionDigits: atLeast,
    maximumFractionDigits: atMost,
  })
}

/** `0.5¢` */
export const formatCents = (dollars: number, { language }: StudioCopy): string =>
  `${(dollars * 100).toLocaleString(language, { minimumFractionDigits: 1, maximumFractionDigits: 1 })}¢`

/** `0.5¢`, `$0.360`, or `N/A` while no price is known. */
export function formatPrice(dollars: number | null | undefined, copy: StudioCopy): string {
  if (dollars === null || dollars === undefined || !Number.isFinite(dollars)) return 'N/A'
  if (dollars < 0.001) return `< ${formatCents(0.001, copy)}`
  return dollars < 0.01 ? formatCents(dollars, copy) : formatDollars(dollars, copy)
}

/** An amount that the service has written in English, such as `$0.0042`, in the person's language. */
export function translatedDollars(written: string, copy: StudioCopy): string {
  const [, decimals = ''] = written.split('.')
  return formatDollars(Number(written.replaceAll(/[$,]/g, '')), copy, decimals.length)
}
