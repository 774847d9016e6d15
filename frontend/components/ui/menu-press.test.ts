// @vitest-environment jsdom
import { expect, it } from 'vitest'
import { createMenuPress } from './menu-press'

/**
 * A mouse event with a pointer type added is enough, since the code under test reads only that and
 * the coordinates; the vertical one stays 0.
 */
const at = (clientX: number, pointerType = 'touch') =>
  Object.assign(new MouseEvent('pointer', { clientX }), { pointerType }) as PointerEvent

/** What happens between a press and the menu's answer; `ask` is the primitive asking to open. */
const cases: [string, string[], boolean][] = [
  ['a mouse opens at once', ['mouse', 'ask'], true],
  ['a finger that rests does not', ['down', 'ask'], false],
  ['a finger that lifts does', ['down', 'ask', 'up'], true],
  ['a finger may wander 10 px', ['down', '10', 'ask', 'up'], true],
  ['but not 11', ['down', '11', 'ask', 'up'], false],
  ['nor scroll the page', ['down', 'scroll', 'ask', 'up'], false],
  ['asked after lifting, it opens', ['down', 'up', 'ask'], true],
  ['asked after dragging, it does not', ['down', '11', 'up', 'ask'], false],
  ['a cancelled press opens nothing', ['down', 'ask', 'cancel', 'up'], false],
  ['a key opens whatever a finger did before', ['down', '11', 'up', 'key', 'ask'], true],
]

// Each case plays its steps on a press of its own. A step that is no known word is the horizontal
// position the finger moves to, counted from a start at 0.
it.each(cases)('%s', (_name, steps, opens) => {
  const press = createMenuPress()
  let opened = false
  for (const step of steps) {
    if (step === 'mouse') press.begin(at(0, 'mouse'))
    else if (step === 'down') press.begin(at(0))
    else if (step === 'up') opened ||= press.end()
    else if (step === 'cancel') press.cancel()
    else if (step === 'key') press.forget()
    else if (step === 'scroll') dispatchEvent(new Event('scroll'))
    else if (step === 'ask') opened ||= press.allowsOpening()
    else press.move(at(Number(step)))
  }
  // Opening may come from the request itself or from the lift: in "down, 10, ask, up" the request
  // is refused but remembered, and the lift then opens, as 10 is not beyond the limit.
  expect(opened).toBe(opens)
})
