import { setTimeout as wait } from 'node:timers/promises'
import type { SoleWindow } from './sole-window'

const limitMs = 5000

/** Lets the page save what has just been typed, as before a sign-out. False when it still holds unsaved work. */
export function saveWork(window: SoleWindow): Promise<boolean> {
  const save = async () => {
    await window.opened?.announce('tembrel:quit')
    return (await window.opened?.isReadyToClose()) ?? true
  }
  return Promise.race([save(), wait(limitMs, false, { ref: false })])
}
