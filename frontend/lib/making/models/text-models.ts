export const isGptModel = (model: string) => model.startsWith('gpt')

/** Thinks before it writes: it takes an effort in place of a temperature. */
export const isReasoningTextModel = (model: string) => /gpt-?5/.test(model)
