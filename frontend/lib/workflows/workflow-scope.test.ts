/*
 * Checks which workflow scope a page yields. Scopes are compared through their joined key, so a
 * part that is missing or in the wrong place fails the row.
 */
import { expect, test } from 'vitest'
import { findWorkflowScope, workflowScopeKey } from './workflow-scope'

const world = '11111111-1111-4111-8111-111111111111'
const film = '22222222-2222-4222-8222-222222222222'
const scene = '33333333-3333-4333-8333-333333333333'

test.each([
  [
    { entityType: 'scene', entityId: scene, params: { id: `lumen-${world}`, projectId: `the-lamp-${film}` } },
    [world, film, 'scene', scene, 'scene'],
  ],
  [{ entityType: 'movie', entityId: film, universeId: world }, [world, '', 'movie', film, 'entity']],
  [{ entityType: 'universe', entityId: world }, [world, '', 'universe', world, 'universe']],
  [
    { entityType: 'project', entityId: film, params: { id: world } },
    [world, film, 'project', film, 'project'],
  ],
  [{ entityType: 'character', entityId: scene }, undefined],
])('the page %j has the workflow of %j', (page, parts) => {
  // The last row names no universe, neither directly nor in `params`, so no scope is found.
  const scope = findWorkflowScope(page)
  // Without a scope both sides are undefined.
  expect(scope && workflowScopeKey(scope)).toBe(parts?.join(':'))
})
