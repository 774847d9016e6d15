const overviewPage = /^\/studio\/universes\/[^/]+(\/(characters|places|items|movies|books)\/[^/]+)?\/?$/

/** Whether an address leads to the overview of a universe or of something in it. */
export function isOverviewPath(address: string): boolean {
  const { pathname, searchParams } = new URL(address, location.origin)
  return overviewPage.test(pathname) && (searchParams.get('tab') ?? 'overview') === 'overview'
}
