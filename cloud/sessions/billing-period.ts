/** When the month that was paid for ends. Subscriptions renew themselves each month, on the day of their start. */
export function periodEnd(startedAt: string, now = new Date()): Date {
  const start = new Date(startedAt)
  const passed =
    (now.getUTCFullYear() - start.getUTCFullYear()) * 12 + now.getUTCMonth() - start.getUTCMonth()
  const end = monthsAfter(start, Math.max(1, passed))
  return end > now ? end : monthsAfter(start, passed + 1)
}

/** What began on the 31st goes on at the end of shorter months. */
function monthsAfter(start: Date, months: number): Date {
  const date = new Date(start)
  date.setUTCDate(1)
  date.setUTCMonth(start.getUTCMonth() + months)
  const lastDay = new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 0)).getUTCDate()
  date.setUTCDate(Math.min(start.getUTCDate(), lastDay))
  return date
}
