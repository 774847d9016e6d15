/*
 * Feeds very long pasted text to four readers of free text, to show that none of them gets stuck
 * on it.
 */
import { expect, test } from 'vitest'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { readDirection } from './directing/read-direction'
import { wishedSounds } from './sounds/wished-sounds'
import { withoutAmounts } from './texts/amounts'

test.each([
  ['a wish for a film', (text: string) => readDirection(text, [])],
  ['a wish for a sound', wishedSounds],
  ['a wish for a text', withoutAmounts],
  ['a script', parsePanelScript],
])('%s may hold what somebody pasted', { timeout: 10_000 }, (_wish, read) => {
  // The timeout covers all four pieces together. Repeat drops the fraction: 'a fox ' comes 16,666
  // times, which is 99,996 characters.
  for (const piece of ['x', 'X', '7', 'a fox ']) {
    const pasted = piece.repeat(100_000 / piece.length)
    expect(read(`# Panel 1: ${pasted}\n${pasted} fox`)).toBeDefined()
  }
})
