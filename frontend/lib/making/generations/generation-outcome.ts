import { text } from '@/frontend/lib/language/text'
import type { AiGeneration } from './ai-generation'
import { generationStatusColor, generationStatusLabel, isPolledVideoModel } from './generation-labels'

const taskOutcomes = new Map<string | undefined, string>([
  ['partial', text('Task partially completed')],
  ['failed', text('Task failed')],
])

/** How a generation ended or how far it is, in English, with the colour of these words. */
export function generationOutcome({ status, task_outcome: outcome }: AiGeneration) {
  const ending = taskOutcomes.get(outcome)
  return {
    label: ending ?? generationStatusLabel(status),
    color: generationStatusColor(ending ? 'failed' : status),
  }
}

const savingStates: readonly string[] = ['storage_pending', 'storage_retrying']

/** The work is done, and its file is on its way. */
export function isBeingStored({ status }: { status: string }): boolean {
  return savingStates.includes(status)
}

export function isUnderWay(generation: AiGeneration): boolean {
  return generation.status === 'generating' || isBeingStored(generation)
}

export function canBeCanceled({ status, request_id, model }: AiGeneration): boolean {
  return status === 'generating' && Boolean(request_id) && isPolledVideoModel(model ?? '')
}

/** The files of a generation, under their stored addresses. */
export function generationResults({ result_urls, result_url }: AiGeneration): string[] {
  const urls = result_urls?.length ? result_urls : [result_url]
  return urls.filter((url) => url !== undefined && url !== null && url.trim() !== '') as string[]
}

export function failedDelivery({ deliveries }: AiGeneration) {
  return deliveries?.find(({ status }) => status === 'storage_failed')
}

/** The name under which a result is downloaded. */
export function generationFileName({ id }: AiGeneration, url: string, index: number): string {
  const file = url.replace(/\?.*/s, '').split('/').at(-1) ?? ''
  const ending = /\.([^.]+)$/.exec(file)?.[1]?.toLowerCase() ?? 'bin'
  return `generation-${id.slice(0, 8)}-${index + 1}.${ending}`
}
