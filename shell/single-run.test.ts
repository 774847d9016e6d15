/*
 * Plays several starts within one process, each test on a folder of its own, and checks which
 * start gets a run and which gets null.
 */
import { mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it, onTestFinished, vi } from 'vitest'
import { startSingleRun } from './single-run'

/**
 * The name is 120 characters long, too much for a socket's path on common systems, so a socket
 * placed directly in the folder would fail.
 */
function newFolder() {
  const parent = mkdtempSync(join(tmpdir(), 'single-run-'))
  onTestFinished(() => rmSync(parent, { recursive: true }))
  return join(parent, 'long'.repeat(30))
}

it('hands the message of a second start to the first, until the first has ended', async () => {
  const folder = newFolder()
  const heard = vi.fn()
  const first = await startSingleRun(folder, 'one', heard)
  expect(await startSingleRun(folder, 'two', vi.fn())).toBeNull()
  // No waiting is needed: the second start returns once its connection has closed, after the first
  // has read the message.
  expect(heard.mock.calls).toEqual([['two']])

  await first?.end()
  const next = await startSingleRun(folder, 'three', vi.fn())
  expect(next).not.toBeNull()
  await next?.end()
})

it('takes over from a run that crashed', async () => {
  const folder = newFolder()
  const crashed = await startSingleRun(folder, '', vi.fn())
  await crashed?.end()
  // A link to a socket where nobody listens: connecting fails, the link is removed, and the start
  // makes its own.
  symlinkSync('/nowhere/socket', join(folder, 'running'))

  const next = await startSingleRun(folder, '', vi.fn())
  expect(next).not.toBeNull()
  await next?.end()
})

it('lets one of several starts at the same time be the first', async () => {
  const folder = newFolder()
  const runs = await Promise.all(
    [1, 2, 3, 4].map((number) => startSingleRun(folder, String(number), vi.fn())),
  )
  expect(runs.filter(Boolean)).toHaveLength(1)
  await runs.find(Boolean)?.end()
})
