/*
 * Starts a test cloud whose hook keeps the known list of each job and then throws a refusal, so
 * that a request gets as far as its order but nothing is drawn. The test creates three characters,
 * asks for a picture of one of them, and compares the kept list with what it stored.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Known } from '@/cloud/artists/pictures/known'
import { Refusal } from '@/cloud/records/refusal'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let ordered: readonly Known[] = []

beforeAll(async () => {
  cloud = await startTestCloud({
    beforeJob({ task }) {
      ordered = (task as { task: { known: Known[] } }).task.known
      throw new Refusal(422, 'Nothing needs to be drawn.')
    },
  })
})
afterAll(() => cloud.close())

test('who draws is told of the character of a page, and of whom the prompt names, but of nobody else', async () => {
  const send = await cloud.signIn()
  const { id: universeId } = (await send('POST', '/universes', { name: 'Arda' })).body
  const create = async (family: string, fields: object) =>
    (await send('POST', `/universes/${universeId}/${family}`, fields)).body.id as string
  const ada = await create('characters', {
    name: 'Ada Finch',
    gender: 'female',
    age_range: 'nine',
    visual_identity: { hair: 'black curls', clothing: 'red coat' },
  })
  const bo = await create('characters', { name: 'Captain Bo' })
  await create('characters', { name: 'Cyrus' })
  // The prompt says only "Bo", which must be enough to find Captain Bo. Ada isn't named in it and
  // comes in through entityId alone.
  await send('POST', '/ai/generate-image', {
    universeId,
    entityType: 'character',
    entityId: ada,
    prompt: 'Under a tree with Bo',
    model: 'blackforestlabs/flux-3.1/fast/text-to-image',
    settings: { resolution: '1k' },
  })
  // The length of an array counts in toMatchObject, so a third entry for Cyrus would fail here.
  expect(ordered).toMatchObject([
    { id: ada, isMain: true, gender: 'female', age: 'nine', hair: 'black curls', clothes: 'red coat' },
    { id: bo, name: 'Captain Bo' },
  ])
})
