/** Stands for the Studio's own origin, wherever the Studio runs. */
const studioOrigin = 'https://studio.invalid'

const safeSchemes = new Set(['http:', 'https:', 'mailto:', 'tel:'])

/** The address as it was written, or none when following it could run something. */
export function sanitizeMarkdownHref(href: string | undefined) {
  const address = href?.trim()
  const target = address && resolve(address)
  return target && safeSchemes.has(target.protocol) ? address : undefined
}

/** Whether a safe link leaves the Studio's page; `//other.example` does, though it begins like a path. */
export function leavesStudio(href: string) {
  const target = resolve(href)
  return /^https?:/i.test(href) || (target?.protocol === 'https:' && target.origin !== studioOrigin)
}

function resolve(address: string) {
  return URL.canParse(address, studioOrigin) ? new URL(address, studioOrigin) : undefined
}
