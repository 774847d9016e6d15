// @vitest-environment jsdom
import { PerspectiveCamera, Vector3 } from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { SplatNavigationController } from './splat-navigation'

let navigation: SplatNavigationController
let camera: PerspectiveCamera
let controls: OrbitControls

beforeEach(() => {
  // The view and #own share a parent, which is how the controller knows a control of the viewer's
  // own. #other and the field lie outside it.
  document.body.innerHTML =
    '<div><div id="view"></div><button id="own"></button></div><button id="other"></button><input>'
  camera = new PerspectiveCamera()
  const box = document.querySelector<HTMLElement>('#view') ?? document.body
  controls = new OrbitControls(camera)
  navigation = new SplatNavigationController(camera, controls, box)
  navigation.setMode('drone')
})
// Takes the listeners off window and document, which outlive a test; else an old controller would
// answer the keys of the next one.
afterEach(() => navigation.dispose())

function send(type: 'keydown' | 'keyup', key: string, selector = 'body'): KeyboardEvent {
  const event = new KeyboardEvent(type, { key, bubbles: true, cancelable: true })
  document.querySelector(selector)?.dispatchEvent(event)
  return event
}

/** Where half a second of what is held leads to. */
function fly(): string {
  camera.position.set(0, 0, 0)
  // Ten short frames, because move counts at most 0.05 seconds for each call: a single call with
  // 0.5 would cover a tenth of the way.
  for (let frame = 0; frame < 10; frame++) navigation.move(0.05)
  return camera.position
    .toArray()
    .map((way) => (way + 0).toFixed(2))
    .join(' ')
}

test('keys carry a person who flies, aslant as fast as straight on', () => {
  send('keydown', 'W')
  expect(fly()).toBe('0.00 0.00 -1.20')
  send('keydown', 'd')
  // Two directions share the speed: 1.2 / √2 is 0.85 on each axis.
  expect(fly()).toBe('0.85 0.00 -0.85')
  send('keydown', 'e')
  send('keydown', 'q')
  // Up and down cancel each other and leave the other two as they were.
  expect(fly()).toBe('0.85 0.00 -0.85')
  // Changing the mode forgets all held keys, so the same frames now lead nowhere.
  navigation.setMode('orbit')
  expect(fly()).toBe('0.00 0.00 0.00')
})

const sight = () => camera.getWorldDirection(new Vector3())

test('arrow keys turn the eyes of a person who flies', () => {
  send('keydown', 'ArrowLeft')
  // A key press only marks the key as held; the turning happens in these frames.
  fly()
  expect(sight().x).toBeLessThan(-0.5)
  send('keyup', 'ArrowLeft')
  send('keydown', 'ArrowUp')
  fly()
  expect(sight().y).toBeGreaterThan(0.5)
})

test('Escape gives a captured mouse back, and closes nothing', () => {
  const exit = vi.fn<() => void>()
  const closing = vi.fn<() => void>()
  Object.assign(document, { exitPointerLock: exit, pointerLockElement: document.querySelector('#view') })
  // The controller listens on window while the event is still on its way down, so it can stop it
  // before it reaches this listener.
  document.addEventListener('keydown', closing, { once: true })
  send('keydown', 'Escape')
  // Reset before the expectations, so that a failing one leaves no captured mouse to later tests.
  Object.assign(document, { pointerLockElement: null })
  expect(exit).toHaveBeenCalledOnce()
  expect(closing).not.toHaveBeenCalled()
})

test('whoever leads the view switches keys and pointer off', () => {
  send('keydown', 'w')
  // Forgets the w held so far, and the press that follows isn't taken either.
  navigation.setKeyboardEnabled(false)
  send('keydown', 'w')
  expect(fly()).toBe('0.00 0.00 0.00')
  navigation.setKeyboardEnabled(true)
  navigation.setPointerEnabled(false)
  send('keydown', 'w')
  expect(fly()).toBe('0.00 0.00 -1.20')
  navigation.setMode('orbit')
  // Orbit mode alone doesn't bring the controls back: the pointer must be enabled too.
  expect(controls.enabled).toBe(false)
  navigation.setPointerEnabled(true)
  expect(controls.enabled).toBe(true)
})

test.each([
  ['released in a field', () => send('keyup', 'w', 'input')],
  ['held while another window comes up', () => window.dispatchEvent(new Event('blur'))],
])('a key that is %s carries nobody on', (_, letGo) => {
  send('keydown', 'w')
  letGo()
  expect(fly()).toBe('0.00 0.00 0.00')
})

test.each([
  [' ', 'body', true],
  [' ', '#own', true],
  [' ', '#other', false],
  ['w', '#other', true],
  ['w', 'input', false],
  ['ArrowLeft', '#other', false],
])('key “%s” on %s: the flight takes it? %s', (key, selector, isTaken) => {
  // The controller prevents the default only for keys it takes. W does nothing to a focused
  // button, so it is taken even on #other, unlike space and arrows.
  expect(send('keydown', key, selector).defaultPrevented).toBe(isTaken)
})
