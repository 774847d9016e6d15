import { within } from '../generation-fields/typed-numbers'
import type { WorkflowNodeData } from './workflow-graph'

type Settings = Partial<WorkflowNodeData>

/** Settings hold what was typed, and stored ones may hold anything. */
export function readText(settings: Settings, name: string, otherwise = ''): string {
  const value = settings[name]
  return typeof value === 'string' ? value : otherwise
}

export function readNumber(settings: Settings, name: string, otherwise: number): number {
  const value = settings[name]
  const isTyped = typeof value === 'string' && value.trim() !== ''
  const number = isTyped || typeof value === 'number' ? Number(value) : Number.NaN
  return Number.isFinite(number) ? number : otherwise
}

/** How many times larger a picture gets. */
export function getUpscaleFactor(settings: Settings): number {
  const factor = readNumber(settings, 'upscaleFactor', 2)
  return factor > 0 ? within(1, 6, factor) : 2
}
