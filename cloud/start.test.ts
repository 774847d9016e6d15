/*
 * Runs the service as real processes on one data folder, because the claim on the folder has to
 * hold between processes.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, mkdirSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import { expect, onTestFinished, test } from 'vitest'
import { newDataFolder } from './test-cloud'

test('a second service leaves the work of the first alone, and can follow it when that was killed', async () => {
  const folder = await newDataFolder()
  const start = () => {
    // Port 0 lets the system pick a free one, so the folder is all they can quarrel over.
    const env = { ...process.env, PORT: '0', DATA_DIR: folder }
    const service = spawn(process.execPath, ['--import', 'tsx', 'cloud/start.ts'], { env })
    onTestFinished(() => void service.kill('SIGKILL'))
    return service
  }
  const first = start()
  // The address is printed once the folder is claimed, so the second can't come first.
  await once(first.stdout, 'data')
  const work = join(folder, 'work/export')
  mkdirSync(work, { recursive: true })

  const second = start()
  expect(await text(second.stderr)).toBe(`The local service runs already, with the data in ${folder}.\n`)
  expect(existsSync(work)).toBe(true)

  // SIGKILL runs no handler, so the first can't give up its claim itself.
  first.kill('SIGKILL')
  const next = start()
  expect(String((await once(next.stdout, 'data'))[0])).toContain('http://')
  next.kill()
  await once(next, 'exit')
  await rm(folder, { recursive: true })
}, 30_000)
