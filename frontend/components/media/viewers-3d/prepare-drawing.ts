import { OrthographicCamera, type Scene, type WebGLRenderer } from 'three'
import { wait } from '@/frontend/lib/values/wait'

/** Has the graphics prepare all that a scene needs. */
export async function prepareDrawing(renderer: WebGLRenderer, scene: Scene): Promise<void> {
  const camera = new OrthographicCamera(-1, 1, 1, -1, -1, 1)
  await renderer.compileAsync(scene, camera)
  renderer.render(scene, camera)
  await endOfDrawing(renderer)
}

/** Milliseconds. */
const look = 10

/**
 * Settles when the graphics have done what they were asked for, which lasts seconds without a card. Whoever copies a
 * picture sooner holds up the page until then.
 */
export async function endOfDrawing(renderer: Pick<WebGLRenderer, 'getContext'>): Promise<void> {
  const context = renderer.getContext() as WebGL2RenderingContext
  const end = context.fenceSync(context.SYNC_GPU_COMMANDS_COMPLETE, 0)
  if (!end) return
  context.flush()
  while (context.getSyncParameter(end, context.SYNC_STATUS) === context.UNSIGNALED) {
    await wait(look)
  }
}
