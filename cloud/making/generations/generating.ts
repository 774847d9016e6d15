import type { Call, Route, RouteGroup } from '@/cloud/requests/family'
import { audioGeneration } from '../audio/audio-generation'
import { imageGeneration } from '../image/image-generation'
import { imageUpscaling } from '../image/image-upscaling'
import { model3dGeneration } from '../model-3d/model-3d-generation'
import { textGeneration } from '../text/text-generation'
import { videoGeneration } from '../video/video-generation'
import type { Generator } from './generator'
import { runGeneration, startGeneration } from './run-generation'

/**
 * Answers a little before the Studio stops waiting, so that a person never loses sight of what they paid. Whoever says
 * that they will follow the work is answered at once.
 */
const generate = <Task>(path: string, generator: Generator<Task>, seconds = Infinity): Route => ({
  method: 'POST',
  path,
  runAsync: (call) =>
    call.body.trackProgress === true
      ? beginToFollow(call, generator)
      : runGeneration(call, generator, seconds * 1000),
})

/** What people have made from words, pictures and films. */
export const generating: RouteGroup = {
  routes: [
    generate('/ai/generate-image', imageGeneration, 110),
    generate('/ai/upscale-image', imageUpscaling, 290),
    generate('/ai/generate-audio', audioGeneration, 290),
    generate('/ai/generate-text', textGeneration, 55),
    generate('/ai/generate-video', videoGeneration, 590),
    // Its callers neither stop waiting nor ask again.
    generate('/ai/generate-3d-model', model3dGeneration),
  ],
}

async function beginToFollow<Task>(call: Call, generator: Generator<Task>) {
  const { id, model, price: cost } = await startGeneration(call, generator)
  const usage = { model, cost, timestamp: new Date().toISOString() }
  return { status: 'generating', generationId: id, requestId: id, usage }
}
