/**
 * Computes a sound in memory and returns an object URL for it: 16-bit samples for one channel
 * first, then the 44 bytes of header that describe them. The URL holds its memory until it is
 * revoked or the page goes.
 */
const rate = 8000

/** Strokes of a bell as a WAV file, each weaker than the last. */
export function bellSound(seconds: number, pitch: number): string {
  const samples = Int16Array.from({ length: rate * seconds }, (_, index) => {
    const time = index / rate
    // A stroke begins every 2 seconds and dies away, while the second factor lowers the whole
    // towards the end. In a sound of 6 seconds, the stroke at second 2 starts at 1 × (1 − 2/6),
    // about 0.67. Times 20,000 this stays within the 32,767 that a sample can hold.
    const stroke = Math.exp(-3 * (time % 2)) * (1 - time / seconds)
    return stroke * 20_000 * Math.sin(2 * Math.PI * pitch * time)
  })
  const header = new DataView(new ArrayBuffer(44))
  const write = (at: number, text: string) =>
    new TextEncoder().encode(text).forEach((letter, index) => header.setUint8(at + index, letter))
  write(0, 'RIFF')
  // The size leaves out the first 8 bytes of the file: 44 − 8 = 36, plus the samples. One second
  // has 8000 samples or 16,000 bytes, which gives 16,036. `true` writes the low byte first, as WAV
  // requires.
  header.setUint32(4, 36 + samples.byteLength, true)
  write(8, 'WAVEfmt ')
  header.setUint32(16, 16, true)
  header.setUint16(20, 1, true)
  header.setUint16(22, 1, true)
  header.setUint32(24, rate, true)
  header.setUint32(28, rate * 2, true)
  header.setUint16(32, 2, true)
  header.setUint16(34, 16, true)
  write(36, 'data')
  header.setUint32(40, samples.byteLength, true)
  return URL.createObjectURL(new Blob([header, samples], { type: 'audio/wav' }))
}
