/*
 * Checks the text of a menu entry, then a whole installation in a temporary folder that is both
 * the data home and the only place searched for programs, so the real menu stays untouched.
 */
import { mkdtempSync, readFileSync, readlinkSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { addToApplicationsMenu, menuEntryText } from './applications-menu'

const entry = {
  id: 'a',
  name: 'A',
  comment: 'a',
  categories: ['Graphics'],
  icon: '/a.png',
  scheme: 'a',
  actions: [],
}

// Escaping happens twice: $ becomes \$ for the quotes, then the entry's own rule doubles that
// backslash. A % is doubled as well.
test.each([
  ['/opt/tembrel-studio/tembrel', '/opt/tembrel-studio/tembrel'],
  ['/home/ada/My $tools/100%', String.raw`"/home/ada/My \\$tools/100%%"`],
  [String.raw`/home/ada/"a\b"`, String.raw`"/home/ada/\\"a\\\\b\\""`],
])('a menu starts %s as %s', (program, command) => {
  expect(menuEntryText({ ...entry, program })).toContain(`\nExec=${command} %u\n`)
})

test('a program opens its links from any folder, also after it was moved', async () => {
  const data = mkdtempSync(join(tmpdir(), 'menu-'))
  onTestFinished(() => rmSync(data, { recursive: true }))
  // Takes the place of xdg-mime and writes down its arguments for the last check.
  writeFileSync(join(data, 'xdg-mime'), `#!/bin/sh\necho "$@" > ${data}/asked\n`, { mode: 0o755 })
  // Both paths hold a space, so each is started through the link, which the second round has to
  // replace.
  for (const program of ['/home/ada/My programs/a', '/home/ada/Other programs/a']) {
    await addToApplicationsMenu({ ...entry, program }, { XDG_DATA_HOME: data, PATH: data })
    expect(readlinkSync(join(data, 'a'))).toBe(program)
  }
  expect(readFileSync(join(data, 'applications/a.desktop'), 'utf8')).toContain(`\nExec=${data}/a %u\n`)
  expect(readFileSync(join(data, 'asked'), 'utf8')).toBe('default a.desktop x-scheme-handler/a\n')
})
