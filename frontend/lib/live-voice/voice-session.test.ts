// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { realtimeSpeechHost } from '@/settings/addresses'
import { createVoiceSession } from './voice-session'

/**
 * Each `new RTCPeerConnection()` and each `createDataChannel()` overwrites these, so after two
 * talks they point at the second one's. `minted` and `openMicrophone` are read at the time of the
 * call, so a test may replace them up to `start`.
 */
let connection: EventTarget & { connectionState: string; onconnectionstatechange?: () => void }
let channel: EventTarget
let track: EventTarget & { stop: ReturnType<typeof vi.fn> }
let requests: { address: string; init: RequestInit }[]
let minted: () => Response
let openMicrophone: () => Promise<unknown>

beforeEach(() => {
  // One track serves all microphones that a test opens, so its count of stops spans sessions.
  track = Object.assign(new EventTarget(), { stop: vi.fn() })
  requests = []
  minted = () => Response.json({ client_secret: { value: 'key' }, calls_path: '/api/agent/realtime/calls/1' })
  openMicrophone = async () => ({ getTracks: () => [track] })
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia: () => openMicrophone() } })
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    requests.push({ address, init })
    // Only the request that mints ends in `/session`; all others are taken for the offer of a call
    // and get its answer.
    return address.endsWith('/session') ? minted() : new Response('answer')
  })
  // An ordinary function, because an arrow function can't be called with `new`. The object it
  // returns takes the place of the new instance.
  vi.stubGlobal('RTCPeerConnection', function openConnection() {
    connection = Object.assign(new EventTarget(), {
      connectionState: 'new',
      close: vi.fn(),
      addTrack: vi.fn(),
      setLocalDescription: vi.fn(),
      setRemoteDescription: vi.fn(),
      createOffer: async () => ({ sdp: 'offer' }),
      createDataChannel: () => (channel = Object.assign(new EventTarget(), { close: vi.fn() })),
    })
    return connection
  })
})

test('a connection that is lost ends the talk, frees the microphone and says so', async () => {
  const session = createVoiceSession()
  const onError = vi.fn()
  await session.start({ mode: 'character', voice: 'cedar', onError })
  expect(session.getState()).toMatchObject({ status: 'live', isActive: true })
  // The voice given beside a character isn't sent along.
  expect(requests[0]?.init.body).toBe('{}')

  connection.connectionState = 'failed'
  connection.onconnectionstatechange?.()
  // The failed connection has already ended the talk. This second sign of the same loss finds the
  // signal aborted, so the error is told once.
  channel.dispatchEvent(new Event('close'))
  expect(session.getState()).toMatchObject({ status: 'idle', isActive: false })
  expect([track.stop.mock.calls.length, onError.mock.calls.length]).toEqual([1, 1])
})

test('a microphone that is taken away ends the talk and says so', async () => {
  const session = createVoiceSession()
  const onError = vi.fn()
  await session.start({ mode: 'ravo', onError })
  track.dispatchEvent(new Event('ended'))
  expect([session.getState().status, onError.mock.calls.length]).toEqual(['idle', 1])
})

test('whoever begins to talk with somebody else ends the first talk', async () => {
  const [ravo, character] = [createVoiceSession(), createVoiceSession()]
  const onError = vi.fn()
  await ravo.start({ mode: 'ravo', onError })
  await character.start({ mode: 'character' })
  expect([ravo.getState().status, character.getState().status]).toEqual(['idle', 'live'])
  // The one stop is the first talk's. Being ended by another talk isn't a failure, so nobody hears
  // of an error.
  expect([track.stop.mock.calls.length, onError.mock.calls.length]).toEqual([1, 0])
  character.stop()
})

test('whoever stops while the microphone is asked for leaves none open', async () => {
  const session = createVoiceSession()
  const onError = vi.fn()
  let allow: ((stream: unknown) => void) | undefined
  openMicrophone = () => new Promise((resolve) => (allow = resolve))
  const started = session.start({ mode: 'ravo', onError })
  // `start` asks for the microphone only after minting has resolved, so `allow` isn't set right
  // after the call.
  await vi.waitFor(() => expect(allow).toBeDefined())
  session.stop()
  // Permission comes after the stop. The stream is let go the moment it is held, and `start` then
  // rejects with the signal's own AbortError.
  allow?.({ getTracks: () => [track] })
  await expect(started).rejects.toHaveProperty('name', 'AbortError')
  expect([track.stop.mock.calls.length, onError.mock.calls.length, session.getState().error]).toEqual([
    1,
    0,
    null,
  ])
})

test('without credits nobody is asked for the microphone', async () => {
  const session = createVoiceSession()
  // The refusal comes while minting, which is before the microphone's turn.
  minted = () => new Response('', { status: 402 })
  openMicrophone = vi.fn()
  await expect(session.start({ mode: 'ravo' })).rejects.toThrow('Insufficient credits for voice mode')
  expect(openMicrophone).not.toHaveBeenCalled()
  expect(session.getState().status).toBe('idle')
})

const usual = `https://${realtimeSpeechHost}/v1/realtime/calls`
// A path on the page's own origin is called there with credentials. A foreign address and a
// missing path both lead to the usual host, without them.
test.each([
  ['/api/agent/realtime/calls/1', 'http://localhost:3000/api/agent/realtime/calls/1', 'include'],
  ['https://elsewhere.example/calls', usual, 'omit'],
  [undefined, usual, 'omit'],
])('a service that names %s is called at %s', async (path, address, credentials) => {
  // Here the key stands at the top of the reply, not within `client_secret` as in the other tests:
  // both shapes are read.
  minted = () => Response.json({ value: 'key', calls_path: path })
  await createVoiceSession().start({ mode: 'ravo' })
  expect(requests[1]).toMatchObject({ address, init: { credentials, body: 'offer' } })
})
