/*
 * Runs one spoken conversation at a time over WebRTC and publishes its progress in a small store.
 * A start mints a session, opens the connection and the microphone, exchanges offer and answer,
 * and only then reports the talk as live. Whatever is opened on the way is registered for release,
 * and one abort signal per start tells late steps that the talk is over. Stopping, failing and
 * being displaced by another talk all go through the same teardown, but only a failure leaves an
 * error and calls `onError`.
 */
import { createStore } from 'zustand/vanilla'
import { text } from '../language/text'
import { mintSession, offerCall } from './speech-service'
import { voiceEvents } from './voice-events'
import type { RealtimeVoiceSessionOptions } from './voice-options'

export interface VoiceSessionState {
  isActive: boolean
  status: 'idle' | 'connecting' | 'live'
  /** What the last failure said. */
  error: string | null
  microphoneAnalyser: AnalyserNode | null
}

export interface StartedVoice {
  minimaxVoiceId: string
  useCustomVoice: boolean
}

export type VoiceSession = ReturnType<typeof createVoiceSession>

/**
 * Leaves out `error`, so a stop keeps the last failure readable until the next start clears it.
 */
const idle = { isActive: false, status: 'idle', microphoneAnalyser: null } as const

/** How long a connection that falters may take to come back. */
const patienceMs = 5000

/** Ends the talk that was begun last. Two at once would hear each other, and both would be paid for. */
let endLastTalk = () => {}

/** Talks with a live voice, from the microphone to the loudspeaker. Whoever starts ends any other talk. */
export function createVoiceSession() {
  const store = createStore<VoiceSessionState>()(() => ({ ...idle, error: null }))
  const { setState } = store
  let tearDown: (() => void) | undefined
  let loudspeaker: HTMLAudioElement | undefined

  // May be called at any time and repeatedly: without a talk there is nothing to tear down, and
  // the state is merely set to idle again.
  function stop() {
    tearDown?.()
    tearDown = undefined
    setState(idle)
  }

  async function start(options: RealtimeVoiceSessionOptions): Promise<StartedVoice> {
    // The earlier talk has to end before this one registers itself, or its stop would be lost and
    // it would run on. It may also be this session's own.
    endLastTalk()
    endLastTalk = stop
    const abort = new AbortController()
    const { signal } = abort
    /** Everything that this session holds, to be let go in this order. */
    const held: (() => void)[] = []
    // What arrives after the end, such as a microphone allowed too late, is let go at once instead
    // of being kept.
    const hold = (letGo: () => void) => {
      if (signal.aborted) letGo()
      else held.push(letGo)
    }
    // The abort comes first, so that events set off by the closing find the signal aborted and
    // aren't reported as failures. `splice(0)` empties the list, so nothing is let go twice.
    tearDown = () => {
      abort.abort()
      for (const letGo of held.splice(0)) letGo()
    }
    // Only the first failure of a running talk counts, since `stop` aborts the signal that is
    // checked here.
    const fail = (failure: Error) => {
      if (signal.aborted) return
      stop()
      setState({ error: failure.message })
      options.onError?.(failure)
    }

    setState({ status: 'connecting', error: null })
    try {
      const listening = options.monitorMicrophone ? openListening(hold) : undefined
      const session = await mintSession(options, signal)
      const { minimaxVoiceId, useCustomVoice } = session

      const connection = new RTCPeerConnection()
      // Channel and tracks must exist before the offer is created, or the offer wouldn't contain
      // them.
      const channel = connection.createDataChannel('oai-events')
      hold(() => channel.close())
      hold(() => connection.close())
      const speaker = (loudspeaker ??= new Audio())
      speaker.autoplay = true
      connection.ontrack = ({ streams }) => (speaker.srcObject = streams[0] ?? null)
      hold(() => (speaker.srcObject = null))

      const microphone = await openMicrophone()
      // Held before the abort is checked: the other way round, a stream granted after a stop would
      // stay open.
      hold(() => microphone.getTracks().forEach((track) => track.stop()))
      signal.throwIfAborted()
      for (const track of microphone.getTracks()) {
        connection.addTrack(track, microphone)
        // It was unplugged, or is no longer allowed. Stopping it here tells nothing.
        track.addEventListener('ended', () =>
          fail(new Error(text('The microphone was switched off. Start the voice again to go on.'))),
        )
      }
      setState({ microphoneAnalyser: listening ? analyse(microphone, listening) : null })

      // Events sent while the channel isn't open are dropped, not queued.
      const send = (event: object) => channel.readyState === 'open' && channel.send(JSON.stringify(event))
      const hear = voiceEvents({ ...options, useCustomVoice, send })
      // An event that can't be handled is logged and doesn't end the talk.
      channel.addEventListener('message', ({ data }) => void hear(String(data)).catch(console.error))
      endWithConnection(connection, channel, signal, () =>
        fail(new Error(text('The voice connection was lost. Start it again to go on.'))),
      )

      const offer = await connection.createOffer()
      await connection.setLocalDescription(offer)
      const answer = await offerCall(session, offer.sdp ?? '', signal)
      signal.throwIfAborted()
      await connection.setRemoteDescription({ type: 'answer', sdp: answer })
      // Without this check, a stop during the last wait would be followed by a state of live.
      signal.throwIfAborted()
      setState({ isActive: true, status: 'live' })
      return { minimaxVoiceId, useCustomVoice }
    } catch (failure) {
      // A talk ended from elsewhere rejects with the signal's reason and not with whatever error
      // the closing caused.
      signal.throwIfAborted()
      const error = failure instanceof Error ? failure : new Error(String(failure))
      fail(error)
      throw error
    }
  }

  return { ...store, start, stop }
}

async function openMicrophone(): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true })
  } catch (failure) {
    // Only a missing device has its own message; every other refusal is put down to permission.
    // The browser's error is kept as the cause.
    const isMissing = failure instanceof DOMException && failure.name === 'NotFoundError'
    const reason = isMissing
      ? text('No microphone is connected.')
      : text('The microphone can’t be used. Allow it in your system’s settings.')
    throw new Error(reason, { cause: failure })
  }
}

/** Begun at the press of the button: later, the web view may refuse. Without it there is no meter, and nothing else missing. */
function openListening(hold: (letGo: () => void) => void): AudioContext | undefined {
  try {
    const context = new AudioContext()
    hold(() => void context.close().catch(() => undefined))
    context.resume().catch(() => undefined)
    return context
  } catch {
    return undefined
  }
}

function analyse(microphone: MediaStream, context: AudioContext): AnalyserNode | null {
  try {
    const analyser = context.createAnalyser()
    analyser.fftSize = 1024
    // The analyser isn't connected to the context's destination, so people don't hear themselves.
    // Its size of 1024 gives 512 frequency bins.
    context.createMediaStreamSource(microphone).connect(analyser)
    return analyser
  } catch {
    return null
  }
}

/** Nobody shall talk to a microphone that leads nowhere. */
function endWithConnection(
  connection: RTCPeerConnection,
  channel: RTCDataChannel,
  signal: AbortSignal,
  end: () => void,
): void {
  let patience: ReturnType<typeof setTimeout> | undefined
  signal.addEventListener('abort', () => clearTimeout(patience))
  channel.addEventListener('close', end)
  connection.onconnectionstatechange = () => {
    // Each change of state cancels the wait. A connection that is disconnected and back after 3
    // seconds goes on; one that stays away is ended after 5.
    clearTimeout(patience)
    const { connectionState } = connection
    if (connectionState === 'failed' || connectionState === 'closed') end()
    if (connectionState === 'disconnected') patience = setTimeout(end, patienceMs)
  }
}
