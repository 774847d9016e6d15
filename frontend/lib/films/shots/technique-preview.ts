/*
 * Picks the layer for a technique and condenses an action preview into what can be read at a
 * glance.
 */
import type { ShotActionPreview } from './shot-action'
import type { CinematicTechnique } from './shot-details'

/** A technique that relates several Shots can’t be laid over a single one. */
export function techniqueApplicationLayer({
  applicable_layers,
}: Pick<CinematicTechnique, 'applicable_layers'>): 'direct' | 'composition' {
  return applicable_layers.includes('direct') ? 'direct' : 'composition'
}

/**
 * Turns `shot.set_lens_intent` into "lens intent". Lists that the preview lacks count as empty, so
 * `deliverySignals` is then 0.
 */
export function summarizeShotActionPreview({
  expanded_actions = [],
  changed_paths = [],
  delivery_outlook = [],
}: ShotActionPreview) {
  return {
    operations: expanded_actions.map(({ operation }) =>
      operation.replace('shot.set_', '').replaceAll('_', ' '),
    ),
    changedPaths: [...changed_paths],
    deliverySignals: delivery_outlook.length,
  }
}
