/*
 * Runs `openOutside` for Linux with shell scripts in place of the desktop's commands, and reads
 * from a file what the browser was given. The user's number is mocked, so the result doesn't
 * depend on who runs the tests.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { delimiter, join } from 'node:path'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openOutside } from './system-browser'

/** A desktop whose link opener fails, and whose browser writes down what it is given. */
function brokenDesktop() {
  const folder = mkdtempSync(join(tmpdir(), 'system-browser-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const opened = join(folder, 'opened')
  writeFileSync(join(folder, 'xdg-open'), '#!/bin/sh\nexit 4', { mode: 0o755 })
  writeFileSync(join(folder, 'chromium'), `#!/bin/sh\necho "$@" > '${opened}'`, { mode: 0o755 })
  // The folder comes first in the path, so its scripts are found before any real commands of the
  // same names.
  const environment = { PATH: [folder, process.env.PATH].join(delimiter) }
  return { opened, open: (address: string) => openOutside(address, 'linux', environment) }
}

it('opens the browser itself for root, whom it refuses otherwise', async () => {
  vi.spyOn(process, 'getuid').mockReturnValue(0)
  const { opened, open } = brokenDesktop()
  await open('https://studio.example/login?a=1&b=2')
  expect(readFileSync(opened, 'utf8')).toBe('--no-sandbox https://studio.example/login?a=1&b=2\n')
  // The same root user and browser, but a mail address isn't opened this way: the opener's failure
  // stands.
  await expect(open('mailto:ada@example.com')).rejects.toThrow()
})

it('says so when nothing opens', async () => {
  // For an ordinary user the failure is reported, although the browser script would have worked.
  vi.spyOn(process, 'getuid').mockReturnValue(1000)
  await expect(brokenDesktop().open('https://studio.example/')).rejects.toThrow(
    'The system browser could not be opened.',
  )
})
