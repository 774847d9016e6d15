import { publicModelName } from '@/frontend/lib/making/generations/model-names'
import { isRecord } from '@/frontend/lib/values/json-record'
import { findText } from '@/frontend/lib/values/stored-record'
import type { AgentAction, AgentMessage } from './agent-records'

/** Generations that wait until somebody has chosen their model. */
export interface ModelChoiceRequest {
  /** `image`, `video`, `audio` or `model_3d`. */
  mediaType: string
  options: { model: string; label: string }[]
  /** What each of them was asked for with. Never empty. */
  pendingGenerations: Record<string, unknown>[]
}

const recordsIn = (value: unknown) => (Array.isArray(value) ? value.filter(isRecord) : [])

export function readModelChoice({ type, entity, data }: AgentAction): ModelChoiceRequest | undefined {
  if (type !== 'choose' || entity !== 'generation_model' || !isRecord(data)) return undefined
  const options = recordsIn(data.options).flatMap((option) => {
    const model = findText(option.model)
    return model ? { model, label: findText(option.label) ?? publicModelName(model) } : []
  })
  if (options.length === 0) return undefined
  const pending = recordsIn(data.pending_generations)
  return {
    mediaType: findText(data.media_type) ?? 'image',
    options,
    pendingGenerations: pending.length > 0 ? pending : [isRecord(data.pending_args) ? data.pending_args : {}],
  }
}

/** The message by which a chosen model is told to the assistant. */
export function buildModelChoiceReply(
  { mediaType, pendingGenerations }: ModelChoiceRequest,
  { model, label }: ModelChoiceRequest['options'][number],
): string {
  const actions = pendingGenerations.map(
    ({ pending_generations: _all, generation_count: _count, ...generation }) => ({
      type: 'generate',
      entity: mediaType,
      arguments: { ...generation, model },
    }),
  )
  const isOne = actions.length === 1
  return [
    `Use model: ${label}`,
    '',
    isOne
      ? 'Continue the pending generation with this exact model:'
      : `Continue all ${actions.length} pending ${mediaType} generations with this exact model:`,
    '```json',
    JSON.stringify(isOne ? { action: actions[0] } : { actions }),
    '```',
  ].join('\n')
}

/** Whether a message was sent by choosing a model. It tells nothing that a person wants to read. */
export function isModelChoiceReply(text: string): boolean {
  const written = text.toLowerCase()
  const hasJson = ['```json', '"type":"generate"', '"type": "generate"'].some((mark) =>
    written.includes(mark),
  )
  return hasJson && ['use model:', 'continue', 'pending'].every((word) => written.includes(word))
}

/**
 * The choices that were made in a chat, as one text. One that surely began nothing, such as for lack of credits, isn't
 * among them: another model may still be chosen.
 */
export function choicesMade(messages: readonly AgentMessage[]): string {
  const hasFailed = (at: number): boolean => {
    const [reply, next] = messages.slice(at + 1, at + 3)
    if (reply?.taskOutcome !== 'failed' || !reply.failure) return false
    return !next?.content?.startsWith('Continue my last request') || hasFailed(at + 2)
  }
  return messages
    .flatMap(({ role, content = '', actions = [] }, at) => {
      // Whoever answers "Flux, please" has chosen as well.
      if (role !== 'user') return actions.map(begunBy)
      return isModelChoiceReply(content) && !hasFailed(at) ? content : []
    })
    .join('\n')
}

const begunWith = (request: string, model: string) => `Began ${request} with ${model}.`

function begunBy({ type, success, data }: AgentAction): string {
  const { request_id, model } = type === 'generate' && success && isRecord(data) ? data : {}
  return begunWith(findText(request_id) ?? '', findText(model) ?? '')
}

/** The model that was chosen for what waits, if there is one. */
export function chosenModel(choice: ModelChoiceRequest, made: string): string | undefined {
  const isChosen = (option: ModelChoiceRequest['options'][number]) =>
    made.includes(buildModelChoiceReply(choice, option)) ||
    choice.pendingGenerations.some(({ request_id }) => {
      const request = findText(request_id)
      return request !== undefined && made.includes(begunWith(request, option.model))
    })
  return choice.options.find(isChosen)?.model
}

const titles: Partial<Record<string, { one: string; several: string }>> = {
  video: { one: 'a video model', several: 'video' },
  audio: { one: 'an audio model', several: 'audio' },
  model_3d: { one: 'a 3D model', several: '3D' },
}

/** Always in the assistant's own language. */
export function modelChoiceTitle(mediaType: string, count: number): string {
  const { one, several } = titles[mediaType] ?? { one: 'an image model', several: 'image' }
  return count > 1 ? `Choose one ${several} model for ${count} generations` : `Choose ${one}`
}
