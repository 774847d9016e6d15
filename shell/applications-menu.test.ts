import { expect, test } from 'vitest'
import { menuEntryText } from './applications-menu'

test.each([
  ['/opt/tembrel-studio/tembrel', '/opt/tembrel-studio/tembrel'],
  ['/home/ada/My $tools/100%', String.raw`"/home/ada/My \\$tools/100%%"`],
  [String.raw`/home/ada/"a\b"`, String.raw`"/home/ada/\\"a\\\\b\\""`],
])('a menu starts %s as %s', (program, command) => {
  const entry = {
    id: 'a',
    name: 'A',
    comment: 'a',
    categories: ['Graphics'],
    program,
    icon: '/a.png',
    scheme: 'a',
  }
  expect(menuEntryText({ ...entry, actions: [] })).toContain(`\nExec=${command} %u\n`)
})
