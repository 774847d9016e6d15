import { makeText, type TextOrder } from '@/cloud/artists/make-text'
import { ownPicture } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import {
  findSentText,
  sentNumber,
  sentRecord,
  sentSeed,
  sentText,
  sentTexts,
} from '@/cloud/records/sent-values'
import { TEXT_GENERATION_TYPES } from '@/frontend/lib/making/generations/generation-request'
import { countTokens, estimateTextRequest } from '@/frontend/lib/making/pricing/request-prices'
import { estimateTextPrice } from '@/frontend/lib/making/pricing/text-price'
import type { Generator } from '../generations/generator'
import { knownPrice, priceCatalog } from '../pricing/prices'
import { tellPictures } from './shown-pictures'
import { readTextScope, type TextScope, worldOfText } from './text-world'

interface TextTask extends Omit<TextOrder, 'world' | 'shown'> {
  model: string
  scope: TextScope
  /** Storage keys of those that it is to write about. */
  pictures?: string[]
}

export const textGeneration: Generator<TextTask> = {
  operation: 'text_generation',

  async order(call) {
    const { body, database } = call
    const context = sentText(body.context)
    if (!context) throw new Refusal(422, 'Say what the text is about.')
    const model = sentText(body.model) || 'gpt-6-luna'
    const messages = Array.isArray(body.messages) ? body.messages.map(sentRecord) : []
    const price = knownPrice(estimateTextRequest(priceCatalog(database), body))
    const task = {
      model,
      kind: TEXT_GENERATION_TYPES.find((type) => type === body.type) ?? 'content',
      context,
      genre: findSentText(body.genre),
      systemPrompt: findSentText(body.systemPrompt),
      maxTokens: body.maxTokens === undefined ? undefined : sentNumber(body.maxTokens, 2000),
      messages: messages.map(({ role, content }) => ({ role: sentText(role), content: sentText(content) })),
      pictures: await Promise.all(
        sentTexts(body.imageInput).map(async (address) => (await ownPicture(call, address)).key),
      ),
      seed: sentSeed(body.seed),
      scope: readTextScope(body),
    }
    return { model, prompt: context, price, task }
  },

  async make({ model, scope, pictures = [], ...order }, work) {
    const { store } = work
    const shown = await tellPictures(pictures, work)
    const world = worldOfText(scope, [order.context, ...shown].join('\n'), store)
    const text = makeText({ ...order, shown, world })
    const tokens = { input: countTokens(order.context), output: countTokens(text) }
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
