/*
 * Asks the service to write or rewrite text and estimates beforehand what that costs. Both
 * requestWriting and estimateWritingCost build on describeTask, so the estimate measures the same
 * wording that is sent. Nothing is kept between calls.
 */
import { orderAiJson } from '@/frontend/lib/making/generations/order-ai-json'
import type { PricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { estimateTextPrice } from '@/frontend/lib/making/pricing/text-price'

export interface AIGenerationSettings {
  model: string
  temperature: number
  maxTokens: number
}

/**
 * Taken as they are, these cap an answer at 2048 tokens, which is also the output that the
 * estimate charges.
 */
export const defaultWritingSettings: AIGenerationSettings = {
  model: 'gpt-6-luna',
  temperature: 0.7,
  maxTokens: 2048,
}

const systemPrompt = `You are a helpful writing assistant. Follow the user's instructions carefully.

IMPORTANT: Always format your output using markdown syntax:
- Use **bold** for emphasis (e.g., **important text**)
- Use lists with - or * for bullet points (e.g., - item one)
- Use ### for titles/headings (e.g., ### Section Title)
- Use --- for separators between sections
- Structure your content with proper markdown formatting for better readability`

interface WritingTask {
  /** The whole text as it stands. */
  content: string
  /** What of it is to be rewritten; without it, all. */
  selected?: string
  /**
   * Goes last in the request, after the texts that it is about.
   */
  instruction: string
}

export interface WrittenAnswer {
  text?: string
  usage?: unknown
}

/** Lets a text model write. Ending `signal` gives it up. */
export function requestWriting(
  task: WritingTask,
  settings: AIGenerationSettings,
  signal: AbortSignal,
): Promise<WrittenAnswer> {
  // The settings are spread into the body, so each of their fields becomes a field of the request.
  const body = { type: 'content', context: describeTask(task), ...settings, systemPrompt }
  return orderAiJson('/api/ai/generate-text', body, { signal, timeLimit: 60_000 })
}

function describeTask({ content, selected, instruction }: WritingTask): string {
  // An empty selection counts as none and asks for the whole content anew. A real one is sent
  // along with the full text, so that the model sees what surrounds it.
  const lines = selected
    ? [
        'You are rewriting the following selected text. Replace ONLY the selected text with your response, keeping the rest of the content unchanged.',
        `Selected text to rewrite: "${selected}"`,
        `Full document context: "${content}"`,
      ]
    : [
        'Please generate new content based on the following instruction. Replace the entire content with your response.',
        `Current content: "${content}"`,
      ]
  return [...lines, `Instruction:\n${instruction}`].join('\n\n')
}

/** In US dollars. */
export function estimateWritingCost(
  task: WritingTask,
  { model, maxTokens }: AIGenerationSettings,
  catalog: PricingCatalogMap,
): number {
  // Takes four characters for a token and rounds up, so 401 characters count as 101. The output is
  // charged at its full limit, as its real length isn't known before the answer.
  return estimateTextPrice(catalog, {
    model,
    inputTokens: Math.ceil(describeTask(task).length / 4),
    outputTokens: maxTokens,
  })
}
