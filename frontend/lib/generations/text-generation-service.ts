/*
 * Builds the body of a text request and posts it through the base class. Which settings go along
 * depends on the model's name alone: names with gpt-5 or gpt5 in them, other names that begin with
 * gpt, and the rest.
 */
import type { GenerationResult, TextGenerationRequest } from './generation-request'
import { GenerationServiceBase } from './generation-service'

export class TextGenerationService extends GenerationServiceBase {
  async generateText(request: TextGenerationRequest): Promise<GenerationResult> {
    return this.makeRequest('/api/ai/generate-text', textRequestBody(request))
  }
}

export function textRequestBody(request: TextGenerationRequest) {
  const { type, settings, universeId = '', genre, memory } = request
  const { model } = settings
  // Not anchored and case-sensitive: 'gpt-5-mini' and 'my-gpt5' match, 'GPT-5' does not.
  const isReasoning = /gpt-?5/.test(model)
  // Spreading `false` adds no keys, so 'gpt-4o' gets `topP` and the penalties but no `verbosity`,
  // and a model of the third group gets no system prompt, messages or images.
  return {
    type,
    context: request.context || request.prompt,
    universeId,
    isProject: Boolean(universeId),
    model,
    temperature: isReasoning ? undefined : settings.temperature,
    maxTokens: settings.maxTokens,
    genre,
    memory,
    ...(isReasoning && {
      systemPrompt: settings.systemPrompt,
      verbosity: settings.verbosity,
      reasoningEffort: settings.reasoningEffort,
    }),
    ...(!isReasoning &&
      model.startsWith('gpt') && {
        systemPrompt: settings.systemPrompt,
        topP: settings.topP,
        presencePenalty: settings.presencePenalty,
        frequencyPenalty: settings.frequencyPenalty,
      }),
    ...((isReasoning || model.startsWith('gpt')) && {
      imageUrl: settings.imageUrl || undefined,
      messages: settings.messages.length > 0 ? settings.messages : undefined,
      imageInput: settings.imageInput.length > 0 ? settings.imageInput : undefined,
    }),
  }
}
