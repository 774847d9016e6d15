// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { FOCUS_CHOICES } from '@/frontend/lib/making/prompts/camera-choices'
import { ChoiceCardGroup } from './choice-card-group'
import { ShotDistancePicker } from './shot-distance-picker'
import { VisualEffectsPicker, VisualStylePicker } from './visual-choice-cards'

// The tests share one document, so cards left from an earlier test would give the role queries
// several matches.
afterEach(cleanup)

/**
 * A pattern is used because a card's description is part of its button's name, next to the value.
 */
const press = (name: RegExp) => userEvent.click(screen.getByRole('button', { name }))
const pressed = () => screen.getAllByRole('button', { pressed: true }).map(({ textContent }) => textContent)

// Each row gives the starting value, the card to press and the one value expected back. Styles
// replace each other, while effects form a list separated by commas. Matching ignores case, so
// "film grain" is removed by the Film grain card, and Dust, which was typed, stays in the list.
it.each([
  ['takes a chosen style back', VisualStylePicker, 'noir', /Noir/, ''],
  ['chooses one style for another', VisualStylePicker, 'noir', /Anime/, 'Anime'],
  ['adds an effect to typed ones', VisualEffectsPicker, 'Dust', /Bokeh/, 'Dust, Bokeh'],
  ['takes an effect out in any case', VisualEffectsPicker, 'Dust, film grain', /Film grain/, 'Dust'],
])('%s', async (_rule, Picker, value, card, next) => {
  const onChange = vi.fn()
  render(<Picker value={value} onChange={onChange} />)
  await press(card)
  // Compares the whole list of calls, so a second report or an additional argument fails too.
  expect(onChange.mock.calls).toEqual([[next]])
})

// Folds the further styles away first, so that the later render has to bring them back by itself.
// While a chosen style is among them, the button that would hide it is gone as well.
it('always shows the further styles while one of them is chosen', async () => {
  const { rerender } = render(<VisualStylePicker value="" onChange={() => {}} />)
  await press(/Explore 6 more styles/)
  await press(/Show fewer styles/)
  expect(screen.queryByText('Cyberpunk')).toBeNull()
  rerender(<VisualStylePicker value="cyberpunk" onChange={() => {}} />)
  expect(pressed()[0]).toContain('Cyberpunk')
  expect(screen.queryByRole('button', { name: /more styles|fewer styles/ })).toBeNull()
})

// Rack focus is a value outside FOCUS_CHOICES. It must appear in the notice and fill the text
// field, and Clear must report an empty string.
it('shows a focus that no card has, and takes it back', async () => {
  const onChange = vi.fn()
  render(
    <ChoiceCardGroup
      kind="focus"
      label="Focus"
      description=""
      options={FOCUS_CHOICES}
      value="Rack focus"
      onChange={onChange}
    />,
  )
  expect(screen.getByText('Selected focus:').textContent).toBe('Selected focus: Rack focus')
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: 'Custom focus' }).value).toBe('Rack focus')
  await press(/Clear/)
  expect(onChange.mock.calls).toEqual([['']])
})

// Save has no handler, so only leaving the field can cause the report. Nothing is sent while
// typing, and the space at the end is trimmed off.
it('keeps what was typed when somebody goes on without pressing the button', async () => {
  const onChange = vi.fn()
  render(
    <>
      <ShotDistancePicker value="" onChange={onChange} />
      <button type="button">Save</button>
    </>,
  )
  await press(/Describe a different framing/)
  await userEvent.type(screen.getByRole('textbox'), 'Over the shoulder ')
  expect(onChange).not.toHaveBeenCalled()
  await press(/Save/)
  expect(onChange.mock.calls).toEqual([['Over the shoulder']])
})
