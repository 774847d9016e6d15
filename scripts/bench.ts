/** Runs the measurements in `bench/`. Words after the command choose those whose names hold one of them. */
import { readdirSync } from 'node:fs'
import { missedLimits } from './limits'

const folder = new URL('bench/', import.meta.url)
const words = process.argv.slice(2)
const chosen = readdirSync(folder)
  .filter((file) => words.length === 0 || words.some((word) => file.includes(word)))
  .sort()
/**
 * The words are needed for this sentence only: `pdf` picks book-pdf.ts, and a word that fits no
 * file ends up here.
 */
const complaints = chosen.length === 0 ? [`No measurement is called ${words.join(' or ')}.`] : []

for (const file of chosen) {
  // Compared again after the file has run, so that a miss is charged to the right one.
  const before = missedLimits()
  try {
    const measurements = (await import(new URL(file, folder).href)) as Record<string, () => Promise<void>>
    for (const measure of Object.values(measurements)) await measure()
  } catch (error) {
    console.error(error)
    complaints.push(`${file} failed.`)
  }
  if (missedLimits() > before) complaints.push(`${file} missed a limit.`)
}
for (const complaint of complaints) console.error(complaint)
// Lets the process end by itself, but as failed.
if (complaints.length > 0) process.exitCode = 1
