/** What the Studio has scrolled by itself, and how far. */
const scrolled = new WeakMap<Element, number>()

/** Scrolls the rail beside a page until one of its rows shows. The person hasn't scrolled, so the header stays. */
export function bringIntoView(row: Element | null) {
  row?.scrollIntoView({ block: 'nearest' })
  const rail = row?.closest('aside')
  if (rail) scrolled.set(rail, rail.scrollTop)
}

/** Scrolls to the newest lines of a list. The header stays here too. */
export function bringEndIntoView(list: Element) {
  list.scrollTop = list.scrollHeight
  scrolled.set(list, list.scrollTop)
}

/** Shows a section of the page from its beginning, where somebody arrives. The header stays here too. */
export function bringToTop(section: Element) {
  section.scrollIntoView({ behavior: 'instant' })
  for (let scroller = section.parentElement; scroller; scroller = scroller.parentElement) {
    if (scroller.scrollTop > 0) scrolled.set(scroller, scroller.scrollTop)
  }
}

const longestGlide = 1200
let glidesUntil = 0

/** Scrolls to a section before the person's eyes. The header stays, and what they have pressed for it stays in place. */
export function glideToTop(section: Element) {
  glidesUntil = Date.now() + longestGlide
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
  section.scrollIntoView({ behavior: isCalm ? 'instant' : 'smooth' })
}

export const wasBroughtThere = (scroller: Element) =>
  Date.now() < glidesUntil || scrolled.get(scroller) === scroller.scrollTop
