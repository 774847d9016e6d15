/**
 * Pictures with their times, as an uncompressed Matroska stream: the only form that FFmpeg reads from a pipe in which
 * a picture can stay for as long as it is needed.
 */

const ids = {
  header: 0x1a45dfa3,
  docType: 0x4282,
  segment: 0x18538067,
  tracks: 0x1654ae6b,
  trackEntry: 0xae,
  trackNumber: 0xd7,
  trackUid: 0x73c5,
  trackType: 0x83,
  codecId: 0x86,
  video: 0xe0,
  pixelWidth: 0xb0,
  pixelHeight: 0xba,
  colourSpace: 0x2eb524,
  cluster: 0x1f43b675,
  timestamp: 0xe7,
  simpleBlock: 0xa3,
}

function number(value: number): Buffer {
  const bytes = Buffer.alloc(6)
  bytes.writeUIntBE(value, 0, 6)
  const first = bytes.findIndex((byte) => byte !== 0)
  return bytes.subarray(first < 0 ? 5 : first)
}

/** A size of eight bytes; the first byte says so. */
function sizeField(size: number): Buffer {
  const bytes = Buffer.alloc(8)
  bytes.writeUInt8(1)
  bytes.writeUIntBE(size, 2, 6)
  return bytes
}

const element = (id: number, ...content: Uint8Array[]) => [
  number(id),
  sizeField(content.reduce((sum, part) => sum + part.length, 0)),
  ...content,
]

const field = (id: number, value: number | string) =>
  Buffer.concat(element(id, typeof value === 'string' ? Buffer.from(value) : number(value)))

export function pictureStreamHeader(width: number, height: number): Buffer {
  const video = element(
    ids.video,
    field(ids.pixelWidth, width),
    field(ids.pixelHeight, height),
    field(ids.colourSpace, 'RGBA'),
  )
  const track = element(
    ids.trackEntry,
    field(ids.trackNumber, 1),
    field(ids.trackUid, 1),
    field(ids.trackType, 1),
    field(ids.codecId, 'V_UNCOMPRESSED'),
    ...video,
  )
  const endless = Buffer.from([1, 255, 255, 255, 255, 255, 255, 255])
  return Buffer.concat([
    ...element(ids.header, field(ids.docType, 'matroska')),
    number(ids.segment),
    endless,
    ...element(ids.tracks, ...track),
  ])
}

/** The parts of one picture, to be written one after the other; the pixels are not copied. */
export function pictureBlock(milliseconds: number, pixels: Uint8Array): Uint8Array[] {
  const trackAndTime = Buffer.from([0x81, 0, 0, 0x80])
  return element(
    ids.cluster,
    field(ids.timestamp, milliseconds),
    ...element(ids.simpleBlock, trackAndTime, pixels),
  )
}
