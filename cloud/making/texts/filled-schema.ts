import { type Facts, pick } from './request'

type Choices = readonly [string, ...string[]]

/** What directors write into such fields. */
const usual: Record<string, Choices> = {
  style: [
    'Cinematic, soft natural light',
    'Painterly, visible brushwork',
    'Grainy 35mm film',
    'Storybook illustration',
  ],
  mood: ['Quietly hopeful', 'Tense and watchful', 'Warm and nostalgic', 'Wistful, a little eerie'],
  background: ['Old houses receding into evening haze', 'A wide, empty shore', 'Trees half lost in fog'],
  lighting: ['Low golden sun from behind', 'Soft window light from the left', 'Lamplight against blue dusk'],
  effects: ['Fine film grain, gentle bloom', 'Drifting dust in the light', 'Light rain, wet reflections'],
  composition: [
    'Subject on the left third, open space ahead',
    'Centred, framed by a doorway',
    'Small figure in a large place',
  ],
  colorGrading: ['Warm highlights, teal shadows', 'Muted earth tones', 'Cool blues with one warm accent'],
  movement: ['Slow dolly in', 'Tracking shot', 'Orbit around subject'],
  secondaryMovement: ['Coat and hair moving in the wind', 'Leaves drifting through the frame'],
  pacing: ['Unhurried, with a held last beat', 'Steady, building towards the end'],
  audioNotes: ['Wind, distant bells, soft footsteps', 'Quiet room tone, a ticking clock'],
  angle: ['Eye-level', 'Low', 'High'],
  lens: ['35mm', '50mm', '85mm'],
  distance: ['Medium shot', 'Wide shot', 'Close-up'],
  fNumber: ['f/2.0', 'f/2.8', 'f/4.0'],
  focus: ["Sharp on the subject's face", 'Sharp on the hands'],
  iso: ['100', '400', '800'],
}

const palettes: readonly [readonly string[], ...(readonly string[])[]] = [
  ['#1f2a44', '#c98a4b', '#e8d9bd', '#6f7f86'],
  ['#2b3a2f', '#8fa36b', '#e6dfc8', '#b5623a'],
  ['#2a1f33', '#7a4e7e', '#d9a5a0', '#f1d9b8'],
]

/** An answer in the form of a schema like `{ "style": string, "camera": { "angle": string } }`. */
export function filledSchema(request: string, facts: Facts): string {
  const schema = request.slice(request.search(/schema:?/i))
  const { random, people, sentences } = facts
  const who = people[0] ?? 'The main character'
  const about: Record<string, string> = {
    characters: `${who}, in a worn coat, turns towards the light`,
    items: 'A brass lantern, held close',
    name: people[0] ?? '',
    title: sentences[0]?.split(' ').slice(0, 5).join(' ') ?? '',
    description: sentences.slice(0, 2).join(' '),
  }
  const fill = (text: string): Record<string, unknown> => {
    const result: Record<string, unknown> = {}
    for (const { 1: key = '', 2: type = '' } of text.matchAll(/"(\w+)"\s*:\s*(\{[^{}]*\}|[\w[\]]+)/g)) {
      if (type.startsWith('{')) result[key] = fill(type)
      else if (key === 'colorPalette') result[key] = pick(random, palettes)
      else if (/\[\]|array/i.test(type))
        result[key] = [about[key] ?? pick(random, usual[key] ?? usual.mood ?? [''])]
      else if (type.startsWith('number')) result[key] = 1 + Math.floor(random() * 5)
      else if (type.startsWith('bool')) result[key] = true
      else result[key] = about[key] ?? pick(random, usual[key] ?? [sentences[0] ?? 'As the scene suggests'])
    }
    return result
  }
  const whole = schema.slice(schema.indexOf('{') + 1)
  return JSON.stringify(fill(whole), undefined, 2)
}
