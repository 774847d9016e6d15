import type { Desktop } from './start-desktop'

/** Makes this process the desktop: it ends with it, and a signal quits it in order. */
export async function runDesktop(start: () => Promise<Desktop | null>): Promise<never> {
  // A task that fails with nobody waiting for it must not take the Studio and its open pages with it.
  process.on('unhandledRejection', (failure) => console.error(failure))
  try {
    const desktop = await start()
    if (!desktop) console.log('Tembrel Studio is open already.')
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
      process.on(signal, () => void desktop?.quit())
    }
    await desktop?.ended
    return process.exit()
  } catch (failure) {
    console.error(failure instanceof Error ? failure.message : failure)
    return process.exit(1)
  }
}
