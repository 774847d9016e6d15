/*
 * Starts programs that can't show a window and checks that the rejection carries what they last
 * wrote to their error output.
 */
import { expect, it } from 'vitest'
import { startBrowser } from './browser-process'

it.each([
  ['/bin/sh', 'The window could not be opened.\nMissing display'],
  ['/nowhere/chromium', 'The window could not be opened.'],
])('tells why %s shows no window', async (program, message) => {
  const flags = ['-c', 'echo Missing display >&2; exit 1']
  await expect(startBrowser(program, flags, process.env, () => {})).rejects.toThrow(message)
})
