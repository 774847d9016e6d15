import { setTimeout as wait } from 'node:timers/promises'
import type { MediaStreamTrack } from 'werift'
import { Refusal } from '@/cloud/records/refusal'
import { parseRecord } from '@/frontend/lib/values/json-record'

/** What comes over a line. */
export interface Listener {
  /** A fiftieth of a second of G.722, and how far below the loudest possible sound it is, in decibels. */
  onSound: (sound: Buffer, level: number) => void
  /** A message of the page. */
  onEvent: (event: Record<string, unknown>) => void
  onEnd: () => void
}

/** The connection to a page, over which both sides talk. */
export interface Line {
  /** The answer to the page's offer. */
  sdp: string
  tell: (event: object) => void
  /** Lets G.722 be heard, as fast as people speak. It breaks off with the signal. */
  play: (sound: Buffer, signal: AbortSignal) => Promise<void>
  /** Holds for a moment what is being played, to hear whether somebody speaks. */
  hush: () => void
  end: () => void
}

const hushMs = 800
/** Knocks and keys sound like the beginning of a word, too. They keep nobody silent. */
const betweenHushesMs = 3000

/** G.722 by its usual number. Browsers speak it, and it needs no container: packets are pieces of one stream. */
const payloadType = 9
const packetMs = 20
const bytesInPacket = 160

/** Takes up what a page offers. Only this machine reaches the line. */
export async function openLine(offer: string, listener: Listener): Promise<Line> {
  // Whoever never talks does without it.
  const webRtc = await import('werift')
  const connection = new webRtc.RTCPeerConnection({
    codecs: {
      audio: [
        new webRtc.RTCRtpCodecParameters({
          mimeType: 'audio/G722',
          clockRate: 8000,
          channels: 1,
          payloadType,
        }),
      ],
    },
    headerExtensions: { audio: [webRtc.useAudioLevelIndication()] },
    iceServers: [],
    iceUseIpv4: false,
    iceUseIpv6: false,
    iceAdditionalHostAddresses: ['127.0.0.1'],
  })
  const voice = new webRtc.MediaStreamTrack({ kind: 'audio' })
  let tell: Line['tell'] | undefined

  connection.onTrack.subscribe((track: MediaStreamTrack) => {
    track.onReceiveRtp.subscribe(({ payload }, extensions) => {
      const { level = 127 } = (extensions?.[audioLevel] ?? {}) as { level?: number }
      listener.onSound(payload, level)
    })
  })
  connection.onDataChannel.subscribe((channel) => {
    tell = (event) => {
      if (channel.readyState === 'open') channel.send(JSON.stringify(event))
    }
    channel.onMessage.subscribe((message) => listener.onEvent(parseRecord(String(message))))
    channel.stateChanged.subscribe((state) => state === 'closed' && end())
  })
  // The page may be gone by now.
  const patience = setTimeout(() => connection.connectionState !== 'connected' && end(), 20_000).unref()
  connection.connectionStateChange.subscribe((state) => {
    if (state === 'failed' || state === 'disconnected' || state === 'closed') end()
  })

  const over = new AbortController()
  function end() {
    if (over.signal.aborted) return
    over.abort()
    clearTimeout(patience)
    listener.onEnd()
    void connection.close()
  }

  try {
    await connection.setRemoteDescription({ type: 'offer', sdp: offer })
    const [transceiver] = connection.getTransceivers()
    if (!transceiver) throw new Error('It offers no sound.')
    await transceiver.sender.replaceTrack(voice)
    transceiver.setDirection('sendrecv')
    await connection.setLocalDescription(await connection.createAnswer())
  } catch {
    end()
    throw new Refusal(400, 'This offer of a connection can’t be read.')
  }

  const opened = performance.now()
  let packets = 0
  let clock = 0
  let quietUntil = -betweenHushesMs
  const send = (payload: Buffer, marker: boolean) => {
    const header = new webRtc.RtpHeader({
      payloadType,
      sequenceNumber: packets++ & 0xffff,
      timestamp: clock >>> 0,
      marker,
    })
    voice.writeRtp(new webRtc.RtpPacket(header, payload))
    clock += bytesInPacket
  }
  return {
    sdp: connection.localDescription?.sdp ?? '',
    tell: (event) => tell?.(event),
    async play(sound, signal) {
      const isOver = () => signal.aborted || over.signal.aborted
      let next = 0
      for (let at = 0; at < sound.length && !isOver(); at += bytesInPacket) {
        const hushed = quietUntil - performance.now()
        const isBeginning = at === 0 || hushed > 0
        if (isBeginning) {
          if (hushed > 0) await wait(hushed)
          if (isOver()) return
          next = performance.now() - packetMs
          // Time has passed since the last words. Told otherwise, the page would take it for a delay, and wait for more.
          clock = Math.max(clock, Math.round((performance.now() - opened) * 8))
        }
        send(sound.subarray(at, at + bytesInPacket), isBeginning)
        next += packetMs
        const ahead = next - performance.now()
        if (ahead > 0) await wait(ahead)
      }
    },
    hush() {
      const now = performance.now()
      if (now > quietUntil + betweenHushesMs) quietUntil = now + hushMs
    },
    end,
  }
}

const audioLevel = 'urn:ietf:params:rtp-hdrext:ssrc-audio-level'
