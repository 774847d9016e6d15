import { wait } from '@/frontend/lib/values/wait'
import { rereadEverything } from '../cache/query-client'

let isReading = false
let isWanted = false

/**
 * The factory changes scenes, chapters, Cuts and media unasked. While it pours out events, all of that is read every
 * other second, and never anew before it has arrived.
 */
export async function rereadSoon(): Promise<void> {
  isWanted = true
  if (isReading) return
  isReading = true
  while (isWanted) {
    isWanted = false
    // One answer that never comes keeps nothing else from being read.
    await Promise.all([wait(2000), Promise.race([rereadEverything(), wait(20_000)])])
  }
  isReading = false
}
