/*
 * Checks the suggestions read from scripts, through the same requests a client makes. One universe
 * with a genre and a palette serves both tests, and no artist or outside service is set up here.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universeId: string
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  const visual_identity = { color_palette: ['mustard', 'teal'] }
  universeId = (await send('POST', '/universes', { name: 'Arda', genre: 'mystery', visual_identity })).body.id
})
afterAll(() => cloud.close())

test('a panel tells how it could be filmed, and what it doesn’t tell stays blank', async () => {
  const { id } = (await send('POST', `/universes/${universeId}/characters`, { name: 'Ada Holt' })).body
  const infer = async (panelScript: string) => {
    const sceneEntities = [{ entity_type: 'character', entity_id: id, name: 'Ada Holt' }]
    const body = { universeId, panelScript, sceneEntities }
    return (await send('POST', '/ai/storyboard-shots/infer-params', body)).body.suggestion
  }
  // The panel mixes camera notes, action and a spoken line. The end state must be the last
  // sentence of action, not the words spoken after it.
  const panel =
    'Low angle, 35 mm. ADA runs through the storm, frightened. She stops at the door.\n\nADA (out of breath)\nOpen up!'
  expect(await infer(panel)).toMatchObject({
    cameraAngle: 'Low',
    lens: '35mm',
    contrast: 'high',
    endState: 'She stops at the door.',
    characterDirection: [{ entity_id: id, emotion_note: 'startled' }],
    audioPrompt: expect.stringContaining('Spoken words: "Open up!"'),
  })
  // Here the speech stands on the same line as the name, and must still be told apart from the
  // action. The action note is the sentence that names Ada, not the one about the door.
  expect(await infer('Ada knocks. The door stays shut.\nADA: Open up!')).toMatchObject({
    endState: 'The door stays shut.',
    characterDirection: [{ action_note: 'Ada knocks.' }],
    audioPrompt: expect.stringContaining('Spoken words: "Open up!"'),
  })
  // Some values are lists, so they are flattened before filtering: an empty list leaves nothing,
  // while any filled entry would show up and fail the test.
  const blank = Object.values(await infer('…')).flat()
  expect(blank.filter(Boolean)).toEqual([])
})

test('a scene’s look comes from its script and universe, after what was written already', async () => {
  const movie = `/universes/${universeId}/movies`
  const { id } = (await send('POST', movie, { name: 'Film' })).body
  const fields = { title: 'Dawn', content: 'Fog over the harbour at dawn.' }
  const { id: sceneId } = (await send('POST', `${movie}/${id}/scenes`, fields)).body
  const body = { universeId, sceneId, currentDirection: 'Ink on paper' }
  const { direction } = (await send('POST', '/ai/storyboards/infer-art-direction', body)).body
  // The pattern also fixes the order: the words written already, genre, palette, then light and
  // weather from the script. The genre was stored as `mystery` and has to appear as its label.
  expect(direction).toMatch(/^Ink on paper\. Genre: Mystery\..*mustard, teal.*First light.*fog/)
})
