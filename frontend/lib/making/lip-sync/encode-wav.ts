/**
 * Turns lists of levels into the bytes of an uncompressed WAV file. The first channel's length
 * sets the size of the buffer, then the header and the samples are written into it through one
 * DataView. Samples are interleaved: those of one moment lie side by side, one for each channel.
 * Numbers are little-endian, as RIFF asks.
 */
const headerSize = 44
const bytesPerSample = 2

/** A WAV file of 16 bits of samples between -1 and 1, one list for each channel. */
export function encodeWav(channels: readonly Float32Array[], sampleRate: number): ArrayBuffer {
  const samples = channels[0]?.length ?? 0
  const frameSize = channels.length * bytesPerSample
  const file = new DataView(new ArrayBuffer(headerSize + samples * frameSize))
  writeHeader(file, { channels: channels.length, sampleRate, frameSize })
  for (const [channel, levels] of channels.entries()) {
    for (let place = 0; place < samples; place++) {
      // A level out of range would wrap around in 16 bits; a channel shorter than the first is
      // filled up with silence.
      const level = Math.max(-1, Math.min(1, levels[place] ?? 0))
      file.setInt16(
        headerSize + place * frameSize + channel * bytesPerSample,
        Math.round(level * 32_767),
        true,
      )
    }
  }
  return file.buffer
}

function writeHeader(
  file: DataView,
  { channels, sampleRate, frameSize }: { channels: number; sampleRate: number; frameSize: number },
) {
  const write = (at: number, letters: string) => {
    for (let place = 0; place < letters.length; place++) file.setUint8(at + place, letters.charCodeAt(place))
  }
  write(0, 'RIFF')
  // RIFF counts only what follows this field, so the first 8 bytes are left out.
  file.setUint32(4, file.byteLength - 8, true)
  write(8, 'WAVEfmt ')
  file.setUint32(16, 16, true)
  // Plain samples.
  file.setUint16(20, 1, true)
  file.setUint16(22, channels, true)
  file.setUint32(24, sampleRate, true)
  file.setUint32(28, sampleRate * frameSize, true)
  file.setUint16(32, frameSize, true)
  file.setUint16(34, bytesPerSample * 8, true)
  write(36, 'data')
  file.setUint32(40, file.byteLength - headerSize, true)
}
