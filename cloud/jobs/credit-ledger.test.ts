/*
 * Orders a picture for up to $50 with the $20 that everyone begins with, and translates the
 * refusal. The ledger's English sentence must keep fitting the template used as key here, or the
 * two amounts can't be carried over into the German one.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import { translateCreditsMessage } from '@/frontend/lib/making/generations/insufficient-credits'
import { startTestCloud } from '../test-cloud'

test('whoever lacks credits reads in their own language how many', async () => {
  const cloud = await startTestCloud()
  const send = await cloud.signIn()
  const settings = { max_cost_usd: 50 }
  const order = { prompt: 'A lamp', model: 'google/nano-banana-3', settings }
  const { status, body } = await send('POST', '/ai/generate-image', order)
  await cloud.close()
  const german = createTranslator({
    'Insufficient credits: this costs {0}, and you have {1}.': 'Das kostet {0}, und du hast {1}.',
  })
  expect([status, translateCreditsMessage(body.details, german)]).toEqual([
    402,
    'Das kostet $50.00, und du hast $20.00.',
  ])
})
