import { mkdirSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { findChromium } from '@/shell/chromium'

/** A PATH whose first Chromium lets tools into its windows. An installed Studio takes no such wish itself. */
export function pathWithOpenChromium(folder: string): string {
  const chromium = findChromium(process.platform, process.env.PATH)
  mkdirSync(folder, { recursive: true })
  writeFileSync(join(folder, 'chromium'), `#!/bin/sh\nexec "${chromium}" --remote-debugging-port=0 "$@"\n`, {
    mode: 0o755,
  })
  return [folder, process.env.PATH].join(delimiter)
}
