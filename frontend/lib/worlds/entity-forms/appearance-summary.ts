import { sanitizeDescription } from '@/frontend/lib/values/sanitize-description'
import { fitText } from '@/frontend/lib/values/truncate-text'

const labelled = /^[-*]?\s*\*{0,2}(identity|setting|appearance|visual|look|wearing|traits)\*{0,2}\s*:/i
const indentedBullet = /^\s{2,}[-*•]/

/** What a description in markdown says about how somebody or something looks, else the description in short. */
export function extractAppearanceSummary(description: string | null | undefined): string {
  const lines = (description ?? '').split(/\r?\n/)
  const found = [
    appearanceSection(lines),
    ...lines.flatMap((line, index) => (/appearance/i.test(line) ? bulletsFrom(lines.slice(index + 1)) : [])),
    ...lines.filter((line) => labelled.test(line.trim())).map(plainLine),
  ]
  const summary = [...new Set(found.filter(Boolean))].join('. ')
  return summary
    ? summary.replace(/\s{2,}/g, ' ').trim()
    : fitText(sanitizeDescription(description ?? ''), 400)
}

/** All that stands below a heading that begins with "Appearance". */
function appearanceSection(lines: readonly string[]): string {
  const heading = lines.findIndex((line) => /^#+\s*appearance/i.test(line))
  if (heading === -1) return ''
  const below = lines.slice(heading + 1)
  const end = below.findIndex((line) => /^#+\s|^relevant/i.test(line))
  return below
    .slice(0, end === -1 ? undefined : end)
    .map(plainLine)
    .filter(Boolean)
    .join('. ')
}

function bulletsFrom(lines: readonly string[]): string[] {
  const filled = lines.filter((line) => line.trim())
  const end = filled.findIndex((line) => !indentedBullet.test(line))
  return filled.slice(0, end === -1 ? undefined : end).map(plainLine)
}

/** Leaves a bullet out, but not the asterisks of a bold word. */
function plainLine(line: string): string {
  return line
    .replace(/^\s*([-•]|\*(?!\*))\s*/, '')
    .replace(/\*\*(.+?)\*\*/g, '$1')
    .replace(/\*(.+?)\*/g, '$1')
    .replace(/^#+\s*/, '')
    .trim()
}
