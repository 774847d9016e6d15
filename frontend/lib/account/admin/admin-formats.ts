const dollars = new Intl.NumberFormat('en-US', { style: 'currency', currency: 'USD' })
const counts = new Intl.NumberFormat('en-US')
const times = new Intl.DateTimeFormat('en-US', { dateStyle: 'medium', timeStyle: 'short' })

const finite = (value: unknown) => (Number.isFinite(value) ? (value as number) : 0)

/** Figures of the console look the same in every language, so that administrators can compare them. */
export const formatAdminUsd = (amount: unknown) => dollars.format(finite(amount))
export const formatAdminCount = (count: unknown) => counts.format(finite(count))
export const formatAdminPercent = (percent: unknown) => `${finite(percent).toFixed(1)}%`

export function formatAdminDateTime(time: string): string {
  const date = new Date(time)
  return Number.isNaN(date.getTime()) ? '' : times.format(date)
}
