// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { SceneScriptView } from './scene-script-view'

// Unmounts what a test has rendered, so that the queries on the shared screen in the next test
// can't find it.
afterEach(cleanup)

// The expected pieces are joined without a separator, so their order counts and extra text fails
// the case. The duration of 7.5 seconds appears beside the title but not among the beats, and a
// panel without one shows 5 seconds.
test.each([
  [
    'a script',
    'Night.\n\n# Panel 7: The mill\nDuration: 7.5s\nShe *runs*.\n[CUT] Close on her hands',
    ['Night.', '07', 'The mill', '7.5s', 'She runs.', 'Cut to', 'Close on her hands'],
  ],
  ['a header without title', '# Panel 9:\nIt rains.', ['09', 'Panel 9', '5s', 'It rains.']],
  ['a header that is indented too far', '      # Panel 2: Dawn\nlost', ['02', 'Dawn', '5s']],
  ['prose', 'Just some **prose**.', ['Just some prose.']],
  ['nothing', ' \n', ['No panel beats yet. Click Edit to write the scene script.']],
])('shows %s', (_name, script, texts) => {
  const { container } = render(<SceneScriptView value={script} showDurations />)
  expect(container.textContent).toBe(texts.join(''))
})

test('a picture can stand in place of the number', () => {
  render(
    <SceneScriptView
      value="# Panel 7: A"
      renderPanelMedia={(panel, index) => `${panel.number} at ${index}`}
    />,
  )
  // The number 7 would show as 07, so its absence proves that the picture replaces it.
  expect(screen.queryByText('07')).toBeNull()
  screen.getByText('7 at 0')
})
