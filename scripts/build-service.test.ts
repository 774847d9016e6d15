/*
 * Checks the service as it is built, not its sources: it starts the bundle as a process with a new
 * data folder, then generates one picture and has another searched for a person. Both requests
 * need files or processes that the bundle must still find.
 */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { readFile, rm } from 'node:fs/promises'
import { join } from 'node:path'
import type { Readable } from 'node:stream'
import { expect, test } from 'vitest'
import { newDataFolder, signInTo } from '@/cloud/test-cloud'
import { buildService, builtService } from './build-service'

test('the built service finds its files, and has pictures drawn and looked at', async () => {
  await buildService()
  const dataFolder = await newDataFolder()
  const env = { ...process.env, PORT: '0', DATA_DIR: dataFolder }
  // Port 0 lets the system choose a free one. The empty execArgv keeps the test runner's Node
  // options from the service.
  const service = fork(builtService, { env, execArgv: [], stdio: ['ignore', 'pipe', 'inherit', 'ipc'] })
  try {
    // The service's first output is its address, which also tells that requests can begin.
    const [address] = (await once(service.stdout as Readable, 'data')) as [Buffer]
    const send = await signInTo(() => String(address).trim())
    const made = await send('POST', '/ai/generate-image', {
      model: 'blackforestlabs/flux-3.1/fast/text-to-image',
      prompt: 'A fox',
      settings: { image_size: { width: 128, height: 96 } },
    })
    expect(made.status).toBe(200)

    const content = await readFile(
      join(import.meta.dirname, '../cloud/sample-universe/media/tove-close.webp'),
    )
    const portrait = new File([new Uint8Array(content)], 'tove.webp', { type: 'image/webp' })
    const sourceUrl = (await send.upload('/inbox', portrait)).body.url
    const seen = await send('POST', '/ai/segment-image', { sourceUrl, mode: 'detect' })
    expect(seen.body.subjects[0]).toMatchObject({ label: 'Person' })
  } finally {
    service.kill()
    // The data folder is removed only after the service, which uses it, has ended.
    await once(service, 'exit')
    await rm(dataFolder, { recursive: true })
  }
})
