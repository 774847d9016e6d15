/*
 * Asks a test cloud for pictures and clips and, while one is being made, keeps sending a small
 * request to see how long that has to wait. Generations run one after another, so the waits
 * printed belong to a single one.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { startTestCloud } from '@/cloud/test-cloud'

const picture = {
  model: 'blackforestlabs/flux-3.1/fast/text-to-image',
  settings: { resolution: '1k', aspect_ratio: '16:9' },
}
const clip = (duration: number) => ({ model: 'kling-v4', settings: { duration, resolution: '720p' } })

/** How long generations take, and small requests meanwhile: these must not feel that something is being made. */
export async function generations(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const generate = async (name: string, path: string, request: object) => {
      const begin = performance.now()
      const making = send('POST', path, { ...request, prompt: 'A foggy harbour at dawn' })
      const isDone = making.then(() => true)
      const waits: number[] = []
      // The pause resolves to undefined and the generation to true, so the loop goes on until the
      // answer has come. Small requests never overlap: the next leaves about 20 ms after the last
      // was answered.
      while (!(await Promise.race([isDone, pause(20)]))) {
        const asked = performance.now()
        await send('GET', '/credits/balance')
        waits.push(performance.now() - asked)
      }
      // The end is noticed between small requests, so the time can include the last of them.
      const seconds = ((performance.now() - begin) / 1000).toFixed(1)
      const { status } = await making
      if (status !== 200) throw new Error(`${name} answered ${status}.`)
      waits.sort((a, b) => a - b)
      const middle = waits[Math.floor(waits.length / 2)] ?? 0
      console.log(
        `${name}: ${seconds} s; a small request meanwhile ${middle.toFixed(1)} ms, at most ${(waits.at(-1) ?? 0).toFixed(0)} ms`,
      )
    }
    // The same picture is asked for twice, to show apart what just the first request costs.
    await generate('First picture', '/ai/generate-image', picture)
    await generate('Picture', '/ai/generate-image', picture)
    await generate('Clip of 5 s', '/ai/generate-video', clip(5))
    await generate('Clip of 30 s', '/ai/generate-video', clip(30))
  } finally {
    await cloud.close()
  }
}
