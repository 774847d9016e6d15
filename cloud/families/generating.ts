import type { Generator } from '../generations/generator'
import { imageGeneration } from '../generations/image-generation'
import { runGeneration } from '../generations/run-generation'
import type { Route, RouteGroup } from '../records/family'

/** Answers a little before the Studio stops waiting, so that a person never loses sight of what they paid. */
const generate = <Task>(path: string, generator: Generator<Task>, seconds: number): Route => ({
  method: 'POST',
  path,
  runAsync: (call) => runGeneration(call, generator, seconds * 1000),
})

/** What people have made from words, pictures and films. */
export const generating: RouteGroup = {
  routes: [generate('/ai/generate-image', imageGeneration, 110)],
}
