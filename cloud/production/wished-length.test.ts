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

test('the Shots of a script share the wished length in whole seconds', () => {
  const script = [5, 7, 4]
    .map((seconds, index) => `# Panel ${index + 1}: A\nDuration: ${seconds}s\nRain.`)
    .join('\n\n')
  expect(lastingFor(20, script).match(/\d+(?=s$)/gm)).toEqual(['6', '9', '5'])
})
