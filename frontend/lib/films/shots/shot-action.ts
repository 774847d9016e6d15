import type { Shot } from './shot'

/** One requested change of a shot's direction. */
export interface ShotAction {
  id: string
  /** As in "shot.set_lens_intent". */
  operation: string
  target: { type: 'shot'; id: string }
  patch: Record<string, unknown>
  /** The version that the person saw. */
  base_semantic_version: number
  provenance: { actor_kind: string; surface: string }
  label?: string
  explanation?: string
}

/** What a set of actions would do. Only this very set can then be applied, to this very version of the shot. */
export interface ShotActionPreview {
  action_set_id: string
  preview_hash: string
  normalized_actions: ShotAction[]
  conflicts: { message?: string }[]
  /** With a technique: */
  expanded_actions?: Pick<ShotAction, 'operation'>[]
  changed_paths?: string[]
  delivery_outlook?: unknown[]
}

/** A change of a shot's direction that somebody wishes for. */
export interface WantedAction {
  operation: string
  patch: Record<string, unknown>
  /** The part of the Studio that asks. */
  surface?: string
  /** A short name of the change. */
  label?: string
  /** One sentence on what it does. */
  explanation?: string
}

export interface ShotActionInput extends WantedAction {
  shot: Pick<Shot, 'id' | 'semantic_version'>
}

export function buildShotAction({
  shot,
  operation,
  patch,
  surface = 'direct',
  label,
  explanation,
}: ShotActionInput): ShotAction {
  return {
    id: newClientId('action'),
    operation,
    target: { type: 'shot', id: shot.id },
    patch,
    base_semantic_version: shot.semantic_version,
    provenance: { actor_kind: 'human', surface },
    label,
    explanation,
  }
}

export function newClientId(prefix: string): string {
  // A page that was not loaded securely has no `randomUUID`.
  const id = globalThis.crypto?.randomUUID?.() ?? `${Date.now()}-${Math.random().toString(36).slice(2)}`
  return `${prefix}-${id}`
}
