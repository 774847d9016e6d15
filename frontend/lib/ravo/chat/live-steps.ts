/*
 * Folds the events of a chat stream into the list of steps shown while a reply is made. Each call
 * takes the present list and one event and gives the next list, so events must be applied in the
 * order they arrive. Real steps are told apart by their index; -1 is kept for the single waiting
 * line.
 */
import { isRecord } from '@/frontend/lib/values/json-record'
import type { AgentStreamEvent, LiveStep } from './agent-records'

/** The line that tells what is waited for, always the last one. */
const waiting = (label: string): LiveStep => ({ index: -1, status: 'running', label, type: '', entity: '' })
/** What is shown until the first step begins. */
export const thinkingStep = waiting('Thinking…')
const isWaiting = ({ index }: LiveStep) => index === -1

/** The steps as they stand after an event. They are the same list when it changes none. */
export function liveStepsAfter(steps: LiveStep[], { type, data }: AgentStreamEvent): LiveStep[] {
  if (!isRecord(data)) return steps
  if (type === 'status') {
    // Thinking never displaces steps that are already shown.
    if (data.phase === 'thinking') return steps.length > 0 ? steps : [thinkingStep]
    const label = waitingFor(data)
    // The old waiting line is removed first, so that there is one at most and it stands last.
    return label ? [...steps.filter((step) => !isWaiting(step)), waiting(label)] : steps
  }
  const changed = data as unknown as LiveStep
  if (type === 'action_start') {
    const begun = { ...changed, status: 'running' as const }
    const others = steps.filter((step) => !isWaiting(step))
    // A step that starts again under the same index is updated in its place instead of being
    // listed twice.
    return others.some(({ index }) => index === begun.index)
      ? others.map((step) => (step.index === begun.index ? { ...step, ...begun } : step))
      : [...others, begun]
  }
  if (type === 'action_end') {
    const status = changed.success === true ? ('done' as const) : ('failed' as const)
    // The label from the start is put back after the spread, so an ending event can't change it.
    return steps.map((step) =>
      step.index === changed.index ? { ...step, ...changed, label: step.label, status } : step,
    )
  }
  return steps
}

function waitingFor({ phase, reason, count, missing }: Record<string, unknown>): string | undefined {
  if (phase === 'generating') {
    // A missing count becomes NaN, which is not above 1, so the singular is used.
    return Number(count) > 1
      ? `Waiting for ${String(count)} images to finish…`
      : 'Waiting for the image to finish…'
  }
  if (phase !== 'continuing') return undefined
  if (reason === 'summarizing') return 'Reviewing what changed and preparing your summary…'
  if (reason !== 'verifying') return undefined
  return Number(missing) > 0
    ? `Finishing the rest — ${String(missing)} still missing…`
    : 'Finishing the remaining items…'
}
