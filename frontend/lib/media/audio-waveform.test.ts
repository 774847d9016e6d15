import { beforeEach, expect, test, vi } from 'vitest'
import { wait } from '@/frontend/lib/values/wait'
import { loadAudioWaveform, loadClipWaveform } from './audio-waveform'
import { fallbackClipWaveform } from './waveforms'

let atOnce = 0
let mostAtOnce = 0
const asked: string[] = []

beforeEach(() => {
  asked.length = 0
  mostAtOnce = 0
  vi.stubGlobal('location', new URL('https://app/studio'))
  vi.stubGlobal('fetch', (address: string) => {
    asked.push(address.replace('https://app/api/audios/', ''))
    return Promise.resolve(new Response('sound', { status: address.includes('gone') ? 404 : 200 }))
  })
  vi.stubGlobal(
    'Audio',
    class extends EventTarget {
      /**
       * Unknown until `src` is set. The event follows in a microtask, so a listener added right
       * after `src` still hears it.
       */
      duration = NaN
      set src(address: string) {
        this.duration = address.includes('audiobook') ? 3 * 60 * 60 : 2
        queueMicrotask(() => this.dispatchEvent(new Event('loadedmetadata')))
      }
      removeAttribute() {}
      load() {}
    },
  )
  vi.stubGlobal(
    'OfflineAudioContext',
    class {
      /**
       * Waits in the middle, so that decodings running side by side would raise `mostAtOnce` above
       * 1. The 88,200 samples are 2 seconds at 44,100 a second.
       */
      async decodeAudioData() {
        mostAtOnce = Math.max(mostAtOnce, ++atOnce)
        await wait(0)
        atOnce--
        return { duration: 2, getChannelData: () => new Float32Array(88_200).fill(0.5) }
      }
    },
  )
})

// 'a' starts at once while 'b' and 'c' wait, and 'c', asked for later, overtakes 'b'. The second
// requests for 'a' and 'b' differ in bars or range but fetch nothing.
test('every sound is read once, one after another, the one asked for last before those that wait', async () => {
  const [whole] = await Promise.all([
    loadAudioWaveform('/audios/a.mp3'),
    loadAudioWaveform('/audios/b.mp3'),
    loadClipWaveform({ audioUrl: '/audios/c.mp3' }),
    loadAudioWaveform('/audios/a.mp3', 20),
  ])
  await loadClipWaveform({ audioUrl: '/audios/b.mp3', clipIn: 1 })
  expect(whole).toEqual({ duration: 2, waveform: Array<number>(72).fill(0.5) })
  expect([mostAtOnce, ...asked]).toEqual([1, 'a.mp3', 'c.mp3', 'b.mp3'])
})

// A 404 isn't a `TypeError`, so the clip loader remembers the address as unreadable. The loader
// for whole sounds has no invented bars and rejects.
test('a clip whose sound is gone gets invented bars, and the sound isn’t asked for again', async () => {
  const clip = { clipIn: 2, clipDuration: 1 }
  const load = () => loadClipWaveform({ audioUrl: '/audios/gone.mp3', ...clip })
  expect([await load(), await load()]).toEqual([fallbackClipWaveform(clip), fallbackClipWaveform(clip)])
  expect(asked).toEqual(['gone.mp3'])
  await expect(loadAudioWaveform('/audios/gone.mp3')).rejects.toThrow('Audio fetch failed (404)')
})

// The length of 10,800 seconds is known from the metadata, so `asked` stays empty.
test('a sound of hours, which would fill the memory, isn’t read', async () => {
  await expect(loadAudioWaveform('/audios/audiobook.mp3')).rejects.toThrow('too long')
  expect(asked).toEqual([])
})
