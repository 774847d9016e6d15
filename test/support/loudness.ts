import { execFileSync } from 'node:child_process'
import type { Page } from 'playwright-core'

/** Seconds. The loudest moment of each stretch counts: playback may stand still for a while. */
export const stretch = 0.5

const rate = 8000

/** How loud a film is in each stretch. */
export function loudnessOf(film: string): number[] {
  const filters = `pan=mono|c0=c0,aresample=${rate}`
  const options = ['-v', 'error', '-i', film, '-vn', '-af', filters, '-f', 'f32le', '-']
  const sound = execFileSync('ffmpeg', options)
  const samples = new Float32Array(sound.buffer.slice(sound.byteOffset, sound.byteOffset + sound.byteLength))
  const loudest: number[] = []
  const part = rate / 20
  for (let from = 0; from + part <= samples.length; from += part) {
    const place = Math.floor(from / rate / stretch)
    const level = Math.hypot(...samples.subarray(from, from + part)) / Math.sqrt(part)
    loudest[place] = Math.max(loudest[place] ?? 0, level)
  }
  return loudest
}

/**
 * Listens to all that the page plays from now on. Every source is taken to be as loud as `toneLevel`, which makes its
 * volume enough to know; what goes through effects is measured. Gives the way to read each stretch of the Cut since it
 * was last read.
 */
export async function listenTo(page: Page, toneLevel: number): Promise<() => Promise<number[]>> {
  const heard = await page.evaluateHandle(
    ({ toneLevel, stretch }) => {
      const playing = new Set<HTMLMediaElement>()
      const routed = new Set<HTMLMediaElement>()
      const taps: AnalyserNode[] = []
      const overheard: [object, string, (self: unknown, argument: unknown) => void][] = [
        [HTMLMediaElement.prototype, 'play', (element) => playing.add(element as HTMLMediaElement)],
        [
          AudioContext.prototype,
          'createMediaElementSource',
          (_context, element) => routed.add(element as HTMLMediaElement),
        ],
        [
          AudioNode.prototype,
          'connect',
          (node, target) => {
            if (!(target instanceof AudioDestinationNode)) return
            const tap = target.context.createAnalyser()
            taps.push(tap)
            ;(node as AudioNode).connect(tap)
          },
        ],
      ]
      for (const [owner, name, hear] of overheard) {
        const method = Reflect.get(owner, name) as (...sent: unknown[]) => unknown
        Reflect.set(owner, name, function (this: unknown, ...sent: unknown[]) {
          hear(this, sent[0])
          return method.apply(this, sent)
        })
      }

      const loudest: number[] = []
      const samples = new Float32Array(2048)
      setInterval(() => {
        const slider = document.querySelector<HTMLInputElement>('[role=dialog] input[type=range]')
        if (!slider) return
        const levels = [...playing]
          .filter((element) => !routed.has(element) && !element.paused && !element.muted)
          .map((element) => element.volume * toneLevel)
        for (const tap of taps) {
          tap.getFloatTimeDomainData(samples)
          levels.push(Math.hypot(...samples) / Math.sqrt(samples.length))
        }
        const place = Math.floor(slider.valueAsNumber / stretch)
        loudest[place] = Math.max(loudest[place] ?? 0, Math.hypot(...levels))
      }, 50)
      return loudest
    },
    { toneLevel, stretch },
  )
  return () => heard.evaluate((loudest) => loudest.splice(0))
}
