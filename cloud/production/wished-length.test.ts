/*
 * Checks how a length is read from a wish, and how it is shared among the Shots of a script.
 */
import { expect, test } from 'vitest'
import { lastingFor, wishedLength } from './wished-length'

test.each([
  ['A lamp keeper loses her light. One minute, three scenes.', 60],
  ['A one-minute film about a lamp.', 60],
  ['A 90-second trailer.', 90],
  ['1 minute 30 seconds.', 90],
  ['Make it 40 seconds long.', 40],
  ['Ein Film von zwei Minuten über das Meer.', 120],
  ['Un film d’une minute.', 60],
  ['Una película de 30 segundos.', 30],
  ['60秒の動画。', 60],
  ['The bomb goes off in ten minutes.', undefined],
  ['A short film. She has one minute to leave.', undefined],
])('“%s” wishes for %s seconds', (text, seconds) => {
  expect(wishedLength(text)).toBe(seconds)
})

test.each([
  [20, ['7', '7', '6']],
  // No clip is shorter or longer.
  [6, ['4', '4', '4']],
  [300, ['15', '15', '15']],
])('the Shots of a script share %i seconds', (seconds, shares) => {
  // These last 16 seconds. For 20, each Shot gets 4 and the other 8 are shared by rounded running
  // totals: 3, 6, 8. That adds 3, 3 and 2, hence 7, 7, 6.
  const script = [5, 7, 4]
    .map((duration, index) => `# Panel ${index + 1}: A\nDuration: ${duration}s\nRain.`)
    .join('\n\n')
  const changed = lastingFor(seconds, `A note.\n\n${script}`)
  expect(changed.match(/\d+(?=s$)/gm)).toEqual(shares)
  expect(changed).toMatch(/^A note\./)
})
