/*
 * Writes texts and prices them twice: by estimate when they are ordered, and by the tokens of the
 * context and the finished text once they are made. The task keeps a scope in place of the world
 * itself; `make` reads the world from the store when the job runs.
 */
import { TEXT_GENERATION_TYPES } from '@/frontend/lib/generations/generation-request'
import { countTokens, estimateTextRequest } from '@/frontend/lib/pricing/request-prices'
import { estimateTextPrice } from '@/frontend/lib/pricing/text-price'
import { makeText, type TextOrder } from '../making/make-text'
import { givenText, sentRecord, sentSeed, sentText } from '../records/sent-values'
import { Refusal } from '../refusal'
import type { Generator } from './generator'
import { readTextScope, type TextScope, worldOfText } from './text-world'
import { knownPrice, priceCatalog } from './prices'

interface TextTask extends Omit<TextOrder, 'world'> {
  model: string
  scope: TextScope
}

export const textGeneration: Generator<TextTask> = {
  operation: 'text_generation',

  async order({ body, database }) {
    const context = sentText(body.context)
    if (!context) throw new Refusal(422, 'Say what the text is about.')
    const model = sentText(body.model) || 'gpt-6-luna'
    // Anything but a list counts as no messages, and an unknown type of text below becomes
    // "content", so neither refuses the order.
    const messages = Array.isArray(body.messages) ? body.messages.map(sentRecord) : []
    // A model or settings without a price are refused here, before a job exists.
    const price = knownPrice(estimateTextRequest(priceCatalog(database), body))
    const task = {
      model,
      kind: TEXT_GENERATION_TYPES.find((type) => type === body.type) ?? 'content',
      context,
      genre: givenText(body.genre),
      systemPrompt: givenText(body.systemPrompt),
      messages: messages.map(({ role, content }) => ({ role: sentText(role), content: sentText(content) })),
      seed: sentSeed(body.seed),
      scope: readTextScope(body),
    }
    return { model, prompt: context, price, task }
  },

  async make({ model, scope, ...order }, { store }) {
    // Model and scope are taken out first, so what is left of the task plus the world is the order
    // that makeText expects.
    const text = makeText({ ...order, world: worldOfText(scope, order.context, store) })
    const tokens = { input: countTokens(order.context), output: countTokens(text) }
    // There is no file to store, so the answer carries the text itself and needs no addresses.
    return {
      files: [],
      answer: () => ({ text }),
      tokens,
      cost: estimateTextPrice(priceCatalog(store.database), {
        model,
        inputTokens: tokens.input,
        outputTokens: tokens.output,
      }),
    }
  },
}
