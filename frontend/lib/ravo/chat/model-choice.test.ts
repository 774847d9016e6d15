/*
 * Follows a generation that lacks a model through the chat: an assistant's action is read into a
 * choice, a picked option becomes a user message, and the history is later searched for that
 * message to tell what was picked. The message is thus compared as text, so its wording, key order
 * and labels have to stay the same on both sides. The last two tests turn catalog entries into the
 * price label of a model.
 */
import { expect, test } from 'vitest'
import { englishTranslator as copy } from '@/frontend/lib/language/translator'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import type { AgentMessage } from './agent-records'
import {
  buildModelChoiceReply,
  choicesMade,
  chosenModel,
  isModelChoiceReply,
  readModelChoice,
} from './model-choice'
import { catalogPriceLabel, modelOptionPriceLabel } from './model-choice-price'

const choose = (data: unknown) => readModelChoice({ type: 'choose', entity: 'generation_model', data })

// Options that aren't an array count as none. An option without a model is dropped even when it
// has a label, and `null` isn't a record, so the third case ends with an empty list as well.
test.each([{}, { options: 'flux' }, { options: [{ label: 'Flux' }, null] }, []])(
  '%j offers no choice',
  (data) => {
    expect(choose(data)).toBeUndefined()
  },
)

/**
 * Written in the key order of the built message, since texts are compared: `model` comes last
 * because it is added after the pending arguments.
 */
const generate = (entity: string, prompt: string) =>
  `{"type":"generate","entity":"${entity}","arguments":{"prompt":"${prompt}","model":"fal-ai/kling-video/v3"}}`

test('a chosen model goes back with all that waits for it, and nobody reads that message', () => {
  const options = [{ model: 'fal-ai/kling-video/v3' }]
  // The count and the nested list must not come back in the message, or one chosen action would
  // ask for several generations again.
  const waiting = { prompt: 'A pier', generation_count: 2, pending_generations: [] }
  const single = choose({ media_type: 'video', options, pending_args: waiting })
  // Without a `media_type` the choice is for images, which is why the second reply speaks of image
  // generations.
  const several = choose({ options, pending_generations: [waiting, { prompt: 'A quay' }] })
  const replies = [single, several].map((choice) => {
    const [option] = choice?.options ?? []
    return choice && option ? buildModelChoiceReply(choice, option) : ''
  })
  expect(replies).toEqual([
    `Use model: Kling video V3\n\nContinue the pending generation with this exact model:\n\`\`\`json\n{"action":${generate('video', 'A pier')}}\n\`\`\``,
    `Use model: Kling video V3\n\nContinue all 2 pending image generations with this exact model:\n\`\`\`json\n{"actions":[${generate('image', 'A pier')},${generate('image', 'A quay')}]}\n\`\`\``,
  ])
  expect(replies.map(isModelChoiceReply)).toEqual([true, true])
})

test('a model stays chosen when its chat is opened again, unless nothing came of it', () => {
  const choice = choose({ options: [{ model: 'a' }, { model: 'b' }], pending_args: { request_id: 'one' } })
  if (!choice) throw new Error('No choice')
  // The label has to equal the one derived from `b` when the choice was read, because the whole
  // message is rebuilt and looked for.
  const asked = { role: 'user' as const, content: buildModelChoiceReply(choice, { model: 'b', label: 'B' }) }
  const begun = { role: 'assistant' as const, content: 'Generation queued' }
  const failed = { ...begun, taskOutcome: 'failed' as const, failure: { retryable: true } }
  // The beginning of this text makes the search for a failure go on to the reply after it. In
  // `asked, failed, again, begun` that reply didn't fail, so `b` stays chosen.
  const again = { role: 'user' as const, content: 'Continue my last request from the saved results above.' }
  const said = { type: 'generate', entity: 'image', success: true, data: { request_id: 'one', model: 'a' } }
  const chosenIn = (...messages: AgentMessage[]) => chosenModel(choice, choicesMade(messages))
  expect([
    chosenIn(begun),
    chosenIn(asked),
    chosenIn(asked, begun),
    chosenIn(asked, failed),
    chosenIn(asked, failed, again, failed),
    chosenIn(asked, failed, again, begun),
    chosenIn({ ...begun, actions: [said] }),
  ]).toEqual([undefined, 'b', 'b', undefined, undefined, 'b', 'a'])
})

const entry = (fields: Partial<PricingCatalogEntry>) =>
  ({
    catalog_key: 'fal-ai/Song',
    price_mode: '',
    unit: '',
    markup_multiplier: 0,
    ...fields,
  }) as PricingCatalogEntry

// A multiplier of 0 counts as 1.2 here: 0.05 becomes $0.060, and 0.005 becomes 0.6¢. With 1.5, an
// image at 0.04 costs 0.06, and four cost $0.240. An override of 0 wins over the unit price and
// gives no label.
test.each<[Partial<PricingCatalogEntry>, number, string | undefined]>([
  [{ price_mode: 'per_second', base_amount_usd: 0.05 }, 1, '$0.060/sec'],
  [{ price_mode: 'per_second', base_amount_usd: 0.005 }, 1, '0.6¢/sec'],
  [{ price_mode: 'per_second', base_amount_usd: 2, markup_multiplier: 1 }, 1, '$2.00/sec'],
  [{ unit: 'image', unit_price_usd: 0.04, markup_multiplier: 1.5 }, 1, '$0.060/image'],
  [{ unit: 'image', unit_price_usd: 0.04, markup_multiplier: 1.5 }, 4, '$0.060/ea · $0.240'],
  [{ price_mode: 'per_megapixel', unit_price_usd: 0.01 }, 2, '$0.012/MP'],
  [{ price_mode: 'flat', unit_price_override_usd: 0, unit_price_usd: 1 }, 1, undefined],
  [{ price_mode: 'per_1k_tokens', unit_price_usd: 1 }, 1, undefined],
])('%j for %i reads %s', (fields, count, label) => {
  expect(catalogPriceLabel(entry(fields), count, copy)).toBe(label)
})

test('a sound model is found under its name without the provider, once prices are there', () => {
  const catalog = buildPricingCatalogMap([entry({ unit: 'run', unit_price_usd: 0.1 })])
  const label = (model: string, prices = catalog) => modelOptionPriceLabel('audio', model, prices, 1, copy)
  expect([
    label('song'),
    label('song', new Map()),
    label('openai/gpt-image-2.6/flare/text-to-image'),
  ]).toEqual(['$0.120/run', undefined, 'Usage based'])
})
