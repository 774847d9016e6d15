import { expect, test } from 'vitest'
import { serializePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { joinScripts } from './join-scripts'

const script = (...titles: string[]) =>
  serializePanelScript(titles.map((headerTitle) => ({ headerTitle, body: `It is ${headerTitle}.` })))

test('nobody is asked when two add panels at different places', () => {
  const base = script('April', 'June', 'October')
  const [own, theirs] = [
    script('April', 'May', 'June', 'October'),
    script('April', 'June', 'July', 'October'),
  ]
  const both = script('April', 'May', 'June', 'July', 'October')
  expect(joinScripts(base, own, theirs)).toEqual({ own: both, theirs: both })
})
