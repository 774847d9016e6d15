/**
 * A signal that ends with `outer` or after `limitMs`, whichever comes first. Stopping the timer keeps
 * it tied to `outer`. (A timeout inside `AbortSignal.any` may be garbage-collected before it fires.)
 */
export function limitedSignal(outer: AbortSignal | null | undefined, limitMs: number, message = 'Timed out') {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(new Error(message)), limitMs).unref()
  const stopTimer = () => clearTimeout(timer)
  const follow = () => {
    stopTimer()
    controller.abort(outer?.reason)
  }
  if (outer?.aborted) follow()
  else outer?.addEventListener('abort', follow, { once: true })
  return { signal: controller.signal, stopTimer }
}
