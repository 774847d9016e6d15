/** What the Studio adds to a provider's price. */
export const AI_COST_MARKUP_MULTIPLIER = 1.2

const defaultTextModel = 'gpt-6-luna'

/** US dollars for 1,000 tokens, or for a second of lip sync. Real prices come from the pricing catalogue. */
export const AI_PRICING = {
  gpt: {
    [defaultTextModel]: { input: 0.0001, output: 0.0005 },
    'gpt-6.1-terra': { input: 0.001, output: 0.005 },
    'gpt-5.6-luna': { input: 0.0002, output: 0.0012 },
    'gpt-5.6-terra': { input: 0.002, output: 0.012 },
  },
  replicate: {
    'kwaivgi/kling-lip-sync': 0.014,
  },
}

const charactersInToken = 750

export function applyCostMarkup(cost: number) {
  return cost * AI_COST_MARKUP_MULTIPLIER
}

/** The estimated price of a text generation, markup included. */
export function calculateTextGenerationCost(
  model = defaultTextModel,
  inputTokens = 0,
  outputTokens = 0,
  extraCount = 0,
) {
  const prices: Record<string, { input: number; output: number }> = AI_PRICING.gpt
  const price = (Object.hasOwn(prices, model) && prices[model]) || AI_PRICING.gpt[defaultTextModel]
  const extraTokens =
    model.startsWith('gpt') && extraCount > 0 ? Math.ceil(extraCount / charactersInToken) : 0
  return applyCostMarkup(
    ((inputTokens + extraTokens) / 1000) * price.input + (outputTokens / 1000) * price.output,
  )
}

export function calculateImageGenerationCost(model: string) {
  return noFallback('image', model)
}

export function calculateAudioGenerationCost(model: string) {
  return noFallback('audio', model)
}

function noFallback(medium: 'image' | 'audio', model: string) {
  console.warn(
    `No frontend fallback pricing for ${medium} model ${model}; use /api/ai/pricing-catalog or backend usage cost.`,
  )
  return 0
}
