/** Runs the measurements in `bench/`. Words after the command choose those whose names hold one of them. */
import { readdirSync } from 'node:fs'

const folder = new URL('bench/', import.meta.url)
const words = process.argv.slice(2)
const chosen = readdirSync(folder)
  .filter((file) => words.length === 0 || words.some((word) => file.includes(word)))
  .sort()
if (chosen.length === 0) {
  console.error(`No measurement is called ${words.join(' or ')}.`)
  process.exitCode = 1
}

for (const file of chosen) {
  const measurements = (await import(new URL(file, folder).href)) as Record<string, () => Promise<void>>
  for (const measure of Object.values(measurements)) await measure()
}
