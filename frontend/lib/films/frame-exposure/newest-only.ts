/**
 * Works on one value at a time. Of those that come meanwhile, only the newest counts: a slider gives many, and nobody
 * waits for those that it has passed.
 */
export function newestOnly<Value>(work: (value: Value) => Promise<void>): (value: Value) => void {
  let isWorking = false
  let next: { value: Value } | undefined
  const goOn = async () => {
    isWorking = true
    while (next) {
      const { value } = next
      next = undefined
      await work(value)
    }
    isWorking = false
  }
  return (value) => {
    next = { value }
    if (!isWorking) void goOn()
  }
}
