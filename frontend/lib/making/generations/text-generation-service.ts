/*
 * Sends requests for text to the service, with the settings that go with the chosen model. The
 * body is built by a function of its own, which sends nothing. Reasoning models get verbosity and
 * effort, other GPT models further sampling settings, and both kinds the pictures and messages.
 */
import { isGptModel, isReasoningTextModel } from '@/frontend/lib/making/models/text-models'
import type { GenerationResult, TextGenerationRequest } from './generation-request'
import { GenerationServiceBase } from './generation-service'

export class TextGenerationService extends GenerationServiceBase {
  async generateText(request: TextGenerationRequest): Promise<GenerationResult> {
    return this.makeRequest('/api/ai/generate-text', textRequestBody(request))
  }
}

export function textRequestBody(request: TextGenerationRequest) {
  // Without a universe the id is empty and `isProject` false.
  const { type, settings, universeId = '', genre, memory } = request
  const { model } = settings
  // Decided before the GPT test, so a model that is both gets no `topP` or penalties, and its
  // temperature stays undefined.
  const isReasoning = isReasoningTextModel(model)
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
      isGptModel(model) && {
        systemPrompt: settings.systemPrompt,
        topP: settings.topP,
        presencePenalty: settings.presencePenalty,
        frequencyPenalty: settings.frequencyPenalty,
      }),
    ...((isReasoning || isGptModel(model)) && {
      imageUrl: settings.imageUrl || undefined,
      messages: settings.messages.length > 0 ? settings.messages : undefined,
      imageInput: settings.imageInput.length > 0 ? settings.imageInput : undefined,
    }),
  }
}
