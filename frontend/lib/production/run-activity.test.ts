/*
 * Pins the limit as exclusive: 89,000 ms after the heartbeat passes, 90,000 doesn't, nor does a
 * missing heartbeat.
 */
import { expect, test } from 'vitest'
import { isWorkerHealthy, readWorker } from './run-activity'

test('a worker is well for a minute and a half after its last word', () => {
  const worker = readWorker({ last_heartbeat: new Date(0).toISOString() })
  expect([89_000, 90_000].map((now) => isWorkerHealthy(worker, now))).toEqual([true, false])
  expect(isWorkerHealthy(readWorker({}), 0)).toBe(false)
})
